using Zarn.Core;

namespace Zarn.RemoteAssets;

/// <summary>Whether the game loads assets from the content server, and from which of its folders.</summary>
public sealed record AssetConfig
{
    public AssetContentType ContentBuildType { get; init; } = AssetContentType.Local;

    /// <summary>Whether texts were published with the other content. For the tools that publish: the game asks for them in any case.</summary>
    public bool LocalizationRemote { get; init; }

    /// <summary>The ids of the folders.</summary>
    public Dictionary<AssetCdnSpace, string> CdnSpaces { get; init; } = [];

    /// <summary>The id of the folder that is used. Developers may use one without a name.</summary>
    public string CdnSpace { get; set; } = "";

    /// <summary>The name of the folder that is used; null when it has none.</summary>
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
        set
        {
            CdnSpace = value is { } space ? CdnSpaces[space] : "";
            Logger.InfoLocal(LogCategory.Core, "AssetConfig Set CDN Space : {0}", CdnSpace);
        }
    }
}

/// <summary>Where the game's pictures and data come from. Only for remote ones is the content server asked.</summary>
public enum AssetContentType
{
    Internal = 0,
    Local = 1,
    Remote = 2,
}

/// <summary>The folders of the content server.</summary>
public enum AssetCdnSpace
{
    Dev = 0,
    Prelive = 1,
    Retail = 2,
}
