using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Store.Packs;

/// <summary>Describes how a pack is drawn.</summary>
public static class PackLooks
{
    /// <summary>The foil shows the pack's quality or occasion, the band its contents.</summary>
    /// <param name="pack">The pack.</param>
    /// <param name="cards">The number of cards in it, if the offer doesn't tell or promises another one.</param>
    public static PackLook GetLook(this StoreOffer pack, int? cards = null)
    {
        cards ??= pack.CardCount > 0 ? pack.CardCount : null;
        TeamLook[] teams = [.. pack.Teams.Select(static team => TeamsDatas.GetTeamDataById(team)?.Look).OfType<TeamLook>()];
        bool isOfLeague = pack.HasTag(OfferTag.LeaguePack);
        if (pack.HasTag(OfferTag.LevelUpOffer))
            return new PackLook(Foil.LevelUp, new WordBand($"{pack.BundleData.UI?.Level}"), cards);
        if (pack.HasTag(OfferTag.Daily) && !isOfLeague)
            return new PackLook(Foil.Daily, GetBand(pack, teams), cards);
        if (pack.HasTag(OfferTag.Silver))
            return new PackLook(Foil.Silver, GetBand(pack, teams), cards, 2);
        if (pack.HasTag(OfferTag.Gold))
            return new PackLook(Foil.Gold, GetBand(pack, teams), cards, 3);
        if (!pack.IsFTUEOffer || isOfLeague)
            return new PackLook(Foil.Bronze, GetBand(pack, teams), cards, 1);
        return teams is [var own, ..] ? new PackLook(Foil.Welcome(own), new TeamBand(own, OnInk: true)) : new PackLook(Foil.Starter, new LeagueBand());
    }

    /// <summary>The quality alone, such as "Dynasty", for places that show the kind of pack otherwise.</summary>
    public static TextData GetStrengthName(this StoreOffer pack) =>
        pack.HasTag(OfferTag.Gold) ? Texts.Dynasty_Label : pack.HasTag(OfferTag.Silver) ? Texts.Pack_ClassicPlus : pack.HasTag(OfferTag.Bronze) ? Texts.Pack_Classic : pack.GetPackName();

    private static PackBand GetBand(StoreOffer pack, TeamLook[] teams) => teams switch
    {
        [var team] => new TeamBand(team),
        [var away, var home, ..] => new TwoTeamsBand(home, away),
        _ when StoreUtils.GetPositionFromStoreOffer(pack) is var position and not CardPosition.None => new WordBand($"{position}", CardFaces.GetPose(position)),
        _ => new LeagueBand(),
    };
}
