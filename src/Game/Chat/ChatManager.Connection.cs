using System.Text.Json;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Sockets;

namespace Zarn.Chat;

// The connection: when there is one, what goes out on it and what comes in.
internal sealed partial class ChatManager
{
    /// <summary>With more than so many unread messages nobody needs to hear of the next one before they look.</summary>
    private const int MostUnread = 10;

    private static readonly TimeSpan _longestDelivery = TimeSpan.FromSeconds(30);

    /// <summary>What the present connection has been told already.</summary>
    private readonly HashSet<Guid> _sent = [];

    /// <summary>What any connection has been told, so that the league may have done it.</summary>
    private readonly HashSet<Guid> _everSent = [];
    private ChatConnection? _connection;
    private LeagueSocket? _socket;
    private bool _isRefused;

    /// <summary>Whether a connection is of use now.</summary>
    private bool IsNeeded => _clan is not null && !_isRefused
        && (_history.Deeds.Count > 0 || (Presence.IsRunning && (IsWatched || _unread.Value <= MostUnread)));

    /// <summary>Opens or ends the connection and the report, whichever is due. Called after everything that could make a difference.</summary>
    private void Tend()
    {
        bool isNeeded = IsNeeded;
        // What comes back may be another network, on which the old connection would hang without a word.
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

    /// <summary>Whoever looks or writes doesn't wait for the next try. A connection that is open gets no shorter pause for when it breaks.</summary>
    private void Hurry()
    {
        if (_socket is null)
            _connection?.Hurry();
    }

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
        // The league may have had an own message for so long that it lies far up by now.
        _history.Forget(oldest);
        Meet([said.MemberId]);
        ReadMissing();
        SendDeeds();
        if (isNew && IsWatched && !_online.IsSelf(said.MemberId))
            Guard.Raise(OnNewMessage, _history[_history.Find(message.Id)]);
        if (IsOpen || (NotificationsActive && hasRead))
            SeeAll();
        else
            CountUnread();
    }

    /// <summary>Tells the league what it hasn't confirmed yet, each thing once on every connection, in order.</summary>
    private void SendDeeds()
    {
        Tend();
        if (_socket is not { } socket)
            return;
        foreach (ChatDeed deed in _history.Deeds)
        {
            // What was done to a message that has no number yet follows when it has one.
            if ((deed.Type != DataType.Message && deed.MessageId == 0) || !_sent.Add(deed.Key))
                continue;
            _everSent.Add(deed.Key);
            socket.Send(SendData.Of(deed).ToBytes());
        }
    }

    private bool IsUnheard(ChatDeed deed) => !_everSent.Contains(deed.Key);
}
