namespace Zarn.Platform.Consent;

/// <summary>The consent platform's library: it asks the player about each service on its own sheets, and stores the answers.</summary>
public interface IConsentLibrary
{
    /// <summary>The answers stored on this device, available before <see cref="Initialize"/>; null when the player was never asked.</summary>
    IReadOnlyList<ServiceStatus>? Remembered { get; }

    /// <summary>Finds out whether the player has to be asked. This may never end.</summary>
    Task<ConsentStatus> Initialize();

    /// <summary>Asks about all services at once. Ends when the player has answered.</summary>
    Task<UserResponse> ShowFirstLayer();

    /// <summary>Asks about each service separately. Ends when the player has answered, or closed the sheet without a change.</summary>
    Task<UserResponse> ShowSecondLayer();

    /// <summary>Deletes the stored answers.</summary>
    Task<ConsentStatus> ClearUserSession();
}

/// <summary>Whether the player agrees to a service, identified by its template.</summary>
public sealed record ServiceStatus(string TemplateId, bool Status);

/// <summary>The result of starting the library.</summary>
/// <param name="ShouldCollectConsent">Whether the player has to be asked.</param>
/// <param name="BannerRequiredAtLocation">Whether the law of his country demands that.</param>
public sealed record ConsentStatus(
    bool ShouldCollectConsent, IReadOnlyList<ServiceStatus> ServiceConsents, string ActiveSettingsId, bool BannerRequiredAtLocation, string CountryCode, string RegionCode);

/// <summary>The player's answer.</summary>
public sealed record UserResponse(UserInteraction UserInteraction, IReadOnlyList<ServiceStatus> ServiceConsents, string ControllerId);

public enum UserInteraction
{
    AcceptAll = 0,
    DenyAll = 1,
    Granular = 2,
    NoInteraction = 3,
}
