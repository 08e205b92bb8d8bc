/*
 * Builds a scrolling page of what an event pays, all of it in the constructor: first a row for
 * each score target, then a row for each range of places in the ranking. PrizePool.Of supplies the
 * targets and places, FindPrizes turns their stored rewards into prizes, and PrizeRewards shows
 * these. A press on a row of places opens a RewardsDetailsPanel with the same prizes, and packs
 * lead on to the OpenPack destination.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Online.Parameters;
using Zarn.Store.Rewards;
using Zarn.UI.Football;

namespace Zarn.EventScreens.Details;

/// <summary>All rewards of an event: for points, and for a place in its ranking.</summary>
internal sealed class PrizePoolPage : Page
{
    private const float BarHeight = 112, RowHeight = 160, MedalSize = 112, PlacesWidth = 214;

    private readonly EventScreenServices _services;

    public PrizePoolPage(ZarnEvent zarnEvent, EventScreenServices services)
    {
        // Must be set before any row is made, because MakeTarget and MakePlaces read this field.
        _services = services;
        // The config and the switch are read once, so an open page doesn't follow later changes to
        // them.
        PrizePool pool = PrizePool.Of(zarnEvent, services.Config.Value, services.Switches.GetFeatureSwitch(FeatureSwitch.RewardsEventType));
        Column list = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Padding = new Insets(0, 29, 0, 56) };
        // Where there is nothing else to win, as in a lesson, the medals stay even if the league has switched them off.
        if (pool.Targets.Count > 0 && (pool.Places.Count == 0 || services.GetScoreTargets(zarnEvent).Count > 0))
        {
            list.Children.Add(MakeTitle(Texts.EventDetail_ScoreTargets, default, 80));
            foreach (EventScoreTarget target in pool.Targets)
                list.Children.Add(MakeTarget(target));
        }
        if (pool.Places.Count > 0)
        {
            // The gap only parts two sections. Without score targets the ranking's title comes
            // first and needs none.
            if (list.Children.Count > 0)
                list.Children.Add(new Element { Height = 54 });
            list.Children.Add(MakeTitle(Texts.Prizes_FinalRanking, Texts.Prizes_TapAPack, 100));
            foreach (LeaderboardRewardRankingConfig places in pool.Places)
                list.Children.Add(MakePlaces(places));
        }
        Children =
        [
            new ScreenBar(Texts.EventDetail_PrizePool, Close, MaterialIconKind.Close) { Right = [new Row { Padding = new Insets(0, 0, ListRow.SideMargin - ScreenBar.RightMargin, 0), Children = [new LocalizedText(zarnEvent.NameText(), TextStyle.Body, Palette.TextDiamond3)] }] },
            new ScrollView
            {
                Place = Place.Fill(0, BarHeight, 0, 0),
                Content = new Element { Place = Place.Top(), Children = [list] },
            },
        ];
    }

    private static SectionHeader MakeTitle(TextData title, TextData hint, float height) => new(title, new LocalizedText(hint, TextStyle.Small, Palette.TextDiamond3), TextStyle.Lead) { Height = height };

    private Row MakeTarget(EventScoreTarget target)
    {
        Row row = MakeRow();
        // A rank without a metal gets no medal, so its points begin at the row's left edge.
        if (target.Rank.GetMetal() is { } metal)
            row.Children.Add(new Medal(metal, MedalSize));
        row.Children.Add(new Figure(TextData.Value(target.Threshold), Texts.Points_Unit) { Grow = 1 });
        row.Children.Add(PrizeRewards.ShowLarge(_services.FindPrizes(target.Rewards), _services.Destinations.OpenPack));
        return row;
    }

    private PlainRow MakePlaces(LeaderboardRewardRankingConfig places)
    {
        IReadOnlyList<Prize> prizes = _services.FindPrizes(places.Rewards);
        TextData name = PrizePool.GetPlacesText(places);
        Row row = MakeRow();
        row.Children.Add(new LocalizedText(name, TextStyle.Title) { Width = PlacesWidth });
        // This row takes up the free width even if a place wins only money, which keeps the
        // amounts on the right.
        row.Children.Add(new Row { Grow = 1, Children = [PrizeRewards.ShowLarge(prizes.Where(static prize => prize is not CurrencyPrize), _services.Destinations.OpenPack)] });
        row.Children.Add(PrizeRewards.ShowLarge(prizes.OfType<CurrencyPrize>(), _services.Destinations.OpenPack));
        // The panel gets the undivided list, with money and other prizes together.
        return new PlainRow(row) { Height = RowHeight, Press = () => new RewardsDetailsPanel(name, prizes, _services.Destinations.OpenPack).Open(this) };
    }

    private static Row MakeRow() => new() { Height = RowHeight, Padding = new Insets(ListRow.SideMargin, 0), Gap = 28 };
}
