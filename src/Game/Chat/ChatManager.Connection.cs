using System.Text.Json;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Sockets;

namespace Zarn.Chat;

// When there is a connection, what is sent on it and what is received.
internal sealed partial class ChatManager
{
    /// <summary>With more unread messages than this, the chat stays disconnected until the player opens it.</summary>
    private const int MostUnread = 10;

    private static readonly TimeSpan _longestDelivery = TimeSpan.FromSeconds(30);

    /// <summary>The actions that were sent on the present connection.</summary>
    private readonly HashSet<Guid> _sent = [];

    /// <summary>The actions that were sent on any connection, so that the league may have carried them out.</summary>
    private readonly HashSet<Guid> _everSent = [];
    private ChatConnection? _connection;
    private LeagueSocket? _socket;
    private bool _isRefused;

    /// <summary>Whether there is something to send, or the player would notice new messages.</summary>
    private bool IsNeeded => _clan is not null && !_isRefused
        && (_history.Deeds.Count > 0 || (Presence.IsRunning && (IsWatched || _unread.Value <= MostUnread)));

    /// <summary>
    /// Opens or closes the connection, and begins or ends the report on how the chat is used. Called after each change that matters to them.
    /// </summary>
    private void Tend()
    {
        bool isNeeded = IsNeeded;
        // The network that comes back may be another one, on which the old connection would hang silently.
        if (!isNeeded || _online.Connection.IsLost)
            Disconnect();
        else if (_connection is null)
            Connect(_clan!.Value);
        bool isSwitchedOff = _clan is null && _ownClan is not null;
        Show(_isRefused || isSwitchedOff ? ChatConnectionState.Refused : !isNeeded ? ChatConnectionState.Closed : _socket is null ? ChatConnectionState.Connecting : ChatConnectionState.Open);
        if (_clan is { } clan && IsWatched)
            _use.Begin(clan, _followedEvent);
        else
            _use.End();
    }

    private void Show(ChatConnectionState state)
    {
        if (_state.Value != state)
            _state.Value = state;
    }

    private void Connect(Guid clan)
    {
        _connection = new ChatConnection(_online, clan) { Heard = Hear, Lost = Lose };
        _connection.Begin();
    }

    /// <summary>
    /// Tries to connect at once, because the player has opened the chat or written something. An open connection keeps its pauses as they
    /// are.
    /// </summary>
    private void Hurry()
    {
        if (_socket is null)
            _connection?.Hurry();
    }

    /// <summary>Delays the next heartbeat. For tools that want to see how the league takes silence.</summary>
    internal void ResetHeartbeat() => _socket?.ResetHeartbeat();

    private void Disconnect()
    {
        _connection?.End();
        _connection = null;
        LeaveSocket();
    }

    private void LeaveSocket()
    {
        _socket = null;
        _sent.Clear();
        StopReading();
    }

    private void Lose(bool isForbidden)
    {
        LeaveSocket();
        _isRefused = isForbidden;
        Tend();
    }

    private void OnSanctionRefreshed()
    {
        _isRefused = false;
        Tend();
    }

    private void OnPlatformStateChanged(PlatformState state) => Tend();

    private void Hear(LeagueSocket socket, ReceiveData said)
    {
        try
        {
            if (said.Type == DataType.Init)
                Begin(socket, said.GetPayload<InitDataPayload>());
            else
                Take(said);
        }
        catch (JsonException unreadable)
        {
            Logger.WarningAll(LogCategory.Chat, "Skipped an unreadable frame of the chat: {0}", unreadable.Message);
        }
    }

    private void Begin(LeagueSocket socket, InitDataPayload state)
    {
        _socket = socket;
        foreach ((Guid member, long id) in state.MessageViewData)
            See(member, id);
        _met.Clear();
        Meet(state.MessageViewData.Keys);
        SendDeeds();
        TellSeen();
        CatchUp(state.MessagesCount);
    }

    private void Take(ReceiveData said)
    {
        switch (said.Type)
        {
            case DataType.Message:
                TakeMessage(said);
                break;
            case DataType.MessageDeleted or DataType.React:
                if (said.Key is { } done && _online.IsSelf(said.MemberId))
                    _history.Confirm(done);
                Reread(said.GetPayload<MessagePayload>().MessageId);
                break;
            case DataType.MessageSeen when said.Payload.ValueKind == JsonValueKind.Number && said.Payload.TryGetInt64(out long id):
                See(said.MemberId, id);
                break;
            case DataType.Error or DataType.Critical or DataType.Shutdown:
                Logger.ErrorAll(LogCategory.Chat, "Chat client received server error with type {0} and reason {1}", said.Type, said.Payload);
                if (said.Key is { } refused)
                    _history.Refuse(refused, isForbidden: _sanctions.Takes(EPrivilege.ContributeTextChat));
                break;
        }
        Tend();
    }

    private void TakeMessage(ReceiveData said)
    {
        MessagePayload message = said.GetPayload<MessagePayload>();
        if (message.Id <= 0)
            return;
        long oldest = _history.Oldest;
        bool isNew = message.Id > _history.Newest, hasRead = _unread.Value == 0;
        _history.Put(new ChatLine
        {
            Type = DataType.Message,
            Id = message.Id,
            Timestamp = said.Timestamp,
            MemberId = said.MemberId,
            Message = message.Message,
            Revision = 1,
            Key = said.Key,
        });
        // An own message that arrived long ago may stand above the oldest loaded line, which would leave a gap.
        _history.Forget(oldest);
        Meet([said.MemberId]);
        ReadMissing();
        SendDeeds();
        // Over the winner of a game or over new cards there is no banner.
        bool isSeen = IsOpen || (NotificationsActive && Pages.Allow > Disturbance.None);
        if (isNew && isSeen && !_online.IsSelf(said.MemberId))
            Guard.Raise(OnNewMessage, _history[_history.Find(message.Id)]);
        if (IsOpen || (isSeen && hasRead))
            SeeAll();
        else
            CountUnread();
    }

    /// <summary>Sends the player's unconfirmed actions in their order, each once per connection.</summary>
    private void SendDeeds()
    {
        Tend();
        if (_socket is not { } socket)
            return;
        foreach (ChatDeed deed in _history.Deeds)
        {
            // A deletion waits until the message that it is about has a number.
            if ((deed.Type != DataType.Message && deed.MessageId == 0) || !_sent.Add(deed.Key))
                continue;
            _everSent.Add(deed.Key);
            socket.Send(SendData.Of(deed).ToBytes());
        }
    }

    private bool IsUnheard(ChatDeed deed) => !_everSent.Contains(deed.Key);
}
