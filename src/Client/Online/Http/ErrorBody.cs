using System.Globalization;

namespace Zarn.Online.Http;

/// <summary>What a refusal says of itself. The gateway gives a number, the game's own services give theirs as text.</summary>
public sealed record ErrorBody
{
    public string Message { get; init; } = "";

    /// <summary>The gateway's code.</summary>
    public int ErrorCode { get; init; }

    /// <summary>The code of one of the game's own services.</summary>
    public string? CustomErrorCode { get; init; }

    /// <summary>Whichever code there is, else 0.</summary>
    public long Code => uint.TryParse(CustomErrorCode, NumberStyles.None, CultureInfo.InvariantCulture, out uint custom) ? custom : ErrorCode;

    /// <summary>Whether the gateway refused, and not one of the game's own services.</summary>
    public bool IsFromGateway => CustomErrorCode is null && ErrorCode != 0;
}
