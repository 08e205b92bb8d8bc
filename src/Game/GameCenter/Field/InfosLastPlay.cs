using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>One play as the field shows it: its words, its lines on the grass, and what comes next.</summary>
/// <remarks>Points lie between 0, the visitors' goal line, and 1, that of the home team.</remarks>
public sealed record InfosLastPlay
{
    private static readonly StatType[] _firstAthlete =
    [
        StatType.PassingYards, StatType.PassingYardsTD, StatType.PassIncomplete, StatType.PassLength, StatType.SackYardsOffense,
        StatType.RushingYards, StatType.RushingYardsTD,
        StatType.FieldGoalYards, StatType.FieldGoalMissedYards, StatType.ExtraPoint, StatType.ExtraPointFailed, StatType.ExtraPointBlocked,
        StatType.TwoExtraPointsRush, StatType.TwoExtraPointsRushFailed, StatType.TwoExtraPointsPass, StatType.TwoExtraPointsPassFailed,
    ];

    private static readonly StatType[] _secondAthlete =
    [
        StatType.ReceivingYards, StatType.ReceivingYardsTD, StatType.ReceivingTarget,
        StatType.TwoExtraPointsReception, StatType.TwoExtraPointsReceptionFailed,
    ];

    public required EventPlayData PlayData { get; init; }

    /// <summary>What it was: "Catch".</summary>
    public required TextData Action { get; init; }

    /// <summary>What exactly happened, or empty.</summary>
    public TextData Description { get; init; }

    public NextPlayInfos NextInfos { get; init; }

    /// <summary>Whoever threw, ran or kicked the ball, then who caught it; at most two.</summary>
    public IReadOnlyList<PlayStats> Athletes { get; init; } = [];
    public PlayBannerInfos? BannerInfos { get; init; }

    /// <summary>The ball's way, in the order in which it was played.</summary>
    public IReadOnlyList<Curve> Curves { get; init; } = [];

    /// <summary>From where the ball was played, or is going to be after a break.</summary>
    public float? ScrimmageLine { get; init; }

    /// <summary>Absent where there is none to reach, as on the way to the goal line.</summary>
    public float? FirstDownLine { get; init; }

    /// <summary>Who has the ball now and where, to be told once the curves are drawn; absent after points and when the ball came back.</summary>
    public (TeamId Team, float Point)? BallHolder { get; init; }

    /// <summary>True when the curves of earlier plays have nothing to do with it.</summary>
    public bool ShouldCleanCurves { get; init; }

    /// <summary>The game stands still for a word from elsewhere. The play before stays on the field.</summary>
    public bool IsTvBreak { get; init; }

    public static InfosLastPlay Of(EventPlayData play, TeamId home)
    {
        PlaySentence words = PlaySentences.Of(play);
        NextPlayInfos next = NextPlay.After(play);
        IReadOnlyList<Curve> curves = PlayCurves.Of(play, home);
        bool moved = curves.Count > 0 && curves[^1].Icon != IconType.Fail && play.Play.PlayType != KtzPlayType.Timeout;
        return new()
        {
            PlayData = play,
            Action = words.Action,
            Description = TimeoutsLeft(play.Play, home) ?? AddedFoul(play) ?? words.Description,
            NextInfos = next,
            Athletes = AthletesOf(play.Play),
            BannerInfos = PlayBanners.Of(play),
            Curves = curves,
            ScrimmageLine = HasSpot(play.Play) ? PointAt(play.GetAttackPosition(home)) : null,
            FirstDownLine = HasFirstDownLine(play, next) ? PointAt(play.GetGoalPosition(home)) : null,
            BallHolder = moved && next.Type == NextZoneType.Normal ? (next.TeamNext, next.PointOnField(home)) : null,
            ShouldCleanCurves = play.Play is { PlayType: KtzPlayType.Try or KtzPlayType.InjuryUpdate }
                or { PlaySubType: KtzPlaySubType.Kickoff } || play.IsHalfTime(),
            IsTvBreak = play.Play.IsTvBreak,
        };
    }

    /// <summary>What a team's time-out leaves it.</summary>
    private static TextData? TimeoutsLeft(PlayData play, TeamId home) =>
        play is { PlayType: KtzPlayType.Timeout } && play.FirstLine(StatType.TeamTimeout) is { } timeout && TeamsDatas.GetTeamDataById(timeout.Team) is { } team
            ? Texts.Game_TimeoutsLeft(TextData.Literal(team.TeamName), timeout.Team == home ? play.HomeTimeouts : play.AwayTimeouts)
            : null;

    /// <summary>The foul that was added to a play that counts: without it nobody would understand the next down.</summary>
    private static TextData? AddedFoul(EventPlayData play) =>
        play.Play.PlaySubType != KtzPlaySubType.None && PlayPenalty.Of(play) is { IsAccepted: true } foul ? foul.NameAndYards : null;

    private static PlayStats[] AthletesOf(PlayData play) =>
        [.. new[] { play.FirstLine(_firstAthlete), play.FirstLine(_secondAthlete) }.OfType<PlayStats>().Where(line => line.AthleteId != Guid.Empty)];

    // Between two halves the ball lies nowhere.
    private static bool HasSpot(PlayData play) => play.Down > 0
        ? play.PlayType != KtzPlayType.EndGame
        : play.PlayType is KtzPlayType.FreeKick or KtzPlayType.Try;

    private static bool HasFirstDownLine(EventPlayData play, NextPlayInfos next) =>
        play.Play.Down > 0 && HasSpot(play.Play) && play.Play is { IsScoringPlay: false, PlaySubType: not KtzPlaySubType.Punt }
        && play.Play.Distance < play.GetYardsToEndZone() && !next.IsGoalToGo;

    private static float PointAt(int position) => position / (float)EventPlayData.TerrainSize;
}
