using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>Writes refusals down for callers, in the form of the part of the interface that they have called, and for the log.</summary>
internal sealed class Refusals(CallersLog log, LeagueClock clock)
{
    public const string TransactionId = "Vel-TransactionId";

    private readonly Allowance _complaints = new(atOnce: 1, comesBack: TimeSpan.FromMinutes(1));

    public Answer Write(HttpContext http, Plane plane, Refusal refusal) =>
        refusal.Status == StatusCodes.Status429TooManyRequests ? WriteOften(http, plane, refusal) : WriteLogged(http, plane, refusal);

    /// <summary>For what can come by the thousands. Of each kind, only one a minute is logged for each caller.</summary>
    public Answer WriteOften(HttpContext http, Plane plane, Refusal refusal) =>
        _complaints.Take($"{CallerAddress.Of(http)} {refusal.Status}") ? WriteLogged(http, plane, refusal) : WriteUnlogged(http, plane, refusal);

    private Answer WriteUnlogged(HttpContext http, Plane plane, Refusal refusal) =>
        new(refusal.Status, Json.Write(plane.Describe(refusal, $"{http.Response.Headers[TransactionId]}", clock.RealNow)));

    private Answer WriteLogged(HttpContext http, Plane plane, Refusal refusal)
    {
        log.Write(CallerAddress.Of(http),
            $"{http.Request.Method} {http.Request.Path.ToUriComponent()} refused: {refusal.Status} {refusal.Code} {refusal.Message} {refusal.InnerException}".TrimEnd());
        return WriteUnlogged(http, plane, refusal);
    }
}
