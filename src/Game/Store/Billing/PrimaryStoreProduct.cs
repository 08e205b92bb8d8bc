using Zarn.Store.Offers;

namespace Zarn.Store.Billing;

/// <summary>Something that is sold for play money, with what it leads to.</summary>
/// <param name="PrimaryStorePack">As the platform sells it.</param>
/// <param name="TokenId">What the purchase grants, to be exchanged at once; empty for a product that the league doesn't know.</param>
/// <param name="Offer">What the token is exchanged for; absent for a product that can't be sold now.</param>
public sealed record PrimaryStoreProduct(Product PrimaryStorePack, Guid TokenId, StoreOffer? Offer);
