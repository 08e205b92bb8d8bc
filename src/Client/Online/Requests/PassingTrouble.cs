using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online.Http;

namespace Zarn.Online.Requests;

/// <summary>Knows the failures that may be gone at the next attempt. All others are final.</summary>
internal static class PassingTrouble
{
    public static bool Is(ZarnHttpResponse answer) => answer.StatusCode is 408 or 429 or 500 or 502 or 503 or 504;

    /// <summary>
    /// Whether a certain request should be sent again after this answer. That includes a write whose answer is a success but can't be
    /// read: a server in between may have sent it. With the same key, the league tells whether the change was made.
    /// </summary>
    public static bool Is(ZarnHttpResponse answer, ZarnHttpRequest request) => Is(answer) || (request.IsWrite && answer.IsSuccess && !IsWhole(answer.Json));

    /// <summary>Whether there was no answer, so that nobody knows whether the league has carried out the request.</summary>
    public static bool IsSilence(Exception failure) => failure is HttpRequestException or TimeoutException;

    private static bool IsWhole(string json)
    {
        try
        {
            JsonHelper.ParseJson<JsonElement>(json);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
