/*
 * Tells live-channel failures apart by explicit numbers, so reordering the members doesn't change
 * their values.
 */
namespace Zarn.Online.Errors;

/// <summary>What failed on the live channel.</summary>
public enum FeatureLiveDataCode
{
    Generic = 0,
    InvalidToken = 1,
    ConnectDeny = 2,
    ServerDown = 3,
    InvalidSubject = 4,
    TokenExpired = 5,
    JwtAuthServiceError = 6,
    JwtAuthRenewError = 7,
    JwtAuthUnavailableError = 8,
}
