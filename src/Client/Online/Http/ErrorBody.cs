using System.Globalization;

namespace Zarn.Online.Http;

/// <summary>The body of a refusal. The gateway sends its code as a number, the game's own services as text.</summary>
public sealed record ErrorBody
{
    public string Message { get; init; } = "";

    /// <summary>The gateway's error code.</summary>
    public int ErrorCode { get; init; }

    /// <summary>The error code of one of the game's own services.</summary>
    public string? CustomErrorCode { get; init; }

    /// <summary>The code that is set; 0 when there is none.</summary>
    public long Code => uint.TryParse(CustomErrorCode, NumberStyles.None, CultureInfo.InvariantCulture, out uint custom) ? custom : ErrorCode;

    /// <summary>Whether the gateway has refused the request, and not one of the game's own services.</summary>
    public bool IsFromGateway => CustomErrorCode is null && ErrorCode != 0;
}
