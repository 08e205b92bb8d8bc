using System.Numerics;
using SkiaSharp;
using Zarn.Online.Tracking;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Events;

/// <summary>Warns when the collection is nearly full, and leads to more slots. It is hidden while there is enough room.</summary>
public sealed class RosterBanner : ButtonBase
{
    private const string AnalyticsName = "Limited Roster Event Banner";
    private const float BannerHeight = 128, Side = 32;

    private readonly LocalizedText _title = new(TextStyle.Lead);
    private readonly LocalizedText _detail = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly Row _button = new();
    private readonly Action _buySlots;

    /// <summary>The banner of the collection itself, whose button sells slots.</summary>
    public RosterBanner(Action buySlots)
    {
        _buySlots = buySlots;
        Place = Place.Top(height: BannerHeight);
        Active = false;
        Children = [new Row { Place = Place.Fill(Side, 0, Side, 0), Gap = 24, Children = [new Column { Gap = 22, Grow = 1, Children = [_title, _detail] }, _button] }];
    }

    /// <summary>The banner on other screens: a press opens the collection, and the button opens the shop.</summary>
    public RosterBanner(IWays ways) : this(() => GoToShop(ways)) => Press = () => GoToCollection(ways);

    /// <summary>Shows the warning for a status, or hides the banner when there is enough room.</summary>
    public void Show(RosterStatus status)
    {
        Active = status != RosterStatus.Void;
        (_title.TextData, _detail.TextData) = status switch
        {
            RosterStatus.PlanAhead => (Texts.Roster_PlanAhead, Texts.Roster_PlanAhead_Description),
            RosterStatus.CloseToFull => (Texts.Roster_CloseToFull, Texts.Roster_CloseToFull_Description),
            RosterStatus.FullRoster => (Texts.Roster_Full, Texts.Roster_Full_Description),
            _ => (Texts.Roster_Overflow, Texts.Roster_Overflow_Description),
        };
        _button.Children = [new Button(Texts.Collection_BuySlots, status == RosterStatus.Overflow ? ButtonKind.Primary : ButtonKind.Secondary, ButtonSize.Small) { Press = _buySlots }];
    }

    protected override Vector2 MeasureContent(float width) => new(width, BannerHeight);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));

    private static void GoToCollection(IWays ways)
    {
        TrackingEvents.SendOptionClick(AnalyticsName, "Collection", "Manage My Collection");
        ways.GoToCollection();
    }

    private static void GoToShop(IWays ways)
    {
        TrackingEvents.SendOptionClick(AnalyticsName, "Shop", "Buy More Spots");
        ways.GoToShop(CurrencyType.CollectionCardSlot);
    }
}
