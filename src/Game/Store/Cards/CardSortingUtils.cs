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

    /// <summary>Sorts the cards by last name, from A to Z or from Z to A. In any other order they stay as they are.</summary>
    public static IEnumerable<CardValue> OrderCardValuesBy(this IEnumerable<CardValue> cards, OrderBy order) => Sort(cards, order, static card => card.LastName);

    /// <summary>Sorts the cards by group, then the rarest first, then like <see cref="OrderCardValuesBy"/>.</summary>
    public static List<CardValue> GroupAndOrderCardList(this IEnumerable<CardValue> cards, GroupBy group, OrderBy order = OrderBy.Alphabetically)
    {
        // Each sort leaves equal cards in their order, so the last one counts the most.
        IEnumerable<CardValue> ordered = cards.OrderCardValuesBy(order);
        IEnumerable<CardValue> grouped = group switch
        {
            GroupBy.CardRarity => ordered.OrderByDescending(static card => card.CardType),
            GroupBy.Team => ordered.OrderBy(static card => card.Team).ThenByDescending(static card => card.CardType),
            GroupBy.Position => ordered.OrderBy(static card => card.Position).ThenByDescending(static card => card.CardType),
            GroupBy.Tiers => ordered.OrderBy(static card => card.Tier).ThenByDescending(static card => card.CardType),
            _ => Sort(ordered, order, static card => card.Name),
        };
        return [.. grouped];
    }

    private static IEnumerable<CardValue> Sort(IEnumerable<CardValue> cards, OrderBy order, Func<CardValue, string> name) => order switch
    {
        OrderBy.Alphabetically => cards.OrderBy(card => CardValue.AsTyped(name(card)), _names),
        OrderBy.DescendingAlphabetically => cards.OrderByDescending(card => CardValue.AsTyped(name(card)), _names),
        _ => cards,
    };
}
