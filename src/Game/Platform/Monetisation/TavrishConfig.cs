using Zarn.Online;

namespace Zarn.Platform.Monetisation;

/// <summary>What the billing library has to know of the game and the player.</summary>
internal sealed record TavrishConfig
{
    /// <summary>The id of the player's profile.</summary>
    public string DeviceId { get; init; } = "";

    /// <summary>The key to check the platform's signatures, as base64.</summary>
    public string GooglePublicKey { get; init; } = "";

    public int GameId { get; init; } = WireIds.GameId;

    public string LanguageCode { get; init; } = "EN";

    public TavrishEnvironment Environment { get; init; }

    public string? ForwardedFor { get; init; }

    public string? Metadata { get; init; }

    public string? CodashopGameKey { get; init; }

    public string? CodashopUserId { get; init; }

    /// <summary>Whether payments in the web shop count here too.</summary>
    public bool IncludeCodashopOnPrimaryStore { get; init; }

    /// <summary>Whether to load the publisher's catalogue during the start.</summary>
    public bool IncludeDynamicStoreOnInitialisation { get; init; } = true;
}

/// <summary>The server that checks payments.</summary>
internal enum TavrishEnvironment
{
    Production = 0,
    Development = 1,
    UAT = 2,
}
