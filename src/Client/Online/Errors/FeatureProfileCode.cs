/*
 * Tells failed profile steps apart, with an invalid, moderated or taken name numbered separately
 * from UpdatePersona, the general failure of an update.
 */
namespace Zarn.Online.Errors;

/// <summary>What failed with players' profiles.</summary>
public enum FeatureProfileCode
{
    Generic = 0,
    FetchPersona = 1,
    FetchUser = 2,
    CreatePersona = 3,
    UpdatePersona = 4,
    UpdatePersonaNameInvalidCaracters = 5,
    UpdatePersonaNameModeration = 6,
    UpdatePersonaNameTaken = 7,
    InvalidatePersonaCache = 8,
    FetchPersonas = 9,
    FetchIpLocation = 10,
    ReportOffensiveName = 11,
    FetchStats = 12,
}
