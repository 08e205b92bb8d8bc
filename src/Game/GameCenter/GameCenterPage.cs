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
using Zarn.UI.Fields;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter;

/// <summary>The page of a live event: the game, the points of the player's line-up, and its athletes.</summary>
public sealed class GameCenterPage : Page
{
    private const float GameScoreAt = 760, GameLineupAt = 1000, NameAt = 144, ScoreAt = 296, LineupAt = 536, ScoreHeight = 200, MedalAboveScore = 16, HighestSheet = 392;

    /// <summary>How long the last play's points stay visible before the result opens.</summary>
    private static readonly TimeSpan _lastLook = TimeSpan.FromSeconds(1);

    /// <summary>How long to wait for the last play of a game that the league calls over.</summary>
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
        TrackingEvents.SendContextStartLiveEvent(TrackedOf(zarnEvent), $"{zarnEvent.Type}", zarnEvent.Lineup?.GetAthletesText() ?? "");
        Watch(zarnEvent);
        Follow(services.IsCutOff, ReconnectLoadingScreen);
        Follow(services.Events.Events.AvailableEvents, _ =>
        {
            ShowEvents();
            EndWithLeague();
        });
    }

    public override Disturbance Allows => Disturbance.Toast;

    /// <summary>Whether the result opens at the end. A lesson switches that off, because it continues in its own way.</summary>
    public bool EndsWithResult { get; init; } = true;

    /// <summary>Whether there is still something to see: until the result was shown.</summary>
    public override bool GoesOn => !_hasResult;

    /// <summary>The event that is shown.</summary>
    public WatchedEvent WatchedEvent { get; private set; } = null!;

    /// <summary>Whether a sheet with a text field, such as the chat, covers the game.</summary>
    private bool IsWriting => OverlayHost.Current.Sheets.Children.Any(sheet => sheet.CanvasArea.Contains(CanvasArea.Centre) && sheet.Find<TextField>() is not null);

    /// <summary>Shows or hides the sign that the game may be out of date.</summary>
    public void ReconnectLoadingScreen(bool isLost) => _bar!.IsCutOff = isLost;

    /// <summary>Shows an event, in place of the one before.</summary>
    private void Watch(ZarnEvent zarnEvent)
    {
        WatchedEvent watched = WatchedEvent = new WatchedEvent(zarnEvent, _services);
        _services.Events.Watched.Value = zarnEvent.Id;
        GameplaySchedule? game = zarnEvent.GetLiveSchedule();
        // With several games there is no field, only the athletes.
        _bar = MakeBar(zarnEvent);
        Children = game is null || zarnEvent.IsMultiGameEvent() ? MakeSeveral(watched) : MakeGame(game, watched);
        if (EventSplashScreen.IsWanted(watched))
            Children.Add(new EventSplashScreen(watched));
        ShowEvents();
        if (_jingle is not null)
            Remove(_jingle);
        _jingle = Add(new OutroMusic(zarnEvent.Id));
        if (zarnEvent.Lineup is null)
            Logger.InfoAll(LogCategory.GameCenter, "No lineup for event {0}", zarnEvent.Id);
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
            // They fly above everything, also above the sheet for swaps.
            if (!banners.HasMoment && !OverlayHost.IsCovering)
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

    /// <summary>Offers an advertisement at half-time, once for each game, even if the player leaves the page and comes back.</summary>
    private void OfferAd(GameId game)
    {
        if (_offeredAd == game || _services.Events.Ads is not { } ads || !ads.IsAdPlacementEnabled(AdPlacement.HalfTime)
            || !ads.GetAdAvailability(AdPlacement.HalfTime).Value.Available || SeenAds.HasSeenHalfTimeAdForGame(game.Value))
            return;
        _offeredAd = game;
        HalfTimeAdScreen offer = new(game.Value, ads);
        // If something else has closed the offer, such as a reward, the player hasn't answered, and is asked again.
        offer.Closed += () => _offeredAd = offer.HadToMakeWay ? null : game;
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
            new IconButton(MaterialIconKind.ClipboardList) { Press = () => Pages.Open(new ScoringRulesPage(_services.Events.Config, new Sideline(WatchedEvent))) },
            new IconButton(MaterialIconKind.Scoreboard) { Press = () => Pages.Open(new GamesPage(zarnEvent, _services)), Active = _services.Events.Switches.GetFeatureSwitch(FeatureSwitch.GameCenterMenuGames) },
        ],
    };

    private void ShowEvents()
    {
        IEventManager events = _services.Events.Events;
        _bar!.Unfold = events.GetRegisteredLiveEvents().Any(one => one.Id != WatchedEvent.Event.Id) ? ChooseEvent : null;
    }

    /// <summary>
    /// Opens the result when the league has ended the event: for several games, and for one whose last play doesn't arrive. Otherwise the
    /// last play does it.
    /// </summary>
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
        // The score is hidden behind the banner, and appears with the new points when that has gone.
        score.Opacity = 0;
        banner.Pass(() => banner.PlaySfx(Sfx.Medal(target.Rank))).Then(() => score.Opacity = 1);
    }

    /// <summary>Opens the result, and closes this page after it. A player who is writing in the chat over the game can finish first.</summary>
    private async Task ShowResult(WatchedEvent watched, ClosingSplash? splash)
    {
        while (IsWriting)
        {
            await Wait.Until(() => !IsWriting, Gone);
            await Wait.RealTime(_lastLook, Gone);
            // He has closed the chat by opening another page. When he returns, the game ends for him again.
            if (!ActiveInTree)
                return;
        }
        if (_hasResult || watched != WatchedEvent)
            return;
        _hasResult = true;
        // The result plays its own music.
        Remove(_music);
        await Pages.OpenOver(this, new ResultPage(watched, splash));
        Close();
    }

    private static TrackedEvent TrackedOf(ZarnEvent zarnEvent) => new(zarnEvent.Id, zarnEvent.GroupId);
}
