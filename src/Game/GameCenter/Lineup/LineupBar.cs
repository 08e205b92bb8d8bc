using Material.Icons;
using SkiaSharp;
using Zarn.Events;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Lineup;

/// <summary>The bar at the foot of the game centre: the tabs for field and bench, swaps, and the coach booster.</summary>
internal sealed class LineupBar : Element
{
    public const float BarHeight = 168;

    private const float Left = 16, Right = 32, Gap = 24;

    private readonly Sideline _sideline;
    private readonly Button _swap;
    private readonly CoachDial _coach;

    /// <param name="sideline">The state of the line-up.</param>
    /// <param name="swap">Opens the sheet for swaps.</param>
    public LineupBar(Sideline sideline, Action swap)
    {
        _sideline = sideline;
        _swap = new Button(Texts.Game_Swap, icon: MaterialIconKind.SwapHorizontal) { Press = swap };
        _coach = new CoachDial { Press = () => Forget(sideline.CallCoach()), Sound = Sfx.CoachOn };
        Place = Place.Bottom(height: BarHeight);
        Children = [new Row { Place = Place.FillCentre(Stage.UsualCanvas.X), Padding = new Insets(Left, 0, Right, 0), Gap = Gap, Children = [Tabs, _swap, _coach] }];
        Add(new KeptFree());
        Follow(sideline, _ => Show());
    }

    /// <summary>The tabs: 0 is the field, 1 the bench.</summary>
    public NavBar Tabs { get; } = new(new SegmentedTab(Texts.Game_LineUp, 0), new SegmentedTab(Texts.Game_Bench, 1)) { Grow = 1, Height = BarHeight };

    protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));

    private void Show()
    {
        List<LineupPlayer> bench = _sideline.Lineup.BenchedSlots;
        // Also not interactable, so that the tab can't be reached by keyboard while it is hidden.
        Tabs.SubMenuButtons[1].Active = Tabs.SubMenuButtons[1].Interactable = bench.Count > 0;
        _swap.Interactable = _sideline.CanSwap;
        _coach.Interactable = _sideline.CoachGame is not null;
        _coach.Tip = _sideline.CoachTip;
        _coach.Show(_sideline.Coach);
    }
}
