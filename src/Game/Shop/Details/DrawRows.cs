using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Shop.Details;

/// <summary>Tells of what a pack draws: of which kind, and from which tiers.</summary>
internal static class DrawRows
{
    /// <summary>Among how many of his team an athlete has to be for the best draws.</summary>
    private const int Best = 3;

    public static ListRow Make(DrawsBundle draw, StoreOffer pack)
    {
        ListRow row = CountedRows.MakeRow(draw.Quantity, draw.RarityType == RarityType.dynasty ? Texts.Dynasty_Label : Texts.Common_Label);
        List<Engine.Element> right = [];
        // A pack of the whole league has the best of all teams, whom nobody could name.
        if (draw.PlayerFantasyType == PlayerFantasyType.top3 && !pack.HasTag(OfferTag.LeaguePack))
            right.Add(new Tag(Texts.Shop_TopAthletes(Best), TagKind.Lit));
        if (draw is { MinTier: > 0, MaxTier: > 0 })
            right.Add(new LocalizedText(draw.MinTier == draw.MaxTier ? Texts.Collection_TierNumber(draw.MinTier) : Texts.TiersRange(draw.MinTier, draw.MaxTier), TextStyle.Body, Palette.TextDiamond2));
        row.Right = [.. right];
        return row;
    }
}
