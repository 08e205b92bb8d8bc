using Material.Icons;
using SkiaSharp;
using Zarn.EventScreens;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Football;
using Zarn.UI.Lessons;

namespace Zarn.Ftue.Camp;

/// <summary>Whether a lesson is done, the next one, or a later one.</summary>
internal enum DrillState
{
    Done,
    Next,
    Later,
}

/// <summary>The panel of a lesson: its band, its name, and its reward.</summary>
internal sealed class FtueEventPanel : ButtonBase
{
    private const float BandHeight = 192, FootHeight = 124, Side = 32, Done = 0.5f;

    /// <param name="drill">The lesson.</param>
    /// <param name="state">Whether it is done or the next one.</param>
    /// <param name="prizes">Its reward.</param>
    /// <param name="isAlone">Whether it stands outside the list of lessons, so that it has to say its number.</param>
    public FtueEventPanel(Drill drill, DrillState state, IReadOnlyList<Prize> prizes, bool isAlone = false)
    {
        Subject = drill.Kind;
        Rewards rewards = PrizeRewards.Show(prizes);
        rewards.Opacity = state == DrillState.Done ? Done : 1;
        Column name = new() { Grow = 1, Gap = 20, Children = [new LocalizedText(drill.Name, TextStyle.Lead)] };
        if (isAlone)
            name.Children.Insert(0, new LocalizedText(Texts.Camp_GenericPanel_Subtitle(drill.Kind.GetTrainingCampIndex(), Drill.All.Count), TextStyle.Small, Palette.TextDiamond3));
        Place = Place.Top();
        Mask = Mask.Rounded(Panel.Radius);
        Children =
        [
            new Column
            {
                Place = Place.Top(),
                Children =
                [
                    new Band(new DrillDrawing(drill.Kind.GetTrainingCampIndex(), IsLater: state == DrillState.Later, IsNumbered: !isAlone)) { Height = BandHeight },
                    new Row { Height = FootHeight, Padding = new Insets(Side, 0), Gap = Side, Children = [name, rewards, MakeSign(isAlone ? DrillState.Later : state)] },
                ],
            },
        ];
    }

    protected override bool IsPicture => true;

    protected override bool IsThing => true;

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Panel.Radius);

    protected override System.Numerics.Vector2 MeasureContent(float width) => new(width, BandHeight + FootHeight);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));

    /// <summary>The sign at the right. The arrow is only a picture, because the whole panel is the button.</summary>
    private static Element MakeSign(DrillState state) => state switch
    {
        DrillState.Done => new Icon(MaterialIconKind.CheckBold, Palette.Positive, 48),
        DrillState.Next => new Box(Palette.Accent, radius: 16) { Width = 80, Height = 80, Children = [new Icon(MaterialIconKind.ArrowRight, Palette.OnAccent, 48) { Place = Place.Centre(48, 48) }] },
        _ => new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4, 48),
    };

    /// <summary>The lesson's drawing, as wide as the panel: if the sizes differ it is cut off at the right, or extended with turf.</summary>
    private sealed class Band(DrillDrawing drawing) : Element
    {
        protected override void Draw(SKCanvas canvas)
        {
            canvas.Save();
            canvas.Scale(Width / drawing.Box.Width, 1);
            drawing.Draw(canvas);
            canvas.Restore();
        }
    }
}
