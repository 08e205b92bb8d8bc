using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Shop;

/// <summary>Draws boxes of packs in the colours of their game's teams.</summary>
internal static class BoxDrawings
{
    /// <summary>The least and the most packs that are visible in a drawn box.</summary>
    private const int Fewest = 3, Most = 5;

    /// <summary>The drawing of a box; null for offers that aren't a box for a game.</summary>
    public static PackBox? Find(StoreOffer offer, BundleContents contents)
    {
        if (!offer.IsEventBundle || offer.Teams is not [var away, var home] || FindLook(home) is not { } homeLook || FindLook(away) is not { } awayLook)
            return null;
        int size = Math.Clamp(contents.Packs.Sum(static pack => pack.Quantity) / 3 + 2, Fewest, Most);
        // A box with more packs has a more precious foil, so that the larger one is recognised from afar.
        return new PackBox(homeLook, awayLook, size switch { Fewest => Foil.Bronze, Most => Foil.Gold, _ => Foil.Silver }, size);

        static TeamLook? FindLook(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look;
    }
}
