namespace Zarn.Chat;

/// <summary>How the club's chat can be reached.</summary>
public enum ChatConnectionState
{
    /// <summary>It isn't open yet, or was lost and comes back by itself.</summary>
    Connecting = 0,
    Open = 1,

    /// <summary>Nobody needs it now, or there is no club.</summary>
    Closed = 3,

    /// <summary>The player may not read along, or nobody may: the chat is switched off.</summary>
    Refused = 4,
}
