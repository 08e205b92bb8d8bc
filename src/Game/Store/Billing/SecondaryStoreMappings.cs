namespace Zarn.Store.Billing;

/// <summary>What the products sold for play money stand for.</summary>
public sealed record SecondaryStoreMappings
{
    public List<SecondaryStoreMapping> Mappings { get; init; } = [];
}

/// <summary>What a product of a platform's store grants.</summary>
public sealed record SecondaryStoreMapping
{
    /// <summary>The product, whatever its letter case.</summary>
    public string PrimaryStoreItemId { get; init; } = "";

    public string Name { get; init; } = "";

    public ESecondaryStoreMappingPlatform PlatformType { get; init; }

    public string PrimaryStoreItemType { get; init; } = "";

    public List<PrimarySecondaryStoreItem> Items { get; init; } = [];
}

/// <summary>A catalog item that a purchase grants.</summary>
public sealed record PrimarySecondaryStoreItem
{
    public Guid ItemId { get; init; }

    /// <summary>How many of it.</summary>
    public int Multiplier { get; init; }
}

/// <summary>Whose store a product is in. This game buys in the one called <see cref="Google"/>.</summary>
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
