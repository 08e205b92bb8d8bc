using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.Shop;

/// <summary>A group of offers that belong together, usually all for one game.</summary>
/// <param name="Id">The group's id, which all its offers share. It stays the same when the offers are read again.</param>
/// <param name="Items">The offers, from the weakest pack to the largest box.</param>
public sealed record GameBundle(Guid Id, IReadOnlyList<ShopOffers> Items)
{
    private const string Charity = "charity";

    /// <summary>The kinds of which every group gets a banner. Of each other kind only one group does.</summary>
    private static readonly string[] _large = ["monday", "thursday", "sunday", Charity];

    /// <summary>The teams of the game, the home team first.</summary>
    public IReadOnlyList<TeamId> Teams => First.Teams is [var away, var home] ? [home, away] : [];

    /// <summary>The league's name for the group, such as that of the event.</summary>
    public string Name => First.Name;

    /// <summary>The kind of the group, by which banners are chosen.</summary>
    public string Kind => First.BundleData.BundleType;

    public bool IsDaily => First.IsDailyOffer;

    public bool IsLimited => First.HasTag(OfferTag.LimitedTime);

    public bool IsForCharity => Kind.Contains(Charity, StringComparison.Ordinal);

    /// <summary>Whether every group of this kind gets a banner.</summary>
    public bool IsLarge => _large.Any(name => Kind.Contains(name, StringComparison.Ordinal));

    /// <summary>When the last of its offers ends.</summary>
    public DateTime Ends => Items.Max(static item => item.Offer.EndDate);

    private StoreOffer First => Items[0].Offer;

    /// <summary>Sorts offers into the groups that they name.</summary>
    public static IEnumerable<GameBundle> Group(IEnumerable<ShopOffers> offers) => offers
        .GroupBy(static item => item.Offer.BundleData.GroupBundleID)
        .Select(static group => new GameBundle(group.Key, [.. group.OrderBy(static item => GetPlace(item.Offer))]));

    private static int GetPlace(StoreOffer offer) => offer.HasTag(OfferTag.PackOffers) ? offer.Strength - 1 : offer.BundleData.UI?.SortingIndex ?? int.MaxValue;
}
