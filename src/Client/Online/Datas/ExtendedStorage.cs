namespace Zarn.Online.Datas;

/// <summary>Where the object of an entity lies when it is too large to travel inside.</summary>
public sealed record ExtendedStorage
{
    /// <summary>The one provider whose files the game reads.</summary>
    public const string S3 = "S3";

    public string Provider { get; init; } = "";

    public string GetUrl { get; init; } = "";

    /// <summary>From then on the address is no good, in the league's time.</summary>
    public DateTime? ExpirationTime { get; init; }
}
