namespace Zarn.Platform.Consent;

/// <summary>The consent platform's own part on the device: it asks the player about each service, in sheets of its own, and remembers the answers.</summary>
public interface IConsentLibrary
{
    /// <summary>What the player has answered on this device, there before anything else is; nothing when he was never asked.</summary>
    IReadOnlyList<ServiceStatus>? Remembered { get; }

    /// <summary>Finds out whether the player is to be asked. May take for ever.</summary>
    Task<ConsentStatus> Initialize();

    /// <summary>Asks for all services at once. Ends when the player has answered.</summary>
    Task<UserResponse> ShowFirstLayer();

    /// <summary>Asks for each service apart. Ends when the player has answered, or has left everything as it was.</summary>
    Task<UserResponse> ShowSecondLayer();

    /// <summary>Forgets the player.</summary>
    Task<ConsentStatus> ClearUserSession();
}

/// <summary>Whether the player agrees to one service, which the platform knows by its template.</summary>
public sealed record ServiceStatus(string TemplateId, bool Status);

/// <summary>What is known before the player is asked.</summary>
/// <param name="ShouldCollectConsent">Whether he is to be asked.</param>
/// <param name="BannerRequiredAtLocation">Whether the law where he is wants it.</param>
public sealed record ConsentStatus(
    bool ShouldCollectConsent, IReadOnlyList<ServiceStatus> ServiceConsents, string ActiveSettingsId, bool BannerRequiredAtLocation, string CountryCode, string RegionCode);

/// <summary>What the player has answered.</summary>
public sealed record UserResponse(UserInteraction UserInteraction, IReadOnlyList<ServiceStatus> ServiceConsents, string ControllerId);

public enum UserInteraction
{
    AcceptAll = 0,
    DenyAll = 1,
    Granular = 2,
    NoInteraction = 3,
}
