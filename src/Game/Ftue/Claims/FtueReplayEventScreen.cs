using Zarn.UI.Packs;

namespace Zarn.Ftue.Claims;

/// <summary>The screen after a match without a medal: its points, and the question whether to try again.</summary>
internal sealed class FtueReplayEventScreen : Page<bool>
{
    private const float TitleAt = 560, PointsAt = 700, HintAt = 960;

    /// <param name="score">The points of the line-up.</param>
    /// <param name="wayOn">The text of the button to go on without another try.</param>
    public FtueReplayEventScreen(float score, TextData wayOn)
    {
        PackStage night = new() { Lamps = 1 };
        Children =
        [
            new NightLook
            {
                Children =
                [
                    new Box(Palette.Ink) { Place = Place.Fill() },
                    night,
                    new LocalizedText(Texts.Drill_Target_Missed, TextStyle.Title) { Place = Place.Top(TitleAt, margin: ListRow.SideMargin), Align = Align.Centre },
                    new LocalizedText(NumberLocalizationHelper.FormatNumber(score, 2), TextStyle.Hero) { Place = Place.Top(PointsAt, margin: ListRow.SideMargin), Align = Align.Centre },
                    new LocalizedText(Texts.Drill_Target_Hint, TextStyle.Lead, Palette.TextDiamond2) { Place = Place.Top(HintAt, margin: ListRow.SideMargin), Align = Align.Centre, MaxLines = 2 },
                    new FootButtons(
                        // The name of the place can be long.
                        new Button(wayOn, size: ButtonSize.Main) { Grow = 1.3f, Press = () => Answer(false) },
                        new Button(Texts.Drill_Target_PlayAgain, ButtonKind.Primary, ButtonSize.Main) { Press = () => Answer(true) }),
                ],
            },
        ];
    }

    public override bool IsScene => true;
}
