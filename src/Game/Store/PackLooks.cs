using Zarn.Localisation;
using Zarn.SportsData;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Store;

/// <summary>Says how a pack is drawn.</summary>
public static class PackLooks
{
    /// <summary>Its foil tells how strong it is, its band what is inside.</summary>
    public static PackLook GetLook(this StoreOffer pack)
    {
        (Foil foil, int strength) = pack.HasTag(OfferTag.Ftue) ? (Foil.Starter, 0)
            : pack.HasTag(OfferTag.Gold) ? (Foil.Gold, 3)
            : pack.HasTag(OfferTag.Silver) ? (Foil.Silver, 2)
            : (Foil.Bronze, 1);
        return new PackLook(foil, GetBand(pack), pack.CardCount > 0 ? pack.CardCount : null, strength);
    }

    /// <summary>"Dynasty", where it is plain what kind of pack it is.</summary>
    public static TextData GetStrengthName(this StoreOffer pack) =>
        pack.HasTag(OfferTag.Gold) ? Texts.Dynasty_Label : pack.HasTag(OfferTag.Silver) ? Texts.Pack_ClassicPlus : pack.HasTag(OfferTag.Bronze) ? Texts.Pack_Classic : pack.GetPackName();

    private static PackBand GetBand(StoreOffer pack)
    {
        ClubLook[] clubs = [.. pack.Teams.Select(static team => TeamsDatas.GetTeamDataById(team)?.Look).OfType<ClubLook>()];
        return clubs switch
        {
            [var club] => new TeamBand(club),
            [var away, var home] => new GameBand(home, away),
            _ when StoreUtils.GetPositionFromStoreOffer(pack) is var position and not CardPosition.None => new WordBand($"{position}", CardFaces.GetPose(position)),
            _ => new LeagueBand(),
        };
    }
}
