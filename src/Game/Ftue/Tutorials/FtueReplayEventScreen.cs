using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Buttons;
using Zarn.UI.Moments;

namespace Zarn.Ftue.Tutorials;

/// <summary>The match of a lesson is over: who has won it, and whether the player wants to try again for whom no medal was in reach. It answers yes to that.</summary>
internal sealed class FtueReplayEventScreen : Page<bool>
{
    private const float TitleAt = 640, PointsAt = 760, CaptionAt = 1010, BarAt = 1130, BarHeight = 40;

    /// <param name="watched">The event, with the points.</param>
    /// <param name="game">Its game.</param>
    /// <param name="end">The play that ended it.</param>
    /// <param name="hasMedal">Whether a medal was won. Then there is nothing to ask, and what it brings follows.</param>
    public FtueReplayEventScreen(WatchedEvent watched, GameplaySchedule game, PlayData end, bool hasMedal)
    {
        Children = [new MedalStage()];
        if (!hasMedal)
        {
            float points = watched.Score.Value?.TotalScore ?? 0;
            UI.Football.ScoreBar bar = OwnScore.MakeBar(watched, leadsOn: false);
            (bar.Place, bar.Score) = (Place.Top(BarAt, BarHeight, ListRow.SideMargin), points);
            Children.Add(new LocalizedText(Texts.Drill_Target_Missed, TextStyle.Title) { Place = Place.Top(TitleAt, margin: ListRow.SideMargin), Align = Align.Centre });
            Children.Add(new LocalizedText(GameTexts.Points(points), TextStyle.Hero with { Size = 240 }) { Place = Place.Top(PointsAt, margin: ListRow.SideMargin), Align = Align.Centre });
            Children.Add(new LocalizedText(Texts.Result_YourPoints, TextStyle.Body, Palette.TextDiamond3) { Place = Place.Top(CaptionAt, margin: ListRow.SideMargin), Align = Align.Centre });
            Children.Add(bar);
            Children.Add(new FootButtons(
                new Button(Texts.Drill_Target_ToTheEvents, ButtonKind.Secondary, ButtonSize.Main) { Press = () => Answer(false) },
                new Button(Texts.Drill_Target_PlayAgain, ButtonKind.Primary, ButtonSize.Main) { Press = () => Answer(true) }));
        }
        if (ResultPage.MakeSplash(game, end) is not { } splash)
            return;
        Children.Add(splash);
        if (hasMedal)
            splash.Opened += () => Answer(false);
        splash.Play();
    }
}
