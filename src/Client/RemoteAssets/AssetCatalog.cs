namespace Zarn.RemoteAssets;

/// <summary>What the content server has to offer under one name.</summary>
public sealed record AssetCatalog
{
    public string Id { get; init; } = "";

    public List<RemoteAsset> Entries { get; init; } = [];
}
