namespace Zarn.RemoteAssets;

/// <summary>The shelves of the content server.</summary>
public enum AssetCdnSpace
{
    Dev = 0,
    Prelive = 1,
    Retail = 2,
}
