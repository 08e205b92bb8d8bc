using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.Chat;

/// <summary>A message of the game to the chat server.</summary>
internal sealed record SendData(DataType Type)
{
    private static readonly JsonSerializerOptions _json = new(JsonHelper.Options) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    public Guid? Key { get; init; }

    public object? Payload { get; init; }

    public static SendData Of(ChatDeed deed) => new(deed.Type)
    {
        Key = deed.Key,
        Payload = deed.Type switch
        {
            DataType.Message => new { deed.Message },
            DataType.MessageDeleted => new { deed.MessageId },
            _ => new { deed.MessageId, deed.Reaction },
        },
    };

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, _json);
}

/// <summary>A message of the chat server to the game. The type tells what the payload is.</summary>
internal sealed record ReceiveData
{
    public DataType Type { get; init; } = DataType.None;

    /// <summary>Real Unix milliseconds.</summary>
    public long Timestamp { get; init; }

    /// <summary>The member who has done it.</summary>
    public Guid MemberId { get; init; }

    public JsonElement Payload { get; init; }

    /// <summary>The id that the author's game gave it, also in a refusal.</summary>
    public Guid? Key { get; init; }

    /// <summary>Reads a frame; null when it is unreadable.</summary>
    public static ReceiveData? Read(ReadOnlySpan<byte> frame)
    {
        try
        {
            return JsonSerializer.Deserialize<ReceiveData>(frame, JsonHelper.Options);
        }
        catch (JsonException unreadable)
        {
            Logger.WarningAll(LogCategory.Chat, "Skipped an unreadable frame of the chat: {0}", unreadable.Message);
            return null;
        }
    }

    /// <exception cref="JsonException">The payload is something else.</exception>
    public T GetPayload<T>() where T : new() => Payload.ValueKind == JsonValueKind.Undefined ? new T() : Payload.Deserialize<T>(JsonHelper.Options) ?? new T();
}

/// <summary>The state of the chat when a connection opens.</summary>
internal sealed record InitDataPayload
{
    /// <summary>The number of the newest line.</summary>
    public long MessagesCount { get; init; }

    /// <summary>The last line that each member has seen.</summary>
    public Dictionary<Guid, long> MessageViewData { get; init; } = [];
}

/// <summary>A new message, or the one that was deleted or reacted to.</summary>
internal sealed record MessagePayload
{
    public long Id { get; init; }

    public long MessageId { get; init; }

    public string Message { get; init; } = "";

    /// <summary>What the message is. A new one is always a <see cref="DataType.Message"/>, so nobody has to ask.</summary>
    public DataType Type { get; init; } = DataType.None;
}
