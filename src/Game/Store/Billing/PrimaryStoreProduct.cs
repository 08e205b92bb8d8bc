using Zarn.Store.Offers;

namespace Zarn.Store.Billing;

/// <summary>A product that costs play money, with the offer for its goods.</summary>
/// <param name="PrimaryStorePack">The platform's description and price.</param>
/// <param name="TokenId">The token that a purchase grants, to be exchanged at once; empty for a product that the league doesn't know.</param>
/// <param name="Offer">The offer that exchanges the token; null for a product that can't be sold now.</param>
public sealed record PrimaryStoreProduct(Product PrimaryStorePack, Guid TokenId, StoreOffer? Offer);
