using Microsoft.AspNetCore.Http;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Thrown when the league refuses a request. Each plane writes it down in its own form.</summary>
/// <param name="status">The HTTP status.</param>
/// <param name="message">For the log; clients read only the code.</param>
/// <param name="code">The code that clients know the reason by; the status when there is none.</param>
/// <param name="cause">For the log, when the league itself has failed.</param>
internal sealed class Refusal(int status, string message, int? code = null, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Who is refused by the thousands waits so long for each answer, because refusing costs time, too.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.1);

    public int Status => status;
    public int Code => code ?? status;

    /// <summary>Whether a repetition would be refused too. Then the refusal is kept as the request's answer.</summary>
    public bool Final => status is not (401 or 408 or 422 or 429 or >= 500);

    /// <summary>What a caller is told whose request has ended like this.</summary>
    public static Refusal Of(Exception trouble) => trouble switch
    {
        Refusal refusal => refusal,
        BadHttpRequestException { StatusCode: StatusCodes.Status413PayloadTooLarge } => TooLong(),
        BadHttpRequestException { StatusCode: StatusCodes.Status408RequestTimeout } => TooSlow(),
        BadHttpRequestException => Unreadable("The request is broken"),
        _ when Database.IsFull(trouble) => NoRoom(),
        _ => new(500, "The league has a problem", cause: trouble),
    };

    public static Refusal Unreadable(string what) => new(400, what);
    public static Refusal TooSlow() => new(408, "The request comes too slowly");
    public static Refusal TooLong() => new(413, "The body is too long");
    public static Refusal NotSignedIn() => new(401, "No valid session");
    public static Refusal SignedInElsewhere() => new(401, "Another device has signed in", 4010);
    public static Refusal Forbidden(string what) => new(403, what);
    public static Refusal Unknown(string what) => new(404, $"No such {what}");
    public static Refusal NoRoom() => new(507, "The disk is full");
    public static Refusal TooFast() => new(429, "Too many requests");
    public static Refusal Rule(int code, string what) => new(409, what, code);
}
