/*
 * Sorts the same four cards in many ways and compares the result with expected positions in
 * _cards. The numbers in the test rows are therefore indexes into that array, and reordering or
 * inserting cards there invalidates them.
 */
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Store;

/// <summary>The order of cards in lists.</summary>
public sealed class CardSortingTests
{
    private static readonly CardValue[] _cards =
    [
        Card("Ann Young", TeamId.KC, CardPosition.QB, CardRarity.Common, 2),
        Card("Bob Allen", TeamId.ARI, CardPosition.WR, CardRarity.Legendary, 1),
        Card("Cem Moss", TeamId.KC, CardPosition.QB, CardRarity.Legendary, 3),
        Card("Cem Moss", TeamId.ARI, CardPosition.K, CardRarity.Common, 1),
    ];

    /// <summary>
    /// The direction turns the names but not the groups: by rarity the legendary cards 1 and 2 come
    /// first both ways, as 1, 2 and then 2, 1. Without grouping the whole name counts from its
    /// beginning, so descending gives Cem, Cem, Bob, Ann, and the two equal names keep their order.
    /// </summary>
    [Theory]
    [InlineData(GroupBy.CardRarity, OrderBy.Alphabetically, 1, 2, 3, 0)]
    [InlineData(GroupBy.CardRarity, OrderBy.DescendingAlphabetically, 2, 1, 0, 3)]
    [InlineData(GroupBy.Team, OrderBy.Alphabetically, 1, 3, 2, 0)]
    [InlineData(GroupBy.Position, OrderBy.Alphabetically, 2, 0, 1, 3)]
    [InlineData(GroupBy.Tiers, OrderBy.Alphabetically, 1, 3, 0, 2)]
    [InlineData(GroupBy.NoGrouping, OrderBy.Alphabetically, 0, 1, 2, 3)]
    [InlineData(GroupBy.NoGrouping, OrderBy.DescendingAlphabetically, 2, 3, 1, 0)]
    [InlineData(GroupBy.NoGrouping, OrderBy.Unordered, 0, 1, 2, 3)]
    [InlineData(GroupBy.None, OrderBy.DescendingAlphabetically, 2, 3, 1, 0)]
    [InlineData(GroupBy.Team, OrderBy.Unordered, 1, 3, 2, 0)]
    public void Cards_stand_by_group_then_rarity_then_last_name(GroupBy group, OrderBy order, params int[] expected) =>
        AssertOrder(expected, _cards.GroupAndOrderCardList(group, order));

    /// <summary>
    /// Here the last name counts: Allen, Moss, Moss, Young is 1, 2, 3, 0. The cards are given no
    /// salary, so sorting by it leaves them as they were.
    /// </summary>
    [Theory]
    [InlineData(OrderBy.Alphabetically, 1, 2, 3, 0)]
    [InlineData(OrderBy.DescendingAlphabetically, 0, 2, 3, 1)]
    [InlineData(OrderBy.SalaryAscending, 0, 1, 2, 3)]
    public void Cards_alone_stand_by_last_name(OrderBy order, params int[] expected) => AssertOrder(expected, _cards.OrderCardValuesBy(order));

    /// <summary>
    /// Looks for the very same instance, since two cards share a name. A list with copies would
    /// give -1 and fail.
    /// </summary>
    private static void AssertOrder(int[] expected, IEnumerable<CardValue> cards) =>
        Assert.Equal(expected, cards.Select(static card => Array.FindIndex(_cards, one => ReferenceEquals(one, card))));

    private static CardValue Card(string name, TeamId team, CardPosition position, CardRarity rarity, int tier) =>
        new() { Id = Guid.NewGuid(), Name = name, Team = team, Position = position, CardType = rarity, Tier = tier };
}
