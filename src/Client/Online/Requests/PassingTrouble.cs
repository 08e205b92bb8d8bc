using Zarn.Online.Http;

namespace Zarn.Online.Requests;

/// <summary>Troubles that may be gone at the next attempt. Every other refusal is final.</summary>
internal static class PassingTrouble
{
    public static bool Is(ZarnHttpResponse answer) => answer.StatusCode is 408 or 429 or 500 or 502 or 503 or 504;

    /// <summary>Nobody answered, so nobody knows whether the league has heard the request.</summary>
    public static bool IsSilence(Exception failure) => failure is HttpRequestException or TimeoutException;
}
