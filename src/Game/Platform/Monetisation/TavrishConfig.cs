using Zarn.Online;

namespace Zarn.Platform.Monetisation;

/// <summary>What the billing has to know of game and player.</summary>
internal sealed record TavrishConfig
{
    /// <summary>Who plays: the player's profile.</summary>
    public string DeviceId { get; init; } = "";

    /// <summary>What the platform's signatures are checked with, as base64.</summary>
    public string GooglePublicKey { get; init; } = "";

    public int GameId { get; init; } = WireIds.GameId;

    public string LanguageCode { get; init; } = "EN";

    public TavrishEnvironment Environment { get; init; }

    public string? ForwardedFor { get; init; }

    public string? Metadata { get; init; }

    public string? CodashopGameKey { get; init; }

    public string? CodashopUserId { get; init; }

    /// <summary>Whether what is paid on the web counts like what is paid here.</summary>
    public bool IncludeCodashopOnPrimaryStore { get; init; }

    /// <summary>Whether the maker's own catalogue comes with the first answer.</summary>
    public bool IncludeDynamicStoreOnInitialisation { get; init; } = true;
}

/// <summary>Which service checks payments.</summary>
internal enum TavrishEnvironment
{
    Production = 0,
    Development = 1,
    UAT = 2,
}
