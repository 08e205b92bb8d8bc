using System.Globalization;

namespace Zarn.League.Hosting;

/// <summary>The parts of the league's interface. Each writes errors in a form of its own.</summary>
internal enum Plane
{
    Gateway,
    Services,
    Backend,
    BackOffice,
    Files,
}

internal static class PlaneErrors
{
    public static object Describe(this Plane plane, Refusal refusal, string transaction, DateTime now) => plane switch
    {
        Plane.Services => new { refusal.Code, Description = refusal.Message },
        Plane.Backend => new { refusal.Message, CustomErrorCode = refusal.Code.ToString(CultureInfo.InvariantCulture) },
        Plane.BackOffice when refusal.Status is 404 or 424 => new[] { new { refusal.Message } },
        _ => new
        {
            refusal.Message,
            ErrorCode = refusal.Code,
            HttpCode = refusal.Status,
            MoreInfo = "",
            ErrorContext = "",
            Environment = "prod",
            TransactionTime = now,
            TransactionId = transaction,
        },
    };
}
