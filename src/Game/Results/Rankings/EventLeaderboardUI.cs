using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.EventScreens.Details;
using Zarn.GameCenter;
using Zarn.GameCenter.Games;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Overlays;

namespace Zarn.Results.Rankings;

/// <summary>The ranking of all managers in an event. During the event it is updated with the games.</summary>
public sealed class EventLeaderboardUI : Page
{
    private const float OwnAt = 152, OwnHeight = 112, StateAt = 320, StateHeight = 36, ListAt = 392, BelowList = 56, WaysHeight = 144, WaysAboveFoot = 48;
    private const float OffsetRequiredToShowBackToTop = 300;

    /// <summary>How often to check whether the ranking is final, because the league sends no notice of that.</summary>
    private static readonly TimeSpan _untilNextLook = TimeSpan.FromMinutes(1);

    private readonly ZarnEvent _event;
    private readonly GameCenterServices _services;
    private readonly IOtherManagers _managers;
    private readonly LeaderboardPlayerSummary _summary;
    private readonly RankingState _state = new() { Place = Place.TopCentre(StateAt, ContentWidth, StateHeight) };
    private readonly RankingList _list;
    private readonly Fetched<EventLeaderboardData> _ranking;
    private readonly Button _toOwn, _toTop;
    private readonly Row _ways;
    private ProfileLeaderBoardScore? _own;
    private DeckScore? _score;
    private bool? _isFinal;
    private bool _leadAnywhere;
    private Tween? _showing;

    /// <param name="zarnEvent">The event.</param>
    /// <param name="services">Knows its scores and games.</param>
    /// <param name="managers">Knows the managers in the ranking.</param>
    public EventLeaderboardUI(ZarnEvent zarnEvent, GameCenterServices services, IOtherManagers managers)
    {
        (_event, _services, _managers) = (zarnEvent, services, managers);
        _summary = new LeaderboardPlayerSummary(services.Events.GetScoreTargets(zarnEvent)) { Place = Place.TopCentre(OwnAt, ContentWidth, OwnHeight) };
        _list = new RankingList(LoadPage, () => new LeaderboardEntry(managers, GetPoints, manager => Forget(Inspect(manager)))) { Place = Place.Fill(), BottomPadding = BelowList };
        _list.SightChanged += ShowWays;
        _toOwn = new Button(Texts.Ranking_MyPosition, size: ButtonSize.Small, icon: MaterialIconKind.CrosshairsGps) { Active = false, Press = () => _list.Visit(_own!.Index) };
        _toTop = new Button(Texts.Ranking_Top, size: ButtonSize.Small, icon: MaterialIconKind.ArrowCollapseUp) { Active = false, Press = () => _list.Visit(0) };
        _ways = new Row { Gap = 16, Children = [_toOwn, _toTop] };
        _ways.Add(new KeptFree());
        _ranking = new Fetched<EventLeaderboardData>(token => LoadPage(0, token), Show)
        {
            // The list keeps its width in a wide window, and stands in the middle.
            Content = new Element { Place = Place.FillCentre(Stage.UsualCanvas.X), Children = [_list, new ListEnd()] },
        };
        WaysShown = 0;
        Children =
        [
            new ScreenBar(Texts.Ranking_Title, Close)
            {
                Right = [new IconButton(MaterialIconKind.TreasureChest) { Press = () => Pages.Open(new PrizePoolPage(zarnEvent, services.Events)) }],
            },
            _summary,
            _state,
            _ranking,
            _ways,
        ];
        Follow(services.Events.Events.AvailableEvents, _ => ShowState());
        Follow(services.Events.Standings.FollowPosition(zarnEvent), Show);
        Follow(services.Events.Standings.GetDeckScore(zarnEvent), Show);
        if (zarnEvent.EventStatus == EventStatus.Live)
            Follow(new GamesOfEvent(zarnEvent, services.ToldPlays), _ => ShowState());
    }

    /// <summary>How far the bar with the two buttons has slid up, from 0 to 1. The list makes room for it.</summary>
    private float WaysShown
    {
        get;
        set
        {
            field = value;
            _ranking.Place = Place.Fill(0, ListAt, 0, value * WaysHeight);
            _ways.Place = Place.BottomCentre(WaysAboveFoot - (1 - value) * WaysHeight);
        }
    }

    /// <summary>
    /// The player's points in the game, until his place is final. The league ranks a play some seconds after it has counted it, and all other
    /// screens show the new points by then.
    /// </summary>
    private float? OwnPoints => _own is { IsLive: false } official ? official.Score : _score?.TotalScore;

    private static float ContentWidth => Stage.UsualCanvas.X - 2 * ListRow.SideMargin;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _services.Rankings.OnLeaderboardUpdated += OnLeaderboardUpdated;
        After(_untilNextLook, LookAgain);
    }

    protected override void OnDisabled()
    {
        _services.Rankings.OnLeaderboardUpdated -= OnLeaderboardUpdated;
        base.OnDisabled();
    }

    private async Task<OnlineAsyncResult<EventLeaderboardData>> LoadPage(int page, CancellationToken stop)
    {
        OnlineAsyncResult<EventLeaderboardData> loaded = await _services.Rankings.GetLeaderboardPage(_event.Id, page, stop);
        // The game may be open beside the ranking, and its last play still in the air.
        await _services.Events.InTheAir.AreDown(_event);
        return loaded;
    }

    private void Show(EventLeaderboardData ranking)
    {
        _isFinal = !ranking.IsLive;
        _list.Take(ranking, 0);
        ShowOwnPoints();
        _summary.ShowManagers(ranking.ProfileCount);
        ShowState();
        ShowWays();
    }

    /// <summary>Shows the player's own place; null if they don't take part.</summary>
    private void Show(ProfileLeaderBoardScore? own)
    {
        if (own is null)
            return;
        _own = own;
        _list.Prepare(own.Index);
        if (_isFinal != true && !own.IsLive)
            _list.Renew();
        _isFinal = !own.IsLive;
        ShowOwnPoints();
        ShowState();
        ShowWays();
    }

    private void Show(DeckScore? score)
    {
        _score = score;
        ShowOwnPoints();
    }

    private void ShowOwnPoints()
    {
        if (_own is { } own)
            _summary.Show(own, OwnPoints ?? own.Score);
        (int first, int last) = _list.RowsInView;
        _list.Refresh(first, last - first + 1);
    }

    private float GetPoints(LeaderBoardScore manager) => (_managers.IsSelf(manager.PlayerId) ? OwnPoints : null) ?? manager.Score;

    private void OnLeaderboardUpdated(Guid eventId)
    {
        if (eventId == _event.Id)
            _list.Renew();
    }

    private void LookAgain()
    {
        if (_isFinal == true)
            return;
        _list.Renew();
        After(_untilNextLook, LookAgain);
    }

    private void ShowState()
    {
        ZarnEvent now = _services.Events.Events.GetEventFromId(_event.Id) ?? _event;
        if (now.EventStatus == EventStatus.Live && now.GetLiveSchedule() is { } game)
            _state.ShowLive(_services.ToldPlays.LastPlayData(game));
        else if (_isFinal == true)
            _state.ShowOfficial();
        else if (_isFinal == false)
            _state.ShowUnofficial(now.Dates?.Availability?.End);
        else
            _state.Clear();
    }

    /// <summary>Shows the buttons that scroll to the player's own row and to the top, as long as they would scroll anywhere.</summary>
    private void ShowWays()
    {
        if (_list.Height <= 0)
            return;
        bool isFarDown = _list.Offset.Y >= OffsetRequiredToShowBackToTop;
        (int first, int last) = _list.RowsInView;
        bool hasOwn = _own is { } own && own.Index < _list.Count;
        bool leadToOwn = hasOwn && (isFarDown || _own!.Index < first || _own.Index >= last);
        bool leadAnywhere = isFarDown || leadToOwn;
        // While the bar slides away, its buttons stay unchanged.
        if (leadAnywhere)
            (_toTop.Active, _toOwn.Active) = (isFarDown, leadToOwn);
        if (leadAnywhere == _leadAnywhere)
            return;
        _leadAnywhere = leadAnywhere;
        _showing?.Kill();
        _showing = this.Animate(() => WaysShown, share => WaysShown = share, leadAnywhere ? 1 : 0, leadAnywhere ? Motions.Panel : Motions.Panel.Leaving);
    }

    private async Task Inspect(LeaderBoardScore manager)
    {
        OnlineAsyncResult<EventLineup> lineup;
        OnlineAsyncResult<DeckScoreHistory> score;
        using CancellationTokenSource left = CancellationTokenSource.CreateLinkedTokenSource(Gone);
        using (Waiting.Show(left.Cancel))
        {
            Task<OnlineAsyncResult<DeckScoreHistory>> scoring = _managers.GetDeckScore(_event.Id, manager.PlayerId, left.Token);
            lineup = await _managers.GetLineup(_event.Id, manager.PlayerId, left.Token);
            score = await scoring;
        }
        if (left.IsCancellationRequested || !ActiveInTree)
            return;
        if (lineup.Failed || score.Failed)
            new Toast(Texts.Inspector_NotAvailable) { IsAlert = true }.Show();
        else
            new PlayerDeckscoreInspector(manager, _managers, _services.Events.Content, _event, lineup.Result, score.Result).Open(this);
    }
}
