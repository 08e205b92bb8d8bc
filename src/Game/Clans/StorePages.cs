namespace Zarn.Clans;

/// <summary>The game's pages in the app stores for phones. The address is empty for a store that doesn't have it.</summary>
public sealed record StorePages
{
    public string Android { get; init; } = "";

    public string Apple { get; init; } = "";
}
