/*
 * Decides which club's chat is active, and turns the player's actions into changes of the history.
 * Changes of the club, the feature switch or the online state end in FollowClan or Enter. Enter
 * empties the state of the former club before Tend looks at the connection again. An action
 * changes _history first, and SendDeeds follows, so the screen doesn't wait for the league. _clan,
 * _lastRead and _mark are shared with the loading of history, which must find them already
 * belonging to the same club.
 */
using Zarn.Accounts;
using Zarn.Clans;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Storage;

namespace Zarn.Chat;

/// <summary>
/// The chat with the player's club. The player's own actions are shown at once, and wait in a queue until the league has confirmed or refused
/// them; those of others are shown when the league sends them.
/// </summary>
internal sealed partial class ChatManager : IChatManager
{
    private const string MutedPlayersKey = "MutedPlayersKey";

    private readonly OnlineSDK _online;
    private readonly IFeatureSwitchesManager _switches;
    private readonly IClanManager _clans;
    private readonly ProfileManager _profiles;
    private readonly SanctionManager _sanctions;
    private readonly ChatHistory _history;
    private readonly ChatUse _use = new();
    private readonly Live<ChatConnectionState> _state = new(ChatConnectionState.Closed);
    private readonly Live<bool> _isHistoryLoaded = new(false);
    private readonly Live<int> _unread = new(0);
    /// <summary>
    /// The club whose chat is running. It is null while offline, without a club or with the switch
    /// off. LoadBefore compares it after its wait, to drop a page that arrives for a former club.
    /// </summary>
    private Guid? _clan;

    /// <summary>The player's club, even while its chat is switched off. A change of it empties <see cref="Draft"/>.</summary>
    private Guid? _ownClan;
    /// <summary>
    /// Ends page loads and profile requests that belong to a club when the player leaves it. Take
    /// the token when work starts, because Enter replaces the source.
    /// </summary>
    private CancellationTokenSource _leavingClan = new();
    /// <summary>
    /// Set exactly while the window is open, so IsOpen needs no flag of its own. CatchUp also uses
    /// it to load far enough back to cover what is on the screen.
    /// </summary>
    private Func<int>? _firstInView;
    private Guid? _followedEvent;

    public ChatManager(OnlineSDK online, IFeatureSwitchesManager switches, IClanManager clans, ProfileManager profiles, SanctionManager sanctions)
    {
        (_online, _switches, _clans, _profiles, _sanctions) = (online, switches, clans, profiles, sanctions);
        _history = new ChatHistory(() => _online.ProfileId);
        // The event is read at each change, so listeners that subscribe after construction are
        // reached too.
        _history.Changed += change => Guard.Raise(OnChatHistoryChanged, change);
    }

    public event Action<ChatChange>? OnChatHistoryChanged;

    public event Action<ChatData>? OnNewMessage;

    public ILive<ChatConnectionState> State => _state;

    public ILive<bool> IsHistoryLoaded => _isHistoryLoaded;

    public ILive<int> UnreadMessages => _unread;

    public IReadOnlyList<ChatData> History => _history;

    public DateTime UtcNow => _online.Http.Clock.UtcNow;

    public string Draft { get; set; } = "";

    public bool NotificationsActive
    {
        get;
        set
        {
            // IsWatched depends on this value, so Tend has to judge the situation anew.
            field = value;
            Tend();
        }
    }

    private bool IsOpen => _firstInView is not null;

    /// <summary>Whether the player would see a new message at once.</summary>
    private bool IsWatched => IsOpen || NotificationsActive;

    public void Init()
    {
        _clans.Clan.Changed += FollowClan;
        _switches.On.Changed += FollowClan;
        _profiles.Faces.Changed += MeetAgain;
        _sanctions.OnSanctionRefreshed += OnSanctionRefreshed;
        _online.OnOnlineChange += OnOnline;
        _online.Connection.OnLost += Tend;
        _online.Connection.OnDegraded += Tend;
        _online.Connection.OnRegained += Tend;
        Presence.OnPlatformStateChanged += OnPlatformStateChanged;
    }

    public void Shutdown()
    {
        _clans.Clan.Changed -= FollowClan;
        _switches.On.Changed -= FollowClan;
        _profiles.Faces.Changed -= MeetAgain;
        _sanctions.OnSanctionRefreshed -= OnSanctionRefreshed;
        _online.OnOnlineChange -= OnOnline;
        _online.Connection.OnLost -= Tend;
        _online.Connection.OnDegraded -= Tend;
        _online.Connection.OnRegained -= Tend;
        Presence.OnPlatformStateChanged -= OnPlatformStateChanged;
        // Listeners are dropped only after this, so that they can still hear of the history being
        // emptied.
        Enter(null);
        (OnChatHistoryChanged, OnNewMessage) = (null, null);
    }

    public int Find(ChatData line) => _history.Find(line);

    public void OpenChatWindow(Func<int> firstInView, Guid? followedEvent = null)
    {
        (_firstInView, _followedEvent) = (firstInView, followedEvent);
        _mark = _unread.Value > 0 ? _lastRead : 0;
        _history.Mark(_mark);
        SeeAll();
        Tend();
        Hurry();
    }

    public void CloseChatWindow()
    {
        (_firstInView, _followedEvent, _mark) = (null, null, 0);
        _history.Unmark();
        Tend();
    }

    public void SendMessage(string text)
    {
        // Trimmed before the length is tested, so a text of spaces alone is dropped as well.
        text = text.Trim();
        if (text.Length == 0 || _clan is null)
            return;
        _use.MessagesSent++;
        ChatDeed message = _history.Say(text, UtcNow);
        Background.Observe(Despair(message.Key));
        SendDeeds();
        Hurry();
    }

    public void DeleteMessage(ChatData message)
    {
        // Null means that the history made no deed of it, so it isn't counted in the report.
        if (_history.Delete(message, IsUnheard) is not null)
            _use.MessagesDeleted++;
        SendDeeds();
    }

    public void ToggleReaction(ChatData message, ChatReactionID reaction)
    {
        if (_history.React(message, reaction) is not null)
            _use.Count(reaction);
        SendDeeds();
    }

    public void MutePlayer(Guid profileId) => Mute(_history.Muted.Append(profileId));

    public void UnmutePlayer(Guid profileId) => Mute(_history.Muted.Where(muted => muted != profileId));

    private void Mute(IEnumerable<Guid> players)
    {
        // Comes first, because the saved list is read back from the history. The callers pass lazy
        // queries over _history.Muted, not copies of it.
        _history.Mute(players);
        CountUnread();
        LiteLocalStorageManager.SaveProfileSpaceLocalData(MutedPlayersKey, _history.Muted);
    }

    private void OnOnline(bool isOnline)
    {
        if (isOnline)
            FollowClan();
        else
            Enter(null);
    }

    private void FollowClan()
    {
        // While the club is unknown, the chat stays with the last one.
        if (_clans.Clan.Value is not { IsKnown: true } own || _online.State != EOnlineSDKState.Ready)
            return;
        // Compares the club itself, before the switch is applied. Enter leaves both values alone,
        // so a draft survives an offline spell or a switched-off chat as long as the club stays
        // the same.
        if (_ownClan != own.Clan?.Id)
            (_ownClan, Draft) = (own.Clan?.Id, "");
        Guid? clan = _switches.GetFeatureSwitch(FeatureSwitch.ClanChatV2) ? _ownClan : null;
        if (clan != _clan)
            Enter(clan);
        if (clan is null)
            return;
        Meet(own.Clan!.Members.Select(static member => member.ProfileId));
        // Also reached when only the member list has changed, which may mean new lines about
        // members. If a load is running, ReadMissing returns at once, but the running loop still
        // finds this flag.
        _mayHaveMore = true;
        ReadMissing();
    }

    /// <summary>Leaves the chat of the present club, and begins that of another one; null for none.</summary>
    private void Enter(Guid? clan)
    {
        // Reports the visit before the counters and the club change. Without a begun report it
        // does nothing.
        _use.End();
        Disconnect();
        _leavingClan.Cancel();
        _leavingClan = new CancellationTokenSource();
        (_clan, _isRefused, _lastRead, _lastSyncedRead, _mark) = (clan, false, 0, 0, 0);
        _everSent.Clear();
        _history.Clear();
        _isHistoryLoaded.Value = false;
        _unread.Value = 0;
        if (clan is not null)
            _history.Mute(LiteLocalStorageManager.GetProfileSpaceLocalData<HashSet<Guid>>(MutedPlayersKey) ?? []);
        // Comes last, when the club, read positions and muted members all belong to the new chat.
        Tend();
    }

    /// <summary>Marks a message as not sent after it has waited for long. It is still sent when the connection opens.</summary>
    private async Task Despair(Guid message)
    {
        await Task.Delay(_longestDelivery, Time.Provider);
        _history.Despair(message);
    }
}
