namespace Zarn.Chat;

/// <summary>How the club's chat can be reached.</summary>
public enum ChatConnectionState
{
    /// <summary>It isn't open yet, or was lost and is being opened again.</summary>
    Connecting = 0,
    Open = 1,

    /// <summary>It is hanging up. The game leaves a connection at once and never waits in this state; a chat that says goodbye first would.</summary>
    Closing = 2,

    /// <summary>No connection is needed now, or the player has no club.</summary>
    Closed = 3,

    /// <summary>The player may not read along, or nobody may: the chat is switched off.</summary>
    Refused = 4,
}
