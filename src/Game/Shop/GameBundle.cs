using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.Shop;

/// <summary>What belongs together in the shop, usually everything for one game.</summary>
/// <param name="Id">The same for all that is in it, and after each reading of the offers.</param>
/// <param name="Items">From the weakest pack to the largest box.</param>
public sealed record GameBundle(Guid Id, IReadOnlyList<ShopOffers> Items)
{
    private const string Charity = "charity";

    /// <summary>The names of the large banners. Of everything else there is one banner for each kind.</summary>
    private static readonly string[] _large = ["monday", "thursday", "sunday", Charity];

    /// <summary>Home side first, as everywhere.</summary>
    public IReadOnlyList<TeamId> Teams => First.Teams is [var away, var home] ? [home, away] : [];

    /// <summary>The league's own name for it, such as that of the event.</summary>
    public string Name => First.Name;

    /// <summary>What tells banners of one kind from others.</summary>
    public string Kind => First.BundleData.BundleType;

    public bool IsDaily => First.IsDailyOffer;

    public bool IsLimited => First.HasTag(OfferTag.LimitedTime);

    public bool IsForCharity => Kind.Contains(Charity, StringComparison.Ordinal);

    /// <summary>Whether each of its kind has a banner.</summary>
    public bool IsLarge => _large.Any(name => Kind.Contains(name, StringComparison.Ordinal));

    /// <summary>When the last of it is gone.</summary>
    public DateTime Ends => Items.Max(static item => item.Offer.EndDate);

    private StoreOffer First => Items[0].Offer;

    /// <summary>Puts offers into the groups that they name.</summary>
    public static IEnumerable<GameBundle> Group(IEnumerable<ShopOffers> offers) => offers
        .GroupBy(static item => item.Offer.BundleData.GroupBundleID)
        .Select(static group => new GameBundle(group.Key, [.. group.OrderBy(static item => GetPlace(item.Offer))]));

    private static int GetPlace(StoreOffer offer) => offer.HasTag(OfferTag.PackOffers) ? offer.Strength - 1 : offer.BundleData.UI?.SortingIndex ?? int.MaxValue;
}
