namespace Zarn.Store.Cards;

/// <summary>How a list of cards is grouped.</summary>
public enum GroupBy
{
    CardRarity = 0,
    Team = 1,
    Position = 2,
    Tiers = 3,

    /// <summary>All cards in one group.</summary>
    NoGrouping = 4,

    /// <summary>Sorted like <see cref="NoGrouping"/>.</summary>
    None = 5,
}

/// <summary>How a list of cards is sorted.</summary>
public enum OrderBy
{
    Alphabetically = 0,
    DescendingAlphabetically = 1,
    SalaryAscending = 2,
    SalaryDescending = 3,

    /// <summary>The cards stay in the order in which they are.</summary>
    Unordered = 4,
    ProjectedPts = 5,
}

/// <summary>Groups and sorts cards for the lists that players see.</summary>
public static class CardSortingUtils
{
    private static readonly StringComparer _names = StringComparer.OrdinalIgnoreCase;

    /// <summary>
    /// Sorts the cards by group, then the rarest first, then by last name, from A to Z or from Z to A. Equal cards keep their order, and
    /// unordered ones do within their group.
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
            _ when order == OrderBy.Unordered => cards.OrderBy(static _ => 0),
            _ => isDescending ? cards.OrderByDescending(static card => card.Name, _names) : cards.OrderBy(static card => card.Name, _names),
        };
        if (order == OrderBy.Unordered)
            return [.. grouped];
        return [.. isDescending ? grouped.ThenByDescending(static card => card.LastName, _names) : grouped.ThenBy(static card => card.LastName, _names)];
    }
}
