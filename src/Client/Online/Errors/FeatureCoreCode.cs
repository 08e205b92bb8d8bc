/*
 * Supplies the step argument of ServiceError's methods for start-up and sign-in; that parameter is
 * a plain Enum, so the compiler doesn't check that the step belongs to the feature passed with it.
 */
namespace Zarn.Online.Errors;

/// <summary>What failed at start-up and sign-in.</summary>
public enum FeatureCoreCode
{
    GenericError = 0,
    GenericSuccess = 1,
    DevClockError = 2,
    RequestNameOnPlatform = 3,
    ProfileIdFromNameOnPlatform = 4,
    ProfileIdFromNameOnPlatformNotFound = 5,
    ProfileIdFromNameOnPlatformInvalidName = 6,
    MobileUserFetch = 7,
    MobileUserCreation = 8,
    MobileUserLinker = 9,
    RequestUserLanguage = 10,
    GameConfig = 11,
    FetchStats = 12,
    Connecting = 13,
    InternetConnectionLost = 14,
    MaintenanceMode = 15,
    ForceUpdateMode = 16,
    FetchSpaceParameter = 17,
    FetchApplicationParameter = 18,
    UpdatePopulation = 19,
}
