using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.Events;
using Zarn.GameCenter.Field;
using Zarn.GameCenter.Lineup;
using Zarn.GameCenter.Scoring;
using Zarn.GameCenter.Result;
using Zarn.Localisation;
using Zarn.Online.Tracking;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI;
using Zarn.UI.Moments;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter;

/// <summary>An event of the player while it is on: the game, the points of the line-up, and its athletes.</summary>
public sealed class GameCenterPage : Page
{
    private const float GameScoreAt = 760, GameLineupAt = 1000, NameAt = 144, ScoreAt = 296, LineupAt = 536, ScoreHeight = 200, MedalAboveScore = 16;
    private const int PostSeasonOvertime = 900, UsualOvertime = 600;

    private readonly GameCenterServices _services;
    private readonly LiveMusic _music = new();
    private bool _hasResult;

    public GameCenterPage(ZarnEvent zarnEvent, GameCenterServices services)
    {
        _services = services;
        Add(_music);
        Add(new OutroMusic(zarnEvent.Id));
        Watch(zarnEvent);
        Follow(services.IsCutOff, isLost => Children.OfType<ScreenBar>().Single().IsCutOff = isLost);
    }

    /// <summary>Shows an event, also in place of another one.</summary>
    public void Watch(ZarnEvent zarnEvent)
    {
        WatchedEvent watched = new(zarnEvent, _services);
        GameplaySchedule? game = zarnEvent.GetLiveSchedule();
        GameTimeCompute.OvertimeTimeInSeconds = game?.SeasonType == Season.POST ? PostSeasonOvertime : UsualOvertime;
        // An event of several games has no field: one follows its athletes.
        Children = game is null || zarnEvent.IsMultiGameEvent() ? MakeSeveral(watched) : MakeGame(game, watched);
        TrackedEvent tracked = new(zarnEvent.Id, zarnEvent.GroupId);
        TrackingEvents.SendContextStartLiveEvent(tracked, $"{zarnEvent.Type}", string.Join(',', zarnEvent.Lineup?.GetAllCardsFromLineup() ?? []));
        TrackingEvents.SendLiveEventOpened(tracked, zarnEvent.Lineup is not null);
    }

    /// <inheritdoc/>
    protected override void OnDestroyed()
    {
        TrackingEvents.SendReturnToMainMenu("Game Center");
        TrackingEvents.SendContextStopLiveEvent(_hasResult ? "Result Screen - Back to Home" : "Back button pressed");
        base.OnDestroyed();
    }

    private ElementList MakeSeveral(WatchedEvent watched) =>
    [
        MakeBar(watched.Event),
        new LocalizedText(watched.Event.NameText(), TextStyle.Score) { Place = Place.Top(NameAt, margin: ListRow.SideMargin) },
        MakeScore(watched, ScoreAt),
        new LineupPanel(watched) { Place = Place.Fill(0, LineupAt, 0, 0) },
    ];

    private ElementList MakeGame(GameplaySchedule game, WatchedEvent watched)
    {
        GameView view = new(game, watched);
        OwnScore score = MakeScore(watched, GameScoreAt);
        ActionBanners banners = new(game, watched);
        PlayData end = new();
        bool wasInRedZone = false;
        view.Shown += (last, isNew) =>
        {
            end = last.PlayData.Play;
            banners.Show(last, isNew);
            bool isInRedZone = last.NextInfos.IsRedZone && HasAthleteOf(watched, last);
            _music.Tell(QuarterOf(last), score.PointsToNext, isInRedZone);
            if (isNew)
                this.PlaySfx(PlaySounds.Of(last, watched.Now.Lineup, getsClose: isInRedZone && !wasInRedZone));
            wasInRedZone = isInRedZone;
        };
        banners.GameOver += () => Forget(ShowResult(game, watched, end));
        return [MakeBar(watched.Event), view, score, new LineupPanel(watched) { Place = Place.Fill(0, GameLineupAt, 0, 0) }, banners];
    }

    private ScreenBar MakeBar(ZarnEvent zarnEvent) => new(zarnEvent.NameText(), Close)
    {
        TitleStyle = TextStyle.Lead,
        IsCutOff = _services.IsCutOff.Value,
        Right =
        [
            new IconButton(MaterialIconKind.TreasureChest) { Press = () => Pages.Open(new PrizePoolPage(zarnEvent, _services.Events)) },
            new IconButton(MaterialIconKind.ClipboardList) { Press = () => Pages.Open(new ScoringRulesPage(_services.Events.Config)) },
        ],
    };

    private OwnScore MakeScore(WatchedEvent watched, float y)
    {
        OwnScore score = new(watched) { Place = Place.Top(y, ScoreHeight) };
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

    /// <summary>Leads from the end of the game to its result. After that there is nothing more to watch here.</summary>
    private async Task ShowResult(GameplaySchedule game, WatchedEvent watched, PlayData end)
    {
        if (_hasResult)
            return;
        _hasResult = true;
        GameplayScheduleManager.UpdateClientGameplayScheduleStatus(new GameStatus { Id = game.GameKey.Value, Status = Status.Ended });
        await Pages.Open(new ResultPage(watched, game, end));
        Close();
    }

    private static int QuarterOf(InfosLastPlay last) =>
        last.NextInfos.Type == NextZoneType.NotAvailable || last.BannerInfos?.Type == BannerType.Halftime ? 0 : last.PlayData.Play.Quarter;

    private static bool HasAthleteOf(WatchedEvent watched, InfosLastPlay last) =>
        watched.Now.Lineup?.GetPlayerInTeamCount(last.NextInfos.TeamNext, includeBench: false) > 0;
}
