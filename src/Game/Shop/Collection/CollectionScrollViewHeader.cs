using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Collection;

/// <summary>The row of teams, positions or tiers over the collection, for the groupings that show one of them at a time.</summary>
internal sealed class CollectionScrollViewHeader : Element
{
    private const float UsualChip = 72;

    private readonly CollectionCards _cards;
    private readonly Action _changed;
    private (GroupBy By, int[] Choices) _shown = (GroupBy.CardRarity, []);

    /// <param name="cards">The cards to filter.</param>
    /// <param name="changed">Called when the player has chosen another group.</param>
    public CollectionScrollViewHeader(CollectionCards cards, Action changed)
    {
        (_cards, _changed) = (cards, changed);
        Place = Place.Top();
    }

    /// <summary>Updates the row.</summary>
    public void Show()
    {
        Active = _cards.GroupBy is GroupBy.Team or GroupBy.Position or GroupBy.Tiers;
        int[] choices = _cards.GroupBy switch
        {
            GroupBy.Team => [.. _cards.Teams.Select(static team => (int)team)],
            GroupBy.Position => [.. _cards.Positions.Select(static position => (int)position)],
            _ => [.. _cards.Tiers],
        };
        // If the choices are the same, the row keeps its scroll position.
        if (!Active || (_shown.By == _cards.GroupBy && choices.SequenceEqual(_shown.Choices)))
            return;
        _shown = (_cards.GroupBy, choices);
        FilterChips chips = _cards.GroupBy switch
        {
            GroupBy.Team => Make(CardChips.Teams(_cards.Teams), (int)_cards.Team, team => _cards.Team = (TeamId)team),
            GroupBy.Position => Make(CardChips.Positions(_cards.Positions), (int)_cards.Position, position => _cards.Position = (CardPosition)position),
            _ => Make(_cards.Tiers.Select(static tier => new Chip(Texts.Collection_TierNumber(tier), tier)), _cards.Tier, tier => _cards.Tier = tier),
        };
        bool areTeams = _cards.GroupBy == GroupBy.Team;
        chips.Height = Height = areTeams ? CardChips.TeamHeight : UsualChip;
        if (!areTeams)
        {
            Children = [chips];
            return;
        }
        ScrollView row = new() { Place = Place.Fill(), Sideways = true, UpAndDown = false, Content = chips };
        Children = [row];
        Forget(ScrollToChosen(row, chips));
    }

    /// <summary>The chosen team may stand beyond the edge. Its place is known once the row has been laid out.</summary>
    private static async Task ScrollToChosen(ScrollView row, FilterChips teams)
    {
        await Wait.EndOfFrame.Or(row.Gone);
        if (teams.SubMenuButtons.FirstOrDefault(static team => team.IsActive) is { } chosen)
            row.Offset = row.OffsetThatCentres(chosen);
    }

    private FilterChips Make(IEnumerable<Chip> chips, int chosen, Action<int> choose)
    {
        FilterChips row = new(chips);
        row.OnSwapToMenu(chosen);
        row.Chosen += choice =>
        {
            choose(choice);
            _changed();
        };
        return row;
    }
}
