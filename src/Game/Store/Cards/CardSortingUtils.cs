namespace Zarn.Store.Cards;

/// <summary>What stands together in a list of cards.</summary>
public enum GroupBy
{
    CardRarity = 0,
    Team = 1,
    Position = 2,
    Tiers = 3,

    /// <summary>All cards, one after the other.</summary>
    NoGrouping = 4,
}

/// <summary>In which order cards are listed.</summary>
public enum OrderBy
{
    Alphabetically = 0,
    DescendingAlphabetically = 1,
    SalaryAscending = 2,
    SalaryDescending = 3,
    ProjectedPts = 5,
}

/// <summary>Puts cards into the order in which a player looks through them.</summary>
public static class CardSortingUtils
{
    private static readonly StringComparer _names = StringComparer.OrdinalIgnoreCase;

    /// <summary>
    /// Group after group, the rarest cards first in each, and those by last name: A to Z, or the other way round. Equals stay as they were.
    /// </summary>
    public static List<CardValue> GroupAndOrderCardList(this IEnumerable<CardValue> cards, GroupBy group, OrderBy order = OrderBy.Alphabetically)
    {
        bool isDescending = order == OrderBy.DescendingAlphabetically;
        IOrderedEnumerable<CardValue> grouped = group switch
        {
            GroupBy.CardRarity => cards.OrderByDescending(static card => card.CardType),
            GroupBy.Team => cards.OrderBy(static card => card.Team).ThenByDescending(static card => card.CardType),
            GroupBy.Position => cards.OrderBy(static card => card.Position).ThenByDescending(static card => card.CardType),
            GroupBy.Tiers => cards.OrderBy(static card => card.Tier).ThenByDescending(static card => card.CardType),
            _ => isDescending ? cards.OrderByDescending(static card => card.Name, _names) : cards.OrderBy(static card => card.Name, _names),
        };
        return [.. isDescending ? grouped.ThenByDescending(static card => card.LastName, _names) : grouped.ThenBy(static card => card.LastName, _names)];
    }
}
