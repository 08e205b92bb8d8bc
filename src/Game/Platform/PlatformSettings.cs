namespace Zarn.Platform;

/// <summary>The game's ids at the platform's services, and the player's region, from content/settings/system.json.</summary>
public sealed record PlatformSettings
{
    /// <summary>The player's country, as two letters. If it is empty, it is unknown which privacy rules apply.</summary>
    public string Region { get; init; } = "";

    /// <summary>The privacy law of that country, such as "GDPR"; empty for none.</summary>
    public string Regulation { get; init; } = "";

    /// <summary>The game's key at the privacy module.</summary>
    public string PrivacyGameKey { get; init; } = "";

    /// <summary>The id of the game's questions at the consent platform. If it is empty, that never answers.</summary>
    public string ConsentRulesetId { get; init; } = "";

    /// <summary>The game's id at the support desk.</summary>
    public string SupportPlatformId { get; init; } = "";

    public string SupportDomain { get; init; } = "";

    /// <summary>The game's key at the attribution service.</summary>
    public string AttributionKey { get; init; } = "";

    /// <summary>The name of this edition of the game in the shops.</summary>
    public string AttributionSku { get; init; } = "";

    /// <summary>The key to check the platform's signatures on receipts, as base64.</summary>
    public string BillingPublicKey { get; init; } = "";
}
