using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.BackOffice.Inbox;

/// <summary>What a player has done with a message.</summary>
[UnknownAs(Unread)]
public enum MessageStatus
{
    Unread = 0,
    Read = 1,
    Archive = 2,
}

/// <summary>Identifies a message. The campaign is needed, because messages of different campaigns may have the same id.</summary>
public record MessageId
{
    public string Id { get; init; } = "";

    public string CampaignId { get; init; } = "";

    /// <summary>The plain ids of messages whose records have more members.</summary>
    public static MessageId[] Of(IEnumerable<MessageId> messages) => [.. messages.Select(static one => new MessageId { Id = one.Id, CampaignId = one.CampaignId })];
}

/// <summary>The members that all messages have.</summary>
public abstract record MessageBase : MessageId
{
    public string Version { get; init; } = "";

    public string GroupId { get; init; } = "";

    public string Type { get; init; } = "";

    public IReadOnlyList<string> Flags { get; init; } = [];

    public bool Warning { get; init; }

    public DateTime DeliveryDateTime { get; init; }

    public DateTime? ExpirationDateTime { get; init; }
}

/// <summary>A message for a player, without its content.</summary>
public record Message : MessageBase
{
    public string Language { get; init; } = "";

    public MessageStatus Status { get; init; }
}

/// <summary>A message with its content, which may have any members.</summary>
[JsonConverter(typeof(MessageExtendedConverter))]
public sealed record MessageExtended : Message
{
    public MessageExtended()
    {
    }

    /// <summary>A message and its content.</summary>
    public MessageExtended(Message message, JsonObject additionalData) : base(message) => AdditionalData = additionalData;

    /// <summary>The content. In JSON its members stand beside the others.</summary>
    public JsonObject AdditionalData { get; init; } = [];

    /// <summary>The message as a more specific type. Members that don't fit are left out.</summary>
    public TMessage As<TMessage>() where TMessage : Message => this.Clone<TMessage>(ignoreError: true);
}

/// <summary>Reads the members that all messages have, and puts all others into the content.</summary>
internal sealed class MessageExtendedConverter : JsonConverter<MessageExtended>
{
    public override MessageExtended Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        JsonObject members = JsonSerializer.Deserialize<JsonObject>(ref reader, options) ?? throw new JsonException("Not a message.");
        Message message = members.Deserialize<Message>(options)!;
        foreach (JsonPropertyInfo declared in options.GetTypeInfo(typeof(Message)).Properties)
        {
            foreach (string name in members.Select(static member => member.Key).Where(name => name.Equals(declared.Name, StringComparison.OrdinalIgnoreCase)).ToArray())
                members.Remove(name);
        }
        return new MessageExtended(message, members);
    }

    public override void Write(Utf8JsonWriter writer, MessageExtended value, JsonSerializerOptions options)
    {
        JsonObject members = JsonSerializer.SerializeToNode<Message>(value, options)!.AsObject();
        foreach ((string name, JsonNode? member) in value.AdditionalData)
            members[name] = member?.DeepClone();
        members.WriteTo(writer, options);
    }
}

/// <summary>A message with a text, such as the league's welcome.</summary>
[BizOpsReferential("5d0c6ff0-6f0e-4b7e-9a53-3f1f8a6f2f10")]
public sealed record DemoInboxMessage : Message
{
    [Optional]
    public string Title { get; init; } = "";

    [Optional]
    public string Body { get; init; } = "";
}
