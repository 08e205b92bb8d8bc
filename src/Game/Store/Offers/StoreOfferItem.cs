using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>A fixed part of an offer: a quantity of one item, below zero if the offer takes it.</summary>
public sealed record StoreOfferItem(ExtractedCatalogItem Item, int Quantity)
{
    public Guid Id => Item.Id;

    public EZarnItemType Type => Item.Type;

    public bool IsCurrency => Type == EZarnItemType.Currency;

    /// <summary>Whether the offer gives it and another offer opens it, as with packs and boxes.</summary>
    public bool IsGainedClaimableToken => Item.IsClaimableToken && Quantity > 0;

    public bool Is2025FirstDraftVoucher => HasTag(EZarnItemTag.Voucher) && HasTag(EZarnItemTag.TopDraftPick2025);

    public bool HasTag(EZarnItemTag tag) => Item.HasTag(tag);
}
