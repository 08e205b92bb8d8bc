using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>One play as the field shows it: its texts, the lines on the grass, and the next play.</summary>
/// <remarks>Points on the field go from 0, the visitors' goal line, to 1, the home team's.</remarks>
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

    /// <summary>The kind of play, such as "Catch".</summary>
    public required TextData Action { get; init; }

    /// <summary>The details of the play; may be empty.</summary>
    public TextData Description { get; init; }

    public NextPlayInfos NextInfos { get; init; }

    /// <summary>At most two athletes: the one who threw, ran or kicked, and the one who caught the ball.</summary>
    public IReadOnlyList<PlayStats> Athletes { get; init; } = [];
    public PlayBannerInfos? BannerInfos { get; init; }

    /// <summary>The parts of the ball's way, in their order.</summary>
    public IReadOnlyList<Curve> Curves { get; init; } = [];

    /// <summary>The line from which the ball was played or, after a break, will be played.</summary>
    public float? ScrimmageLine { get; init; }

    /// <summary>The line to reach for a first down; null when there is none, because only the goal line counts.</summary>
    public float? FirstDownLine { get; init; }

    /// <summary>
    /// The team that has the ball after the play, and where, shown once the curves are drawn; null after points and when the ball came back.
    /// </summary>
    public (TeamId Team, float Point)? BallHolder { get; init; }

    /// <summary>Whether the curves of earlier plays have to be removed.</summary>
    public bool ShouldCleanCurves { get; init; }

    /// <summary>Whether there is a television break. The play before stays on the field.</summary>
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

    /// <summary>How many time-outs a team has left after taking one.</summary>
    private static TextData? TimeoutsLeft(PlayData play, TeamId home) =>
        play is { PlayType: KtzPlayType.Timeout } && play.FirstLine(StatType.TeamTimeout) is { } timeout
            ? Texts.Game_TimeoutsLeft(timeout.Team == home ? play.HomeTimeouts : play.AwayTimeouts)
            : null;

    /// <summary>A foul that was added to a valid play. It is mentioned because it explains the next down.</summary>
    private static TextData? AddedFoul(EventPlayData play) =>
        play.Play.PlaySubType != KtzPlaySubType.None && PlayPenalty.Of(play) is { IsAccepted: true } foul ? foul.NameAndYards : null;

    private static PlayStats[] AthletesOf(PlayData play) =>
        [.. new[] { play.FirstLine(_firstAthlete), play.FirstLine(_secondAthlete) }.OfType<PlayStats>().Where(line => line.AthleteId != Guid.Empty)];

    // Without a down there is a line only before kicks and tries: between the halves the ball lies nowhere.
    private static bool HasSpot(PlayData play) => play.Down > 0
        ? play.PlayType != KtzPlayType.EndGame
        : play.PlayType is KtzPlayType.FreeKick or KtzPlayType.Try;

    private static bool HasFirstDownLine(EventPlayData play, NextPlayInfos next) =>
        play.Play.Down > 0 && HasSpot(play.Play) && play.Play is { IsScoringPlay: false, PlaySubType: not KtzPlaySubType.Punt }
        && play.Play.Distance < play.GetYardsToEndZone() && !next.IsGoalToGo;

    private static float PointAt(int position) => position / (float)EventPlayData.TerrainSize;
}
