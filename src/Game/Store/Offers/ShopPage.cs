namespace Zarn.Store.Offers;

/// <summary>The pages of the shop.</summary>
public enum ShopPage
{
    Featured = 0,
    Bundles = 1,
    Cards = 2,
    Adrenaline = 3,
    Currencies = 4,
}
