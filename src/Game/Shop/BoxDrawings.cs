using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Shop;

/// <summary>Draws boxes of packs in the colours of their game.</summary>
internal static class BoxDrawings
{
    /// <summary>How many packs look out of a carton.</summary>
    private const int Fewest = 3, Most = 5;

    /// <summary>Nothing for what isn't a box for a game.</summary>
    public static PackBox? Find(StoreOffer offer, BundleContents contents)
    {
        if (!offer.IsEventBundle || offer.Teams is not [var away, var home] || FindLook(home) is not { } homeLook || FindLook(away) is not { } awayLook)
            return null;
        int size = Math.Clamp(contents.Packs.Sum(static pack => pack.Quantity) / 3 + 2, Fewest, Most);
        // One sees from afar which is the larger one.
        return new PackBox(homeLook, awayLook, size switch { Fewest => Foil.Bronze, Most => Foil.Gold, _ => Foil.Silver }, size);

        static TeamLook? FindLook(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look;
    }
}
