namespace Zarn.Platform.Advertising;

/// <summary>Settings about the player and the device. They can't change while the module runs.</summary>
internal sealed record AdvertisingConfig
{
    /// <summary>The player's id, which a network passes on to the league when it confirms a viewing.</summary>
    public required string UserId { get; init; }

    /// <summary>How long the library may take to start.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>How long loading an advertisement may take.</summary>
    public TimeSpan LoadTimeout { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>Whether the player has agreed to personalised advertisements.</summary>
    public bool IsConsentGiven { get; init; }

    public bool IsChild { get; init; }

    /// <summary>Whether the privacy rules of the United States apply.</summary>
    public bool IsUSARegion { get; init; }

    /// <summary>Whether the module writes a detailed log, and the device counts as a test device.</summary>
    public bool IsDebugEnabled { get; init; }

    public AdContentRating ContentRating { get; init; }

    /// <summary>Whether to load only test advertisements.</summary>
    public bool ForceTestAds { get; init; }
}

/// <summary>The audience for which all advertisements must be suitable. If unspecified, the network decides.</summary>
internal enum AdContentRating
{
    None = 0,
    G = 1,
    PG = 2,
    T = 3,
    MA = 4,
}
