using Zarn.Accounts;

namespace Zarn.Chat;

/// <summary>A line of the club's chat with all that is shown of it. It never changes: the history has another one in its place then.</summary>
public sealed record ChatData
{
    public DataType Type { get; init; } = DataType.None;

    /// <summary>Its number in the chat; absent as long as the league hasn't told one.</summary>
    public long? MessageId { get; init; }

    /// <summary>What its author's game knows it by, from the first moment on; absent where there is no author.</summary>
    public Guid? Key { get; init; }

    /// <summary>The text as it was typed; empty for everything but messages.</summary>
    public string Body { get; init; } = "";

    /// <summary>When it was said, in real time; absent as long as the league hasn't told.</summary>
    public DateTime? Time { get; init; }

    /// <summary>Who has written it, or whom it is about. Without a name when nobody knows it, or not yet.</summary>
    public ProfileData Member { get; init; } = new();

    /// <summary>Whether the player has written it.</summary>
    public bool Owner { get; init; }

    /// <summary>How far an own message has come.</summary>
    public DeliveryStateType DeliveryState { get; init; }

    /// <summary>Whether an own message wasn't sent because the player may not write at the moment.</summary>
    public bool IsForbidden { get; init; }

    /// <summary>Whether the player doesn't want to read its author.</summary>
    public bool Muted { get; init; }

    /// <summary>Whether it goes on with what its author has said right before.</summary>
    public bool Followup { get; init; }

    /// <summary>Each face that was chosen, in the order in which they came.</summary>
    public IReadOnlyList<ChatReactionData> Reactions { get; init; } = [];

    /// <summary>The others who have read up to here and no further.</summary>
    public IReadOnlyList<ProfileData> MessageReadUsers { get; init; } = [];
}

/// <summary>A face below a message.</summary>
/// <param name="ReactionId">The face.</param>
/// <param name="Users">Who has chosen it; never nobody.</param>
/// <param name="IncludesCurrentPlayer">Whether the player has.</param>
public sealed record ChatReactionData(ChatReactionID ReactionId, IReadOnlyList<ProfileData> Users, bool IncludesCurrentPlayer);

/// <summary>How far an own message has come.</summary>
public enum DeliveryStateType
{
    /// <summary>It is none.</summary>
    None = 0,

    /// <summary>The league hasn't confirmed it yet.</summary>
    Sending = 1,

    /// <summary>The newest that has arrived.</summary>
    Delivered = 2,

    /// <summary>It waits for the connection for long, or was refused.</summary>
    FailedToDeliver = 3,

    /// <summary>It has arrived, and a newer one too.</summary>
    Complete = 10,
}
