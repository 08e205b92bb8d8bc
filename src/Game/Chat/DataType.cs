namespace Zarn.Chat;

/// <summary>What a line of the chat is, and what is said on the way to it, with the numbers of the wire.</summary>
public enum DataType
{
    None = -1,
    Heartbeat = 0,
    Message = 1,

    /// <summary>How far the chat has come; the league's first word on every connection.</summary>
    Init = 2,

    /// <summary>The league doesn't take something.</summary>
    Error = 3,
    Critical = 4,
    Shutdown = 5,
    MessageDeleted = 8,
    MemberLeft = 9,
    MemberKicked = 10,
    MemberJoined = 11,
    MessageSeen = 12,
    React = 13,

    /// <summary>The line below what the player had read. It is on the screen alone.</summary>
    UnreadMessage = 999,
}
