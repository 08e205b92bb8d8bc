using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.SportsData.Live;

/// <summary>A message of the game to the live channel.</summary>
internal sealed record ClientFrame(string Op)
{
    public static readonly ClientFrame Ping = new("ping");
    public static readonly ClientFrame Pause = new("pause");
    public static readonly ClientFrame Resume = new("resume");

    private static readonly JsonSerializerOptions _json = new(JsonSerializerDefaults.Web) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    public string? Token { get; init; }
    public IReadOnlyCollection<string>? Subjects { get; init; }

    /// <summary>The number of the last message of each subject, so that the league sends the missed ones.</summary>
    public IReadOnlyDictionary<string, long>? After { get; init; }

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, _json);
}

/// <summary>A message of the live channel to the game. Which members are set depends on <see cref="Op"/>.</summary>
internal sealed record LeagueFrame
{
    public string Op { get; init; } = "";
    public string Subject { get; init; } = "";
    public LiveMessageType MessageType { get; init; }

    /// <summary>The number of the message within its subject.</summary>
    public long Seq { get; init; }

    /// <summary>Milliseconds since 1970 on the league's real clock.</summary>
    public long SentAt { get; init; }
    public string Content { get; init; } = "";
    public string Type { get; init; } = "";
    public string Info { get; init; } = "";

    /// <summary>Reads a frame; null when it is unreadable.</summary>
    public static LeagueFrame? Read(ReadOnlySpan<byte> text)
    {
        try
        {
            return JsonSerializer.Deserialize<LeagueFrame>(text, JsonSerializerOptions.Web);
        }
        catch (JsonException unreadable)
        {
            Logger.WarningAll(LogCategory.LiveData, "Skipped an unreadable message of the live channel: {0}", unreadable.Message);
            return null;
        }
    }
}
