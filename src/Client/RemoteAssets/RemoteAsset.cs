namespace Zarn.RemoteAssets;

/// <summary>A file on the content server, as a catalog describes it.</summary>
public sealed record RemoteAsset
{
    /// <summary>The name by which the game finds it, such as "stadium.png".</summary>
    public string Key { get; init; } = "";

    public List<string> Labels { get; init; } = [];

    /// <summary>The path in the content server's folder.</summary>
    public string Path { get; init; } = "";

    /// <summary>In bytes.</summary>
    public long Size { get; init; }

    public string Sha256 { get; init; } = "";
}
