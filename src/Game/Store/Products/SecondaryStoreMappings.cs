namespace Zarn.Store.Products;

/// <summary>What the products sold for real money stand for.</summary>
public sealed record SecondaryStoreMappings
{
    public List<SecondaryStoreMapping> Mappings { get; init; } = [];
}
