using System.Diagnostics.CodeAnalysis;

namespace Zarn.Chat.Screens;

/// <summary>
/// The scrolling list of the chat. While the player is at the foot it follows new messages; else it stays where they read. Older messages
/// are loaded before the player reaches the top.
/// </summary>
internal sealed class ChatScroll : RowList
{
    /// <summary>Within this distance of the foot the player counts as reading the newest messages.</summary>
    private const float Edge = 70;

    private const float TopSpace = 24, BottomSpace = 16, ButtonFromFoot = 16, StateHeight = 600;

    private readonly IChatManager _chat;
    private readonly ChatOptions _options;
    private readonly Dictionary<int, ChatData> _lines = [];
    private readonly Element _state = new() { Place = Place.Centre(Stage.UsualCanvas.X, StateHeight) };
    private readonly NewMessagesButton _newMessages;
    private bool _isAtFoot = true, _mayAskForOlder = true, _asksForOlder;

    [SetsRequiredMembers]
    public ChatScroll(IChatManager chat, ChatOptions options)
    {
        (_chat, _options) = (chat, options);
        KindOf = index => (int)KindOfLine(LineAt(index));
        Make = kind => (Kind)kind switch
        {
            Kind.Own => new ChatOwnerMessage(options),
            Kind.Other => new ChatOtherMessage(options),
            Kind.Unread => new UnreadMarker(),
            _ => new ChatSystemMessage(),
        };
        Fill = (view, index) => Setup((ChatMessageBase)view, LineAt(index));
        KeepsDrags = true;
        BottomPadding = BottomSpace;
        _newMessages = new NewMessagesButton { Place = Place.BottomCentre(ButtonFromFoot), Active = false, Press = ScrollDown };
        Children.Add(_state);
        Children.Add(_newMessages);
        options.Changed += ShowChosen;
        Follow(LocalizationDB.Language, _ => Refresh());
    }

    private enum Kind
    {
        Own,
        Other,
        System,
        Unread,
    }

    /// <summary>What is shown in place of the list while it is empty.</summary>
    public Element? State
    {
        set => _state.Children = value is null ? null : [value];
    }

    /// <summary>Shows the history, and follows its changes.</summary>
    /// <param name="followedEvent">The event that the player is watching meanwhile.</param>
    public void Open(Guid? followedEvent)
    {
        _chat.OpenChatWindow(() => RowsInView.First, followedEvent);
        Count = _chat.History.Count;
        _chat.OnChatHistoryChanged += Apply;
    }

    /// <summary>Stops following the history, so that nothing changes while the chat closes.</summary>
    public void Leave()
    {
        _chat.OnChatHistoryChanged -= Apply;
        Stop();
    }

    /// <summary>Scrolls to the newest message.</summary>
    public void ScrollDown()
    {
        _options.Hide();
        GoToFoot();
    }

    protected override void OnDestroyed()
    {
        Leave();
        _options.Changed -= ShowChosen;
        base.OnDestroyed();
    }

    protected override void OnMoved()
    {
        base.OnMoved();
        if (Height <= 0)
            return;
        (_isAtFoot, _mayAskForOlder) = (Range.Y - Offset.Y <= Edge, true);
        if (_isAtFoot)
            _newMessages.Active = false;
        _options.Hide();
    }

    protected override void OnResized()
    {
        bool wasAtFoot = _isAtFoot;
        base.OnResized();
        Settle(wasAtFoot);
    }

    protected override void OnFrame(bool isMoving)
    {
        base.OnFrame(isMoving);
        if (_mayAskForOlder && !_asksForOlder && _chat.HasOlderMessages && Offset.Y < Height)
            Forget(AskForOlder());
    }

    private static Kind KindOfLine(ChatData line) => line.Type switch
    {
        DataType.Message => line.Owner ? Kind.Own : Kind.Other,
        DataType.UnreadMessage => Kind.Unread,
        _ => Kind.System,
    };

    /// <summary>
    /// Keeps each line until the next change, because the list asks for every row in each frame, and the history builds it anew each time.
    /// </summary>
    private ChatData LineAt(int index)
    {
        if (!_lines.TryGetValue(index, out ChatData? line))
            _lines[index] = line = _chat.History[index];
        return line;
    }

    private void Setup(ChatMessageBase view, ChatData line)
    {
        view.Setup(line);
        view.Fade(_options.AreOpen && !_options.IsChosen(line), immediately: true);
    }

    private void Apply(ChatChange change)
    {
        _lines.Clear();
        bool wasAtFoot = _isAtFoot, isNewest = false;
        switch (change.Kind)
        {
            case ChatChangeKind.Added:
                isNewest = change.Index + change.Count == _chat.History.Count;
                Insert(change.Index, change.Count);
                break;
            case ChatChangeKind.Removed:
                Remove(change.Index, change.Count);
                break;
            default:
                Refresh(change.Index, change.Count);
                break;
        }
        // After sending a message the list scrolls down to it, wherever the player was reading.
        bool isOwn = isNewest && _chat.History[^1] is { Owner: true, MessageId: null };
        Settle(wasAtFoot || isOwn);
        if (isNewest && !_isAtFoot && !_chat.History[^1].Owner)
            _newMessages.Active = true;
    }

    /// <summary>
    /// Fills the space above a few messages, so that they stand at the foot. Then scrolls to the foot if asked, but not while options are open,
    /// because their message must not move.
    /// </summary>
    private void Settle(bool goesToFoot)
    {
        if (Height <= 0)
            return;
        TopPadding = Math.Max(TopSpace, Height - (ContentSize.Y - TopPadding));
        if (goesToFoot && !_options.AreOpen)
            GoToFoot();
    }

    private void GoToFoot()
    {
        SnapToBottom();
        _isAtFoot = true;
        _newMessages.Active = false;
    }

    private void ShowChosen()
    {
        (int first, int last) = RowsInView;
        for (int index = first; index <= last; index++)
            if (ViewOf(index) is ChatMessageBase view)
            {
                view.ShowChosen();
                view.Fade(_options.AreOpen && !_options.IsChosen(LineAt(index)));
            }
        // The list stops gliding, so that the options stay beside their message.
        if (_options.AreOpen)
            Stop();
        else
            Settle(_isAtFoot);
    }

    private async Task AskForOlder()
    {
        (_asksForOlder, _mayAskForOlder) = (true, false);
        try
        {
            // After a failure only the next scroll asks again, including one made while this was waiting.
            if (await _chat.LoadOlderMessages())
                _mayAskForOlder = true;
        }
        finally
        {
            _asksForOlder = false;
        }
    }
}
