using System.Globalization;
using Zarn.Core.Json;

namespace Zarn.Online.Http;

/// <summary>
/// The body of a refusal. The gateway sends its code as a number, the game's own services as text. Players are told by the code what went wrong,
/// so it is read whatever the other members hold.
/// </summary>
public sealed record ErrorBody
{
    [Forgiving]
    public string Message { get; init; } = "";

    /// <summary>The gateway's error code.</summary>
    [Forgiving]
    public int ErrorCode { get; init; }

    /// <summary>The gateway's status, as it was before anything between it and the game changed it. Like the rest of the gateway's members it is for support.</summary>
    [Forgiving]
    public int HttpCode { get; init; }

    /// <summary>Where the gateway explains its code.</summary>
    [Forgiving]
    public string MoreInfo { get; init; } = "";

    /// <summary>The part of the gateway that has refused.</summary>
    [Forgiving]
    public string ErrorContext { get; init; } = "";

    [Forgiving]
    public string Environment { get; init; } = "";

    [Forgiving]
    public DateTime? TransactionTime { get; init; }

    /// <summary>Finds the request in the gateway's log.</summary>
    [Forgiving]
    public Guid? TransactionId { get; init; }

    /// <summary>The error code of one of the game's own services.</summary>
    [Forgiving]
    public string? CustomErrorCode { get; init; }

    /// <summary>The code that is set; 0 when there is none.</summary>
    public long Code => uint.TryParse(CustomErrorCode, NumberStyles.None, CultureInfo.InvariantCulture, out uint custom) ? custom : ErrorCode;

    /// <summary>Whether the gateway has refused the request, and not one of the game's own services.</summary>
    public bool IsFromGateway => CustomErrorCode is null && ErrorCode != 0;
}
