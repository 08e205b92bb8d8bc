namespace Zarn.RemoteAssets;

/// <summary>Whether the game looks for assets in the network, and on which shelf.</summary>
public sealed record AssetConfig
{
    public AssetContentType ContentBuildType { get; init; } = AssetContentType.Local;

    /// <summary>The ids of the shelves.</summary>
    public Dictionary<AssetCdnSpace, string> CdnSpaces { get; init; } = [];

    /// <summary>The id of the shelf in use. Developers may use one that has no name.</summary>
    public string CdnSpace { get; set; } = "";

    /// <summary>The shelf in use by its name, if it has one.</summary>
    public AssetCdnSpace? NamedCdnSpace
    {
        get
        {
            foreach ((AssetCdnSpace space, string id) in CdnSpaces)
            {
                if (id == CdnSpace)
                    return space;
            }
            return null;
        }
        set => CdnSpace = value is { } space ? CdnSpaces[space] : "";
    }
}

/// <summary>Where the game's pictures and data come from. Only remote ones are looked for in the network.</summary>
public enum AssetContentType
{
    Internal = 0,
    Local = 1,
    Remote = 2,
}

/// <summary>The shelves of the content server.</summary>
public enum AssetCdnSpace
{
    Dev = 0,
    Prelive = 1,
    Retail = 2,
}
