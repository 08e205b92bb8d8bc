namespace Zarn.Platform.Consent;

/// <summary>What the screens must know on which the player answers to the privacy module.</summary>
/// <param name="IsChild">Whether the player has nothing to choose.</param>
/// <param name="Region">The player's country, as two letters.</param>
/// <param name="Defaults">What is switched on before he touches it.</param>
public sealed record TrackingConsentData(bool IsChild, string Region, TrackingConsentResult Defaults)
{
    /// <summary>Ends with the player's answer.</summary>
    public TaskCompletionSource<TrackingConsentResult> FlowTask { get; } = new();

    /// <summary>Adds to what is said about marketing what the law of the player's country wants said.</summary>
    public TextData AboutMarketing(TextData description) =>
        Region.Equals("US", StringComparison.OrdinalIgnoreCase) ? Texts.Consent_NeverSold(description) : description;
}
