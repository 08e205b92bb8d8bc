using Material.Icons;
using Zarn.Ads;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.GameCenter.Field;
using Zarn.GameCenter.Games;
using Zarn.GameCenter.Lineup;
using Zarn.GameCenter.LiveEvents;
using Zarn.GameCenter.Result;
using Zarn.GameCenter.Scoring;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter;

/// <summary>An event of the player while it is on: the game, the points of the line-up, and its athletes.</summary>
public sealed class GameCenterPage : Page
{
    private const float GameScoreAt = 760, GameLineupAt = 1000, NameAt = 144, ScoreAt = 296, LineupAt = 536, ScoreHeight = 200, MedalAboveScore = 16, HighestSheet = 392;

    /// <summary>What the last play has brought is seen before the result comes.</summary>
    private static readonly TimeSpan _lastLook = TimeSpan.FromSeconds(1);

    /// <summary>So long a game that is over may wait for its last play.</summary>
    private static readonly TimeSpan _longestSilence = TimeSpan.FromSeconds(30);

    private readonly GameCenterServices _services;
    private readonly LiveMusic _music = new();
    private OutroMusic? _jingle;
    private ScreenBar? _bar;
    private bool _hasResult;
    private GameId? _offeredAd;

    public GameCenterPage(ZarnEvent zarnEvent, GameCenterServices services)
    {
        _services = services;
        Add(_music);
        TrackingEvents.SendContextStartLiveEvent(TrackedOf(zarnEvent), $"{zarnEvent.Type}", string.Join(',', zarnEvent.Lineup?.GetAllCardsFromLineup() ?? []));
        Watch(zarnEvent);
        Follow(services.IsCutOff, ReconnectLoadingScreen);
        Follow(services.Events.Events.AvailableEvents, _ =>
        {
            ShowEvents();
            EndWithLeague();
        });
    }

    public override bool KeepsQuestionsAway => true;

    /// <summary>Whether the end of a game leads to its result. In a lesson something else follows.</summary>
    public bool EndsWithResult { get; init; } = true;

    /// <summary>Until the result has been seen.</summary>
    public override bool GoesOn => !_hasResult;

    /// <summary>What is shown.</summary>
    public WatchedEvent WatchedEvent { get; private set; } = null!;

    /// <summary>Says whether what one sees may be old.</summary>
    public void ReconnectLoadingScreen(bool isLost) => _bar!.IsCutOff = isLost;

    /// <summary>Shows an event, also in place of another one.</summary>
    private void Watch(ZarnEvent zarnEvent)
    {
        WatchedEvent watched = WatchedEvent = new WatchedEvent(zarnEvent, _services);
        _services.Events.Watched.Value = zarnEvent.Id;
        GameplaySchedule? game = zarnEvent.GetLiveSchedule();
        // An event of several games has no field: one follows its athletes.
        _bar = MakeBar(zarnEvent);
        Children = game is null || zarnEvent.IsMultiGameEvent() ? MakeSeveral(watched) : MakeGame(game, watched);
        if (EventSplashScreen.IsWanted(watched))
            Children.Add(new EventSplashScreen(watched));
        ShowEvents();
        if (_jingle is not null)
            Remove(_jingle);
        _jingle = Add(new OutroMusic(zarnEvent.Id));
        TrackingEvents.SendLiveEventOpened(TrackedOf(zarnEvent), zarnEvent.Lineup is not null);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _services.Events.ConnectionNotices?.TellWeakConnection(this, isSeen: true);
    }

    protected override void OnDisabled()
    {
        _services.Events.ConnectionNotices?.TellWeakConnection(this, isSeen: false);
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        if (_services.Events.Watched.Value == WatchedEvent.Event.Id)
            _services.Events.Watched.Value = null;
        TrackingEvents.SendReturnToMainMenu("Game Center");
        TrackingEvents.SendContextStopLiveEvent(_hasResult ? "Result Screen - Back to Home" : "Back button pressed");
        base.OnDestroyed();
    }

    private ElementList MakeSeveral(WatchedEvent watched)
    {
        OwnScore score = MakeScore(watched, ScoreAt, static next => next());
        return
        [
            _bar!,
            new LocalizedText(watched.Event.NameText(), TextStyle.Score) { Place = Place.TopCentre(NameAt, Stage.UsualCanvas.X - 2 * ListRow.SideMargin) },
            score,
            new LineupPanel(watched) { Place = Place.Fill(0, LineupAt, 0, 0) },
            new GamesAtStake(watched, _music),
        ];
    }

    private ElementList MakeGame(GameplaySchedule game, WatchedEvent watched)
    {
        GameView view = new(game, watched, fieldPressed: () => Pages.Open(new FieldPage(game, _services))) { Position = new(0, ScreenBar.BarHeight), HasBanners = true };
        ActionBanners banners = new(game, watched);
        OwnScore score = MakeScore(watched, GameScoreAt, banners.Then);
        PlaySounds sounds = new(this, watched, _music);
        PlayData end = new();
        view.Begun += banners.Show;
        view.Told += (last, isNew) =>
        {
            end = last.PlayData.Play;
            sounds.Follow(game, last);
            if (isNew)
                banners.Celebrate(last, cards => sounds.Hear(last, cards));
        };
        view.Earned += (from, points) =>
        {
            if (!banners.HasMoment)
                Flight.Throw(new LocalizedText(GameTexts.Gain(points), TextStyle.Number, points < 0 ? Palette.Negative : Palette.Positive), from, score.Catcher);
        };
        banners.HalfTime += () => OfferAd(game.GameKey);
        banners.GameOver += () =>
        {
            if (EndsWithResult)
            {
                _services.Games.UpdateClientGameplayScheduleStatus(new GameStatus { Id = game.GameKey.Value, Status = Status.Ended });
                Forget(ShowResult(watched, ResultPage.MakeSplash(game, end)));
            }
        };
        return [_bar!, view, score, new LineupPanel(watched) { Place = Place.Fill(0, GameLineupAt, 0, 0) }, banners];
    }

    /// <summary>Once for each game. Who has turned it down isn't asked again when he looks away and back.</summary>
    private void OfferAd(GameId game)
    {
        if (_offeredAd == game || _services.Events.Ads is not { } ads || !ads.IsAdPlacementEnabled(AdPlacement.HalfTime)
            || !ads.GetAdAvailability(AdPlacement.HalfTime).Value.Available || SeenAds.HasSeenHalfTimeAdForGame(game.Value))
            return;
        _offeredAd = game;
        HalfTimeAdScreen offer = new(game.Value, ads);
        // What comes over the game takes it away unanswered, such as the reward of another advertisement.
        offer.Closed += () => _offeredAd = ActiveInTree ? game : null;
        offer.Open(this);
    }

    private ScreenBar MakeBar(ZarnEvent zarnEvent) => new(zarnEvent.IsMultiGameEvent() ? Texts.Events_GameCount(zarnEvent.ScheduleList.Count) : zarnEvent.NameText(), Close)
    {
        TitleStyle = TextStyle.Lead,
        IsCutOff = _services.IsCutOff.Value,
        Right =
        [
            .. _services.MakeChatButton is { } make ? [make(zarnEvent)] : Array.Empty<Element>(),
            new IconButton(MaterialIconKind.Podium) { Press = () => _services.Events.Destinations.OpenRanking(zarnEvent), Active = _services.HasRankings },
            new IconButton(MaterialIconKind.TreasureChest) { Press = () => Pages.Open(new PrizePoolPage(zarnEvent, _services.Events)) },
            new IconButton(MaterialIconKind.ClipboardList) { Press = () => OpenRules(zarnEvent) },
            new IconButton(MaterialIconKind.Scoreboard) { Press = () => Pages.Open(new GamesPage(zarnEvent, _services)), Active = _services.Events.Switches.GetFeatureSwitch(FeatureSwitch.GameCenterMenuGames) },
        ],
    };

    private void OpenRules(ZarnEvent zarnEvent) => Pages.Open(new ScoringRulesPage(
        _services.Events.Config, zarnEvent.Lineup, zarnEvent.IsMultiGameEvent() ? Sideline.FindCoachGame(zarnEvent, _services.Plays) : null));

    private void ShowEvents()
    {
        IEventManager events = _services.Events.Events;
        _bar!.Unfold = events.GetRegisteredLiveEvents().Any(one => one.Id != WatchedEvent.Event.Id) ? ChooseEvent : null;
    }

    /// <summary>One game ends with its last play. Several are over when the league says so, and so is one whose last play doesn't come.</summary>
    private void EndWithLeague()
    {
        WatchedEvent watched = WatchedEvent;
        if (EndsWithResult && watched.Now.EventStatus == EventStatus.Past)
            After(watched.Event.IsMultiGameEvent() ? _lastLook : _longestSilence, End);

        void End()
        {
            if (watched.Event.IsMultiGameEvent() || watched.Event.ScheduleList.All(game => _services.Plays.LastPlayData(game)?.Play.PlayType != KtzPlayType.EndGame))
                Forget(ShowResult(watched, splash: null));
        }
    }

    private void ChooseEvent()
    {
        Sheet? sheet = null;
        sheet = new Sheet(Texts.Game_YourLiveEvents, new LiveEventList(WatchedEvent.Event.Id, _services, chosen =>
        {
            sheet!.Close();
            if (chosen.Id == WatchedEvent.Event.Id)
                return;
            Watch(chosen);
            ShowsNow(chosen.Id);
        }))
        {
            HighestTop = HighestSheet,
        };
        sheet.Open(this);
    }

    private OwnScore MakeScore(WatchedEvent watched, float y, Action<Action> takeTurn)
    {
        OwnScore score = new(watched, takeTurn) { Place = Place.TopCentre(y, Stage.UsualCanvas.X, ScoreHeight) };
        score.TargetReached += target => Celebrate(target, score);
        return score;
    }

    private void Celebrate(EventScoreTarget target, OwnScore score)
    {
        if (target.Rank.GetMetal() is not { } metal)
            return;
        MedalBanner banner = new(metal, ScoreTargetLocalizationHelper.FormatScoreTargetRank(target.Rank), TextData.Value(target.Threshold)) { Position = new(0, score.Position.Y - MedalAboveScore) };
        Children.Add(banner);
        // The score makes room, and shows where it has come to afterwards.
        score.Opacity = 0;
        banner.Pass(() => banner.PlaySfx(Sfx.Medal(target.Rank))).Then(() => score.Opacity = 1);
    }

    /// <summary>Leads from the end of the event to its result. After that there is nothing more to watch here.</summary>
    private async Task ShowResult(WatchedEvent watched, ClosingSplash? splash)
    {
        if (_hasResult || watched != WatchedEvent)
            return;
        _hasResult = true;
        // The result has music of its own.
        Remove(_music);
        await Pages.OpenOver(this, new ResultPage(watched, splash));
        Close();
    }

    private static TrackedEvent TrackedOf(ZarnEvent zarnEvent) => new(zarnEvent.Id, zarnEvent.GroupId);
}
