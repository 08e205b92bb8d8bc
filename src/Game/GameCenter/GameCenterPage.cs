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
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter;

/// <summary>An event of the player while it is on: the game, the points of the line-up, and its athletes.</summary>
public sealed class GameCenterPage : Page
{
    private const float GameScoreAt = 760, GameLineupAt = 1000, NameAt = 144, ScoreAt = 296, LineupAt = 536, ScoreHeight = 200;
    private const int PostSeasonOvertime = 900, UsualOvertime = 600;

    private readonly GameCenterServices _services;
    private readonly LiveMusic _music = new();

    public GameCenterPage(ZarnEvent zarnEvent, GameCenterServices services)
    {
        _services = services;
        Add(_music);
        Add(new OutroMusic(zarnEvent.Id));
        Watch(zarnEvent);
    }

    /// <summary>Shows an event, also in place of another one.</summary>
    public void Watch(ZarnEvent zarnEvent)
    {
        WatchedEvent watched = new(zarnEvent, _services);
        GameplaySchedule? game = zarnEvent.GetLiveSchedule();
        GameTimeCompute.OvertimeTimeInSeconds = game?.SeasonType == Season.POST ? PostSeasonOvertime : UsualOvertime;
        // An event of several games has no field: one follows its athletes.
        bool hasField = game is not null && !zarnEvent.IsMultiGameEvent();
        OwnScore score = new(watched) { Place = Place.Top(hasField ? GameScoreAt : ScoreAt, ScoreHeight) };
        score.TargetReached += target => this.PlaySfx(Sfx.Medal(target.Rank));
        Children =
        [
            MakeBar(zarnEvent),
            hasField ? MakeGame(game!, watched, score) : new LocalizedText(zarnEvent.NameText(), TextStyle.Score) { Place = Place.Top(NameAt, margin: ListRow.SideMargin) },
            score,
            new LineupPanel(watched) { Place = Place.Fill(0, hasField ? GameLineupAt : LineupAt, 0, 0) },
        ];
    }

    private ScreenBar MakeBar(ZarnEvent zarnEvent) => new(zarnEvent.NameText(), Close)
    {
        TitleStyle = TextStyle.Lead,
        Right =
        [
            new IconButton(MaterialIconKind.TreasureChest) { Press = () => Pages.Open(new PrizePoolPage(zarnEvent, _services.Events)) },
            new IconButton(MaterialIconKind.ClipboardList) { Press = () => Pages.Open(new ScoringRulesPage(_services.Events.Config)) },
        ],
    };

    private GameView MakeGame(GameplaySchedule game, WatchedEvent watched, OwnScore score)
    {
        GameView view = new(game, watched);
        bool wasInRedZone = false;
        view.Shown += (last, isNew) =>
        {
            bool isInRedZone = last.NextInfos.IsRedZone && HasAthleteOf(watched, last);
            _music.Tell(QuarterOf(last), score.PointsToNext, isInRedZone);
            if (isNew)
                this.PlaySfx(PlaySounds.Of(last, watched.Now.Lineup));
            if (isNew && isInRedZone && !wasInRedZone)
                this.PlaySfx(Sfx.RedZone);
            wasInRedZone = isInRedZone;
        };
        return view;
    }

    private static int QuarterOf(InfosLastPlay last) => last.NextInfos.Type == NextZoneType.NotAvailable || last.BannerInfos?.Type == BannerType.Halftime ? 0 : last.PlayData.Play.Quarter;

    private static bool HasAthleteOf(WatchedEvent watched, InfosLastPlay last) =>
        watched.Now.Lineup?.GetPlayerInTeamCount(last.NextInfos.TeamNext, includeBench: false) > 0;
}
