using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online.Http;

namespace Zarn.Online.Requests;

/// <summary>Troubles that may be gone at the next attempt. Every other refusal is final.</summary>
internal static class PassingTrouble
{
    public static bool Is(ZarnHttpResponse answer) => answer.StatusCode is 408 or 429 or 500 or 502 or 503 or 504;

    /// <summary>
    /// The same for the answer to a certain request. A write that went well in words that nobody can read has been done, or somebody in
    /// between has answered for the league. Asked again under its key, the league tells which.
    /// </summary>
    public static bool Is(ZarnHttpResponse answer, ZarnHttpRequest request) => Is(answer) || (request.IsWrite && answer.IsSuccess && !IsWhole(answer.Json));

    /// <summary>Nobody answered, so nobody knows whether the league has heard the request.</summary>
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
