/*
 * Checks two mappings of CurrencyTypeMap: from an amount to the size of the heap that stands for
 * it, and from an offer's tags to its currency.
 */
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Game.Tests.Store;

public sealed class CurrencyTypeMapTests
{
    /// <summary>
    /// The steps depend on the currency: main currency reaches Pack6 at 50000, as 49999 is still
    /// Pack5, while a million of dust stays at Pack1.
    /// </summary>
    [Theory]
    [InlineData(CurrencyType.MainCurrency, 99, PackStrengthLevel.Pack1)]
    [InlineData(CurrencyType.MainCurrency, 1000, PackStrengthLevel.Pack2)]
    [InlineData(CurrencyType.MainCurrency, 49999, PackStrengthLevel.Pack5)]
    [InlineData(CurrencyType.MainCurrency, 50000, PackStrengthLevel.Pack6)]
    [InlineData(CurrencyType.HardCurrency, 500, PackStrengthLevel.Pack2)]
    [InlineData(CurrencyType.DustCurrency, 1000000, PackStrengthLevel.Pack1)]
    public void More_money_is_a_larger_heap(CurrencyType currency, int quantity, PackStrengthLevel expected) =>
        Assert.Equal(expected, CurrencyTypeMap.GetPackStrengthLevel(currency, quantity));

    /// <summary>
    /// Soft wins over hard when both tags are there, and PackOffers alone means dust.
    /// </summary>
    [Theory]
    [InlineData(CurrencyType.MainCurrency, OfferTag.Hard_currency, OfferTag.Soft_currency)]
    [InlineData(CurrencyType.CollectionCardSlot, OfferTag.PackOffers, OfferTag.Collection_card_slot_currency)]
    [InlineData(CurrencyType.DustCurrency, OfferTag.PackOffers)]
    public void An_offer_of_money_says_which_by_its_tags(CurrencyType expected, params OfferTag[] tags) =>
        Assert.Equal(expected, CurrencyTypeMap.GetCurrencyTypeFromOffer(new StoreOffer(new Offer { Tags = tags }, _ => null)));
}
