namespace Zarn.Store.Catalog;

/// <summary>Offers of the league.</summary>
public sealed record OfferList
{
    public List<Offer> Offers { get; init; } = [];
}
