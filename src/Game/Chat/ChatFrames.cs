using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.Chat;

/// <summary>What we say in the chat.</summary>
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

/// <summary>What the league says in the chat. What the payload is depends on the type.</summary>
internal sealed record ReceiveData
{
    public DataType Type { get; init; } = DataType.None;

    /// <summary>Real Unix milliseconds.</summary>
    public long Timestamp { get; init; }

    /// <summary>Who has done it.</summary>
    public Guid MemberId { get; init; }

    public JsonElement Payload { get; init; }

    /// <summary>What its author has given it, also in a refusal.</summary>
    public Guid? Key { get; init; }

    /// <summary>Reads a frame; one that makes no sense is skipped.</summary>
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

    /// <exception cref="JsonException">It is something else.</exception>
    public T GetPayload<T>() where T : new() => Payload.ValueKind == JsonValueKind.Undefined ? new T() : Payload.Deserialize<T>(JsonHelper.Options) ?? new T();
}

/// <summary>How far the chat has come when a connection opens.</summary>
internal sealed record InitDataPayload
{
    /// <summary>The number of the newest line.</summary>
    public long MessagesCount { get; init; }

    /// <summary>The last line that each member has seen.</summary>
    public Dictionary<Guid, long> MessageViewData { get; init; } = [];
}

/// <summary>A message, or the message that something has happened to.</summary>
internal sealed record MessagePayload
{
    public long Id { get; init; }

    public long MessageId { get; init; }

    public string Message { get; init; } = "";
}
