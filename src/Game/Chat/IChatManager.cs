using Zarn.Online;

namespace Zarn.Chat;

/// <summary>
/// The chat of the player's club; use it on the main thread. What the player writes, deletes or chooses is shown at once and reaches the club
/// when there is a connection, exactly once and in order. When the player changes clubs, everything is emptied.
/// </summary>
public interface IChatManager : IOnlineManager
{
    /// <summary>Raised after each change of <see cref="History"/>, before the next one.</summary>
    event Action<ChatChange>? OnChatHistoryChanged;

    /// <summary>Raised for each new message of another member that the player sees: in the chat itself or in the banner.</summary>
    event Action<ChatData>? OnNewMessage;

    ILive<ChatConnectionState> State { get; }

    /// <summary>Whether the newest lines were loaded. If the history is empty then, nothing was ever said.</summary>
    ILive<bool> IsHistoryLoaded { get; }

    /// <summary>How many messages have come since the player last looked.</summary>
    ILive<int> UnreadMessages { get; }

    /// <summary>The lines loaded so far, the oldest first. Always the same list, which changes.</summary>
    IReadOnlyList<ChatData> History { get; }

    /// <summary>Whether there are older lines that aren't loaded yet.</summary>
    bool HasOlderMessages { get; }

    /// <summary>The real time, for the ages of messages.</summary>
    DateTime UtcNow { get; }

    /// <summary>What the player has typed and not sent yet.</summary>
    string Draft { get; set; }

    /// <summary>Whether new messages show in a banner while the chat is closed. They count as read then.</summary>
    bool NotificationsActive { get; set; }

    /// <summary>The present index of a line in the history, -1 when it is gone.</summary>
    int Find(ChatData line);

    /// <summary>The chat is on the screen: from now on new messages count as read.</summary>
    /// <param name="firstInView">Returns the index of the first visible line.</param>
    /// <param name="followedEvent">The event that the player is watching meanwhile, if any.</param>
    void OpenChatWindow(Func<int> firstInView, Guid? followedEvent = null);

    void CloseChatWindow();

    /// <summary>Loads a page of older lines. False when none came; then it is worth trying again later.</summary>
    Task<bool> LoadOlderMessages();

    /// <summary>Sends a message to the club, without spaces at its ends. An empty one isn't sent.</summary>
    void SendMessage(string text);

    /// <summary>Deletes a message of the player for all members.</summary>
    void DeleteMessage(ChatData message);

    /// <summary>Chooses a face for a message in place of the previous one, or removes it.</summary>
    void ToggleReaction(ChatData message, ChatReactionID reaction);

    /// <summary>Hides a member's messages on this device.</summary>
    void MutePlayer(Guid profileId);

    void UnmutePlayer(Guid profileId);
}
