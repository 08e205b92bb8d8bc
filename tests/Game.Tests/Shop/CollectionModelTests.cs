/*
 * Checks the model behind the collection without any page: how CollectionCards filters, groups and
 * searches the copies a player owns, and how RecycleBin drops copies that are gone. The
 * constructor gives the model three cards with five copies, and a test then changes a filter or
 * takes another set of cards and compares the last names that are shown. The order of those names
 * matters, since whole lists are compared.
 */
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Shop;

/// <summary>Which cards of the collection are visible, and which are in the bin.</summary>
public sealed class CollectionModelTests
{
    /// <summary>
    /// The three cards differ in rarity and tier, and only Moss is in another team, so a list of
    /// names tells which filter was at work.
    /// </summary>
    private static readonly CardValue _quenby = Card("Arlo Quenby", TeamId.KC, CardPosition.QB, CardRarity.Common, 2, quantity: 3);
    private static readonly CardValue _moss = Card("Cem Moss", TeamId.ARI, CardPosition.K, CardRarity.Legendary, 1);
    private static readonly CardValue _young = Card("Ann Young", TeamId.KC, CardPosition.TE, CardRarity.Premium, 3);

    private readonly CollectionCards _cards = new();

    public CollectionModelTests() => _cards.Take([_quenby, _moss, _young]);

    [Fact]
    public void Every_copy_has_a_place_and_counts()
    {
        // The rarest card comes first, and a card with a quantity of 3 fills three places.
        Assert.Equal(["Moss", "Young", "Quenby", "Quenby", "Quenby"], Names());
        Assert.Equal(3, _cards.Counter.GetCardCountForRarity(CardRarity.Common));
        _cards.Rarity = CardRarity.Unique;
        Assert.Empty(Names());
        // The counter ignores the chosen rarity: nothing is shown, but 3 + 1 + 1 copies still
        // count.
        Assert.Equal(5, _cards.Counter.NbAllCards);
    }

    [Fact]
    public void A_chosen_group_stays_chosen_after_its_last_card_is_gone()
    {
        _cards.GroupBy = GroupBy.Tiers;
        // Grouping begins with the first group that has cards: tier 1 here and ARI below, and Moss
        // is alone in both.
        Assert.Equal(["Moss"], Names());
        _cards.GroupBy = GroupBy.Team;
        Assert.Equal(["Moss"], Names());
        // Moss was the only card of ARI. The team stays chosen and listed, so the list is empty
        // instead of jumping to KC.
        _cards.Take([_quenby, _young]);
        Assert.Empty(Names());
        Assert.Equal([TeamId.ARI, TeamId.KC], _cards.Teams.Order());
        _cards.Take([]);
        // With no cards at all there are no teams to keep, and the grouping falls back to rarity.
        Assert.Equal(GroupBy.CardRarity, _cards.GroupBy);
    }

    [Fact]
    public void A_search_ignores_the_other_filters()
    {
        _cards.GroupBy = GroupBy.Team;
        _cards.Rarity = CardRarity.Unique;
        // Case and the space at the end don't matter, and the search finds Quenby although no card
        // is unique.
        _cards.SearchText = "qUEN ";
        Assert.Equal(["Quenby", "Quenby", "Quenby"], Names());
        _cards.SearchText = null;
        // The filters were only set aside: without a search the unique rarity applies again, and
        // no card has it.
        Assert.Empty(Names());
    }

    /// <summary>Players can leave out signs that their keyboard lacks.</summary>
    [Theory]
    [InlineData("mafile'o", "Mafile’o")]
    [InlineData("penar", "Peñaranda")]
    [InlineData("Peñar", "Peñaranda")]
    public void Names_with_special_letters_are_found_by_plain_ones(string typed, string found)
    {
        // Moss is there as a card that must not be found.
        _cards.Take([_moss, Card("Tui Mafile’o", TeamId.KC, CardPosition.TE, CardRarity.Common, 1), Card("Luis Peñaranda", TeamId.KC, CardPosition.K, CardRarity.Common, 1)]);
        _cards.SearchText = typed;
        Assert.Equal([found], Names());
    }

    /// <summary>Two of three copies are in the bin. Lost copies are first taken out of it.</summary>
    [Theory]
    [InlineData(4, 2)]
    [InlineData(3, 2)]
    [InlineData(2, 1)]
    [InlineData(1, 0)]
    [InlineData(0, 0)]
    public void Copies_that_are_gone_leave_the_bin(int left, int chosen)
    {
        RecycleBin bin = new(new CollectionExample().Services);
        bin.Add(new CardCollectionViewModel(_quenby, 1));
        bin.Add(new CardCollectionViewModel(_moss, 0));
        bin.Add(new CardCollectionViewModel(_quenby, 2));
        // This copy is in the bin already, and adding it again must not make a third.
        bin.Add(new CardCollectionViewModel(_quenby, 2));
        // A card without copies is missing from the dictionary instead of having a quantity of
        // zero, as in the last case.
        bin.Follow(new[] { _quenby with { Quantity = left }, _moss }.Where(static card => card.Quantity > 0).ToDictionary(static card => card.Id));
        // Of three copies one was kept. With two left, one has been lost and 2 - 1 stay in the
        // bin; with one left, none stay; a fourth copy adds nothing.
        Assert.Equal(chosen, bin.Copies.Count(copy => copy.CardValue == _quenby));
        // Places count from zero, so a copy's index must stay below the quantity of its card.
        Assert.All(bin.Copies, static copy => Assert.True(copy.Index < copy.CardValue.Quantity));
        Assert.Contains(new CardCollectionViewModel(_moss, 0), bin.Copies);
    }

    private string[] Names() => [.. _cards.Shown.Select(static copy => copy.CardValue.LastName)];

    /// <summary>
    /// Each call makes a new id, so cards are told apart by it even if all else is equal. The
    /// static cards keep theirs through every change of the collection.
    /// </summary>
    private static CardValue Card(string name, TeamId team, CardPosition position, CardRarity rarity, int tier, int quantity = 1) =>
        new() { Id = Guid.NewGuid(), Name = name, Team = team, Position = position, CardType = rarity, Tier = tier, Quantity = quantity };
}
