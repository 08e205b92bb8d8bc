using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Zarn.Online.Json;

namespace Zarn.DevTools.Toolbox.BackOffice.Inbox;

/// <summary>How far a player has come with a message.</summary>
public enum MessageStatus
{
    Unread = 0,
    Read = 1,
    Archive = 2,
}

/// <summary>Which message it is: those of several campaigns may share an id.</summary>
public record MessageId
{
    public string Id { get; init; } = "";

    public string CampaignId { get; init; } = "";
}

/// <summary>What the back office says of every message.</summary>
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

/// <summary>A message as one player has it, without its content.</summary>
public record Message : MessageBase
{
    public string Language { get; init; } = "";

    public MessageStatus Status { get; init; }
}

/// <summary>A message with whatever its writers have put into it.</summary>
public sealed record MessageExtended : Message
{
    [JsonExtensionData]
    public JsonObject? AdditionalData { get; init; }

    /// <summary>The same message as one of a certain kind. What that doesn't understand it goes without.</summary>
    public TMessage As<TMessage>() where TMessage : Message
    {
        JsonObject members = JsonSerializer.SerializeToNode(this with { AdditionalData = null }, JsonHelper.Options)!.AsObject();
        foreach ((string name, JsonNode? value) in AdditionalData ?? [])
            members[name] = value?.DeepClone();
        return members.Clone<TMessage>(ignoreError: true);
    }
}

/// <summary>A message with a text, such as the league's welcome.</summary>
public sealed record DemoInboxMessage : Message
{
    public string Title { get; init; } = "";

    public string Body { get; init; } = "";
}
