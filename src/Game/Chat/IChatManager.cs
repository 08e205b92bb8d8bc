using Zarn.Online;

namespace Zarn.Chat;

/// <summary>
/// The chat of the player's club, on the main thread. What the player writes, deletes or chooses is shown at once and reaches the club when
/// there is a connection, once and in its order. With another club, or none, all of it begins anew.
/// </summary>
public interface IChatManager : IOnlineManager
{
    /// <summary>Raised after each change of <see cref="History"/>, before the next one.</summary>
    event Action<ChatChange>? OnChatHistoryChanged;

    /// <summary>Raised when somebody else has just said something and the player sees it: in the chat itself or in the banner.</summary>
    event Action<ChatData>? OnNewMessage;

    ILive<ChatConnectionState> State { get; }

    /// <summary>Whether the newest lines are known. With an empty history, nobody has said anything then.</summary>
    ILive<bool> IsHistoryLoaded { get; }

    /// <summary>How many messages have come since the player has last looked.</summary>
    ILive<int> UnreadMessages { get; }

    /// <summary>What was said, the oldest first, as far back as it was asked for. Always the same list, which changes.</summary>
    IReadOnlyList<ChatData> History { get; }

    /// <summary>Whether there is more above the history.</summary>
    bool HasOlderMessages { get; }

    /// <summary>Real time, by which the chat's times count.</summary>
    DateTime UtcNow { get; }

    /// <summary>What the player has typed and not sent yet.</summary>
    string Draft { get; set; }

    /// <summary>Whether new messages are shown in a banner while the chat is closed, and so are read.</summary>
    bool NotificationsActive { get; set; }

    /// <summary>Where a line stands in the history now, whatever has come above it since; -1 when it is gone.</summary>
    int Find(ChatData line);

    /// <summary>The chat is on the screen: what comes is read.</summary>
    /// <param name="firstInView">Tells which line of the history is the first that one sees.</param>
    /// <param name="followedEvent">The event that the player follows meanwhile, if any.</param>
    void OpenChatWindow(Func<int> firstInView, Guid? followedEvent = null);

    void CloseChatWindow();

    /// <summary>Asks for what was said before the history. False when nothing has come, and it is worth asking again later.</summary>
    Task<bool> LoadOlderMessages();

    /// <summary>Says something to the club. Blanks around it are left out, and nothing but blanks isn't said.</summary>
    void SendMessage(string text);

    /// <summary>Takes back a message of the player's, for everybody.</summary>
    void DeleteMessage(ChatData message);

    /// <summary>Chooses a face for a message in place of the one before, or takes it back.</summary>
    void ToggleReaction(ChatData message, ChatReactionID reaction);

    /// <summary>Hides what a member says, on this device.</summary>
    void MutePlayer(Guid profileId);

    void UnmutePlayer(Guid profileId);
}
