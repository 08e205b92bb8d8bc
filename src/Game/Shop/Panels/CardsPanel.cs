/*
 * Builds up to four zones from the stock: league, team, position and paid packs, leaving out those
 * without packs. Team and position packs sit in a ChosenPacks with chips, which shows the packs of
 * one key at a time. The two fields for the choice carry it from one Show to the next, and GoTo
 * sets them from outside, whether or not the zones exist yet.
 */
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Panels;

/// <summary>The page with packs of the league, of a team and of a position, and those for money. The player chooses the team and the position.</summary>
internal sealed class CardsPanel(ShopServices shop, ILive<ShopStock> stock) : ShopPanelBase(shop, stock)
{
    private const float TeamChip = 96, TeamBadge = 72;

    private ChosenPacks<TeamId>? _teams;
    private ChosenPacks<CardPosition>? _positions;
    private TeamId _team;
    private CardPosition _position = CardPosition.QB;

    /// <summary>Chooses a team and a position, and scrolls to their packs.</summary>
    public void GoTo(TeamId team, CardPosition position)
    {
        (_team, _position) = (team, position);
        // Without a chooser, the fields above keep the choice until Show makes one.
        _teams?.Choose(team);
        _positions?.Choose(position);
        // Passed as a function because Show replaces the chooser, so the element is looked up when
        // it is needed.
        ScrollTo(() => _positions);
    }

    /// <summary>
    /// These are the same four groups that Show displays, so a new zone there needs its packs here
    /// too.
    /// </summary>
    protected override IEnumerable<ShopOffers> Choose(ShopStock stock) =>
        stock.LeaguePacks.Concat(stock.TeamPacks.SelectMany(static packs => packs)).Concat(stock.PositionPacks.SelectMany(static packs => packs)).Concat(stock.PaidPacks);

    /// <summary>
    /// The choice is read from the old choosers before they are dropped; in the other order, a new
    /// stock would undo what the player chose. A chooser stays null if the stock has no packs for
    /// it.
    /// </summary>
    protected override void Show(ShopStock stock)
    {
        (_team, _position) = (_teams?.Chosen ?? _team, _positions?.Chosen ?? _position);
        (_teams, _positions) = (null, null);
        if (stock.LeaguePacks.Count > 0)
            Zones.Children.Add(MakeZone(Texts.LeaguePacks, PackTiles.Make(Shop, stock.LeaguePacks)));
        if (stock.TeamPacks.Count > 0)
        {
            // Ordinal order of the ids' text doesn't depend on the player's language. The chips
            // carry indexes into this array, so the chooser below must get the same one.
            TeamId[] teams = [.. stock.TeamPacks.Select(static packs => packs.Key).OrderBy(static team => $"{team}", StringComparer.Ordinal)];
            FilterChips chips = new(teams.Select(static (team, index) => new Chip(new Art(new TeamBadge(TeamsDatas.GetTeamDataById(team)!.Look), TeamBadge), index))) { Height = TeamChip };
            ScrollView row = new() { Height = TeamChip, Sideways = true, UpAndDown = false, Content = chips };
            Zones.Children.Add(_teams = new ChosenPacks<TeamId>(Texts.TeamPacks, teams, chips, row, team => PackTiles.Make(Shop, stock.TeamPacks[team])));
            _teams.Choose(_team);
        }
        if (stock.PositionPacks.Count > 0)
        {
            // Sorted by enum value; the chips and the chooser both use this array, which keeps
            // their order the same.
            CardPosition[] positions = [.. stock.PositionPacks.Select(static packs => packs.Key).Order()];
            FilterChips chips = new(Chip.Positions(positions.Select(CardLocalizationHelper.GetShortPosition)));
            Zones.Children.Add(_positions = new ChosenPacks<CardPosition>(Texts.PositionPacks, positions, chips, chips, position => PackTiles.Make(Shop, stock.PositionPacks[position])));
            _positions.Choose(_position);
        }
        if (stock.PaidPacks.Count == 0)
            return;
        Column paid = MakeZone(Texts.Shop_PaidPacks, PackTiles.Make(Shop, stock.PaidPacks));
        if (MakePurse(stock.PaidPacks) is { } purse)
            paid.Children.Insert(1, purse);
        Zones.Children.Add(paid);
    }
}
