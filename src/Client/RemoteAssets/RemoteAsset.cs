namespace Zarn.RemoteAssets;

/// <summary>A file on the content server, as its catalog lists it.</summary>
public sealed record RemoteAsset
{
    /// <summary>What the game calls it, such as "superbowl.png".</summary>
    public string Key { get; init; } = "";

    public List<string> Labels { get; init; } = [];

    /// <summary>Where it lies below the shelf.</summary>
    public string Path { get; init; } = "";

    /// <summary>Bytes.</summary>
    public long Size { get; init; }

    public string Sha256 { get; init; } = "";
}
