namespace Zarn.Chat;

/// <summary>What a line of the chat or a message on the connection is. The numbers are those of the wire.</summary>
public enum DataType
{
    None = -1,
    Heartbeat = 0,
    Message = 1,

    /// <summary>The state of the chat; the league's first message on every connection.</summary>
    Init = 2,

    /// <summary>The league refuses an action.</summary>
    Error = 3,
    Critical = 4,
    Shutdown = 5,

    /// <summary>Somebody is writing. The chat doesn't show that.</summary>
    Typing = 6,
    MessageDeleted = 8,
    MemberLeft = 9,
    MemberKicked = 10,
    MemberJoined = 11,
    MessageSeen = 12,
    React = 13,

    /// <summary>The state of the chat as older servers tell it, before <see cref="Init"/>. It is left out.</summary>
    InitDeprecated = 14,

    /// <summary>The unread marker below the last line that was read. It exists only on the screen.</summary>
    UnreadMessage = 999,
}
