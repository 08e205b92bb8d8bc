using Zarn.Accounts;
using Zarn.Clans;

namespace Zarn.Chat;

/// <summary>A club's chat without a league: it keeps the player's messages in memory, and tests and pictures decide what the others say.</summary>
internal sealed class ChatExample : IChatManager
{
    private const int Page = 50;

    private static readonly DateTime _now = new(2026, 9, 13, 18, 2, 0, DateTimeKind.Utc);

    private readonly ChatHistory _history = new(static () => Player);
    private readonly Live<ChatConnectionState> _state = new(ChatConnectionState.Open);
    private readonly Live<bool> _isHistoryLoaded = new(true);
    private readonly Live<int> _unread = new(0);
    private readonly List<ChatLine> _older = [];
    private bool _isOpen;
    private long _lastRead;

    public ChatExample()
    {
        _history.Changed += change => OnChatHistoryChanged?.Invoke(change);
        _history.Introduce(ClanTown.Managers.SkipLast(1).ToDictionary(static manager => manager.ProfileId));
    }

    public event Action<ChatChange>? OnChatHistoryChanged;

    public event Action<ChatData>? OnNewMessage;

    /// <summary>The player: the first of the town's managers.</summary>
    public static Guid Player => ClanTown.Managers[0].ProfileId;

    public ILive<ChatConnectionState> State => _state;

    public ILive<bool> IsHistoryLoaded => _isHistoryLoaded;

    public ILive<int> UnreadMessages => _unread;

    public IReadOnlyList<ChatData> History => _history;

    public bool HasOlderMessages => _older.Count > 0;

    public DateTime UtcNow { get; set; } = _now;

    public string Draft { get; set; } = "";

    public bool NotificationsActive { get; set; }

    /// <summary>Whether loading older messages succeeds.</summary>
    public bool Answers { get; set; } = true;

    /// <summary>How long loading older messages takes.</summary>
    public TimeSpan AnswersAfter { get; set; }

    /// <summary>A member says something.</summary>
    /// <param name="member">The member's number in the town.</param>
    /// <param name="text">What he says.</param>
    /// <param name="ago">How long ago.</param>
    public long Say(int member, string text, TimeSpan ago = default) => Tell(new ChatLine { Type = DataType.Message, Message = text }, member, ago);

    /// <summary>Adds a line about a member, such as that he came, left or was removed.</summary>
    public long Tell(DataType type, int member, TimeSpan ago = default) => Tell(new ChatLine { Type = type }, member, ago);

    /// <summary>Adds a long history above the present lines, which is loaded page by page.</summary>
    public void Remember(int count, Func<int, string> text)
    {
        // Call this before any message: these lines take the numbers from 1 on.
        for (int i = 0; i < count; i++)
            _older.Add(Line(new ChatLine { Type = DataType.Message, Message = text(i) }, i / 3 % 6, (count - i) * TimeSpan.FromMinutes(7)) with { Id = i + 1 });
        Background.Observe(LoadOlderMessages());
        _lastRead = _history.Newest;
    }

    /// <summary>A member reacts to a message; a new face replaces the old one.</summary>
    public void React(int member, long message, int reaction) => Change(message, line => line with
    {
        Reactions = new Dictionary<Guid, int>(line.Reactions) { [ClanTown.Managers[member].ProfileId] = reaction },
    });

    /// <summary>A member takes back a message.</summary>
    public void Delete(long message) => Change(message, static line => line with { Type = DataType.MessageDeleted, Message = "" });

    /// <summary>A member has read up to a message.</summary>
    public void See(int member, long message) => _history.See(ClanTown.Managers[member].ProfileId, message);

    /// <summary>Loses the connection or restores it. Messages that have waited for it are delivered then.</summary>
    public void Connect(ChatConnectionState state)
    {
        _state.Value = state;
        if (state == ChatConnectionState.Open)
            Deliver();
    }

    /// <summary>Lets all unconfirmed messages look as if they had waited for long.</summary>
    public void Despair()
    {
        foreach (ChatDeed deed in _history.Deeds)
            _history.Despair(deed.Key);
    }

    /// <summary>Empties the history, as right after the start.</summary>
    public void Forget()
    {
        _history.Clear();
        _isHistoryLoaded.Value = false;
    }

    public int Find(ChatData line) => _history.Find(line);

    public void OpenChatWindow(Func<int> firstInView, Guid? followedEvent = null)
    {
        _isOpen = true;
        if (_unread.Value > 0)
            _history.Mark(_lastRead);
        Read();
    }

    public void CloseChatWindow()
    {
        _isOpen = false;
        _history.Unmark();
    }

    public Task<bool> LoadOlderMessages() => Answer(Answers);

    public void SendMessage(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return;
        _history.Say(text.Trim(), UtcNow);
        Deliver();
    }

    public void DeleteMessage(ChatData message)
    {
        _history.Delete(message, static _ => true);
        Deliver();
    }

    public void ToggleReaction(ChatData message, ChatReactionID reaction)
    {
        _history.React(message, reaction);
        Deliver();
    }

    public void MutePlayer(Guid profileId) => _history.Mute(_history.Muted.Append(profileId));

    public void UnmutePlayer(Guid profileId) => _history.Mute(_history.Muted.Where(muted => muted != profileId));

    private async Task<bool> Answer(bool answers)
    {
        if (AnswersAfter > TimeSpan.Zero)
            await Task.Delay(AnswersAfter, Time.Provider);
        ChatLine[] page = answers ? [.. _older.TakeLast(Page)] : [];
        _older.RemoveRange(_older.Count - page.Length, page.Length);
        _history.Put(page);
        return page.Length > 0;
    }

    private ChatLine Line(ChatLine line, int member, TimeSpan ago) => line with
    {
        Id = _history.Newest + 1,
        MemberId = ClanTown.Managers[member].ProfileId,
        Timestamp = new DateTimeOffset(UtcNow - ago).ToUnixTimeMilliseconds(),
    };

    private long Tell(ChatLine line, int member, TimeSpan ago)
    {
        line = Line(line, member, ago);
        _history.Put(line);
        if (line.Type == DataType.Message && member != 0 && (_isOpen || NotificationsActive))
            OnNewMessage?.Invoke(_history[_history.Find(line.Id)]);
        if (_isOpen || NotificationsActive || member == 0)
            Read();
        else
            _unread.Value = _history.CountAfter(_lastRead);
        return line.Id;
    }

    private void Change(long message, Func<ChatLine, ChatLine> change)
    {
        if (_history.LineOf(message) is { } line)
            _history.Put(change(line) with { Revision = line.Revision + 1 });
    }

    private void Read()
    {
        _lastRead = _history.Newest;
        _unread.Value = 0;
    }

    private void Deliver()
    {
        while (_state.Value == ChatConnectionState.Open && _history.Deeds is [var deed, ..])
        {
            if (deed.Type == DataType.Message)
                _history.Put(Line(new ChatLine { Type = DataType.Message, Message = deed.Message, Key = deed.Key }, 0, TimeSpan.Zero));
            else
                _history.Confirm(deed.Key);
        }
    }
}
