namespace Zarn.Platform;

/// <summary>What the services of the platform know the game by, and where its player is, from content/settings/system.json.</summary>
public sealed record PlatformSettings
{
    /// <summary>The player's country, as two letters. Without it nobody knows which rules hold for his data.</summary>
    public string Region { get; init; } = "";

    /// <summary>What holds there by law, such as "GDPR"; empty for nothing of its own.</summary>
    public string Regulation { get; init; } = "";

    /// <summary>The game at the privacy module.</summary>
    public string PrivacyGameKey { get; init; } = "";

    /// <summary>The game's questions at the consent platform. Without it that stays silent.</summary>
    public string ConsentRulesetId { get; init; } = "";

    /// <summary>The game at the support desk.</summary>
    public string SupportPlatformId { get; init; } = "";

    public string SupportDomain { get; init; } = "";

    /// <summary>The game at the attribution service.</summary>
    public string AttributionKey { get; init; } = "";

    /// <summary>Platform and edition of the game, as shops call them.</summary>
    public string AttributionSku { get; init; } = "";

    /// <summary>What the platform's signatures under receipts are checked with, as base64.</summary>
    public string BillingPublicKey { get; init; } = "";
}
