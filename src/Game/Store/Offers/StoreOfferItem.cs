using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>A fixed part of an offer: so many of one item, below zero for what the offer takes.</summary>
public sealed record StoreOfferItem(ExtractedCatalogItem Item, int Quantity)
{
    public Guid Id => Item.Id;

    public EZarnItemType Type => Item.Type;

    public bool IsCurrency => Type == EZarnItemType.Currency;

    /// <summary>Whether it is a pack, a box or the like that the offer gives, to be opened by another offer.</summary>
    public bool IsGainedClaimableToken => Item.IsClaimableToken && Quantity > 0;

    public bool Is2025FirstDraftVoucher => HasTag(EZarnItemTag.Voucher) && HasTag(EZarnItemTag.TopDraftPick2025);

    public bool HasTag(EZarnItemTag tag) => Item.HasTag(tag);
}
