namespace Zarn.League.Hosting;

/// <summary>Thrown when the league refuses a request. Each plane writes it down in its own form.</summary>
/// <param name="status">The HTTP status.</param>
/// <param name="message">For the log; clients read only the code.</param>
/// <param name="code">The code that clients know the reason by; the status when there is none.</param>
internal sealed class Refusal(int status, string message, int? code = null) : Exception(message)
{
    /// <summary>Who is refused by the thousands waits so long for each answer, because refusing costs time, too.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.1);

    public int Status => status;
    public int Code => code ?? status;

    /// <summary>Whether a repetition would be refused too. Then the refusal is kept as the request's answer.</summary>
    public bool Final => status is not (401 or 408 or 422 or 429 or >= 500);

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
