namespace Zarn.Platform.Advertising;

/// <summary>Whom advertisements are for. It is fixed as long as the module runs.</summary>
internal sealed record AdvertisingConfig
{
    /// <summary>Whom a network names to the league when it confirms that somebody has watched.</summary>
    public required string UserId { get; init; }

    /// <summary>How long the library may take to start.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>How long it may take to fetch one advertisement.</summary>
    public TimeSpan LoadTimeout { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>Whether advertisements may go by what the player likes.</summary>
    public bool IsConsentGiven { get; init; }

    public bool IsChild { get; init; }

    /// <summary>Whether the rules of the United States hold.</summary>
    public bool IsUSARegion { get; init; }

    /// <summary>Whether the module tells what it does, and this is a device for tests.</summary>
    public bool IsDebugEnabled { get; init; }

    public AdContentRating ContentRating { get; init; }

    /// <summary>Whether all advertisements are samples that nobody pays for.</summary>
    public bool ForceTestAds { get; init; }
}

/// <summary>For whom advertisements must be fit at least; with none of these the network decides.</summary>
internal enum AdContentRating
{
    None = 0,
    G = 1,
    PG = 2,
    T = 3,
    MA = 4,
}
