namespace Zarn.Platform.Consent;

/// <summary>The data for the screen on which the privacy module asks the player.</summary>
/// <param name="IsChild">Whether he is a child, who has nothing to choose.</param>
/// <param name="Region">The player's country, as two letters.</param>
/// <param name="Defaults">The switches that are on at first.</param>
public sealed record TrackingConsentData(bool IsChild, string Region, TrackingConsentResult Defaults)
{
    /// <summary>Whether the law of Europe holds for the player.</summary>
    public bool IsRegionEurope { get; init; }

    /// <summary>Ends with the player's answer.</summary>
    public TaskCompletionSource<TrackingConsentResult> FlowTask { get; } = new();

    /// <summary>Adds the sentence about marketing that the law of the player's country demands.</summary>
    public TextData AboutMarketing(TextData description) =>
        Region.Equals("US", StringComparison.OrdinalIgnoreCase) ? Texts.Consent_NeverSold(description) : description;
}
