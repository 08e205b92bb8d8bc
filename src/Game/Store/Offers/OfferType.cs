/*
 * StoreOffer branches on this kind to name packs, find sold currency and recognise first-time
 * rewards.
 */
using Zarn.Core.Json;


namespace Zarn.Store.Offers;

/// <summary>The kind of an offer.</summary>
[UnknownAs(Undefined)]
public enum OfferType
{
    Undefined = 0,
    ModifierPack = 1,
    CurrencyPack = 2,
    CardPack = 3,
    DustingOffer = 4,
    LevelUpOffer = 5,
    RewardsFTUE = 6,
    Bundle = 7,
    Consumable = 8,
}
