using Zarn.Accounts;

namespace Zarn.Chat;

/// <summary>A line of the club's chat as it is shown. It never changes: after a change the history returns a new one.</summary>
public sealed record ChatData
{
    public DataType Type { get; init; } = DataType.None;

    /// <summary>Its number in the chat; null until the league has given it one.</summary>
    public long? MessageId { get; init; }

    /// <summary>The id that the author's game gave the message before it was sent; null for lines without an author.</summary>
    public Guid? Key { get; init; }

    /// <summary>The text as it was typed; empty for everything but messages.</summary>
    public string Body { get; init; } = "";

    /// <summary>When it was said, in real time; null until the league has confirmed it.</summary>
    public DateTime? Time { get; init; }

    /// <summary>The author, or the member whom the line is about. The name is empty until it is known.</summary>
    public ProfileData Member { get; init; } = new();

    /// <summary>Whether the player has written it.</summary>
    public bool Owner { get; init; }

    /// <summary>How far an own message has come.</summary>
    public DeliveryStateType DeliveryState { get; init; }

    /// <summary>Whether an own message wasn't sent because the player may not write at the moment.</summary>
    public bool IsForbidden { get; init; }

    /// <summary>Whether the player has muted its author.</summary>
    public bool Muted { get; init; }

    /// <summary>Whether the same author has written the line above, shortly before. It is shown without name and face then.</summary>
    public bool Followup { get; init; }

    /// <summary>The reactions to it, each face once, in the order in which they came.</summary>
    public IReadOnlyList<ChatReactionData> Reactions { get; init; } = [];

    /// <summary>The other members whose last read line is this one.</summary>
    public IReadOnlyList<ProfileData> MessageReadUsers { get; init; } = [];
}

/// <summary>A reaction below a message, with all who chose it.</summary>
/// <param name="ReactionId">The face.</param>
/// <param name="Users">Who has chosen it; never empty.</param>
/// <param name="IncludesCurrentPlayer">Whether the player has chosen it.</param>
public sealed record ChatReactionData(ChatReactionID ReactionId, IReadOnlyList<ProfileData> Users, bool IncludesCurrentPlayer);

/// <summary>How far an own message has come.</summary>
public enum DeliveryStateType
{
    /// <summary>The line isn't an own message.</summary>
    None = 0,

    /// <summary>The league hasn't confirmed it yet.</summary>
    Sending = 1,

    /// <summary>The newest own message that has arrived.</summary>
    Delivered = 2,

    /// <summary>It has waited for the connection for long, or was refused.</summary>
    FailedToDeliver = 3,

    /// <summary>It has arrived, and so has a newer own message.</summary>
    Complete = 10,
}
