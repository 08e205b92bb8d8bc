namespace Zarn.RemoteAssets;

/// <summary>Where the game's pictures and data come from. Only remote ones are looked for in the network.</summary>
public enum AssetContentType
{
    Internal = 0,
    Local = 1,
    Remote = 2,
}
