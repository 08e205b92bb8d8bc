using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Shop.Details;

/// <summary>Makes the rows that describe a pack's draws: the kind of card, and its tiers.</summary>
internal static class DrawRows
{
    /// <summary>The number of athletes of a team that count as its best.</summary>
    private const int Best = 3;

    public static ListRow Make(DrawsBundle draw, StoreOffer pack)
    {
        ListRow row = CountedRows.MakeRow(draw.Quantity, draw.RarityType == RarityType.dynasty ? Texts.Dynasty_Label : Texts.Common_Label);
        List<Engine.Element> right = [];
        // Not for packs of the whole league: they hold the best athletes of all teams, which are too many to name.
        if (draw.PlayerFantasyType == PlayerFantasyType.top3 && !pack.HasTag(OfferTag.LeaguePack))
            right.Add(new Tag(Texts.Shop_TopAthletes(Best), TagKind.Lit));
        if (draw is { MinTier: > 0, MaxTier: > 0 })
            right.Add(new LocalizedText(draw.MinTier == draw.MaxTier ? Texts.Collection_TierNumber(draw.MinTier) : Texts.TiersRange(draw.MinTier, draw.MaxTier), TextStyle.Body, Palette.TextDiamond2));
        row.Right = [.. right];
        return row;
    }
}
