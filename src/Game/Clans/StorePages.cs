namespace Zarn.Clans;

/// <summary>Where friends find the game for their phones. A store that doesn't have it has no address.</summary>
public sealed record StorePages
{
    public string Android { get; init; } = "";

    public string Apple { get; init; } = "";
}
