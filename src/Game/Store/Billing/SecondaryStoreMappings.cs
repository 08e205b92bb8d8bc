using System.Text.Json.Serialization;
using Zarn.Store.Offers;

namespace Zarn.Store.Billing;

/// <summary>The catalog items that the products for play money grant.</summary>
public sealed record SecondaryStoreMappings
{
    public List<SecondaryStoreMapping> Mappings { get; init; } = [];
}

/// <summary>The catalog items that one product of a platform's store grants.</summary>
public sealed record SecondaryStoreMapping
{
    /// <summary>The product's id in that store; letter case doesn't matter.</summary>
    public string PrimaryStoreItemId { get; init; } = "";

    public string Name { get; init; } = "";

    public ESecondaryStoreMappingPlatform PlatformType { get; init; }

    public string PrimaryStoreItemType { get; init; } = "";

    public List<PrimarySecondaryStoreItem> Items { get; init; } = [];

    /// <summary>The token that a purchase grants; empty when the product doesn't grant exactly one.</summary>
    [JsonIgnore]
    public Guid TokenItemId => Items is [{ ItemId: var token }] ? token : Guid.Empty;

    /// <summary>The offer that exchanges the token for the goods. The league sends it by itself.</summary>
    [JsonIgnore]
    public StoreOffer? Offer { get; init; }
}

/// <summary>A catalog item that a purchase grants.</summary>
public sealed record PrimarySecondaryStoreItem
{
    public Guid ItemId { get; init; }

    /// <summary>The quantity.</summary>
    public int Multiplier { get; init; }
}

/// <summary>The store that sells a product. This game buys in the one called <see cref="Google"/>.</summary>
public enum ESecondaryStoreMappingPlatform
{
    Psn = 0,
    Trovel = 1,
    Xbl = 2,
    Xblv2 = 3,
    Switch = 4,
    GoogleStream = 5,
    Google = 6,
    Apple = 7,
    Invalid = int.MaxValue,
}
