/*
 * Converts a game between the run held in memory and the record that is packed into the database.
 * GameArchive saves what GameRecord.Of returns, and calls ToRun on the unpacked record to load it,
 * handing in the schedule entry, which is read from the table's other columns. PlayRecord and
 * FoulRecord do the same for one play and one penalty, each with a method for either direction.
 * The two directions must cover the same properties: one that Of doesn't set keeps its default,
 * and the value is gone after loading.
 */
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>
/// A game in the form in which it is saved: all of its plays, and the injuries. It is read from then on and never simulated again.
/// </summary>
internal sealed record GameRecord
{
    /// <summary>
    /// The order must survive saving: GameRun takes the end of the game from the last play, counts
    /// the told plays by binary search on their times, and finds a correction by comparing
    /// neighbours.
    /// </summary>
    public PlayRecord[] Plays { get; init; } = [];
    public InjuryRecord[] Injuries { get; init; } = [];

    public static GameRecord Of(GameRun game) => new()
    {
        Plays = [.. game.Plays.Select(PlayRecord.Of)],
        Injuries = [.. game.Injuries.Select(injury => new InjuryRecord(injury.Athlete.ZarnId, injury.WeeksOut))],
    };

    /// <summary>Injuries of athletes who have left the league since are left out.</summary>
    public GameRun ToRun(ScheduleGame game, LeagueWorld world) => new(
        game,
        [.. Plays.Select(play => new TimedPlay(game.GameKey, play.ToPlay(), play.At))],
        [.. Injuries.Where(injury => world.Find(injury.Athlete) is not null).Select(injury => new Injury(world.Athlete(injury.Athlete), injury.Games))]);
}

/// <summary>
/// The athlete is kept by id alone, so ToRun looks them up in the world again. Games holds the
/// injury's WeeksOut.
/// </summary>
internal sealed record InjuryRecord(Guid Athlete, int Games);

/// <summary>A line of the play-by-play in the form in which it is saved.</summary>
internal sealed record PlayRecord
{
    /// <summary>When clients are told of it.</summary>
    public DateTime At { get; init; }
    public uint Id { get; init; }
    /// <summary>
    /// The play's PlaySeq. When two neighbouring plays share it, GameRun.IsCorrected takes the
    /// second as a correction of the first.
    /// </summary>
    public double Order { get; init; }
    public int Sequence { get; init; }
    public int Quarter { get; init; }
    public int SecondsLeft { get; init; }
    public string Team { get; init; } = "";
    public string Opponent { get; init; } = "";
    public int Down { get; init; }
    public int Distance { get; init; }
    public int YardLine { get; init; }
    public string? Territory { get; init; }
    public int ToEndZone { get; init; }
    public int Gained { get; init; }
    public string Text { get; init; } = "";
    public bool Scores { get; init; }
    public int AwayScore { get; init; }
    public int HomeScore { get; init; }
    public int AwayTimeouts { get; init; }
    public int HomeTimeouts { get; init; }
    /// <summary>
    /// An EndGame here on the last play gives the loaded run its Ends. Without it Ends is null, and
    /// the season doesn't finish the game.
    /// </summary>
    public PlayType Type { get; init; }
    public PlaySubType SubType { get; init; }
    public StatRecord[] Stats { get; init; } = [];
    public FoulRecord[] Fouls { get; init; } = [];

    /// <summary>
    /// PlayTime has no property of its own, because ToPlay computes it from At.
    /// </summary>
    public static PlayRecord Of(TimedPlay timed)
    {
        Play play = timed.Play;
        return new()
        {
            At = timed.At,
            Id = play.PlayId,
            Order = play.PlaySeq,
            Sequence = play.Sequence,
            Quarter = play.Quarter,
            SecondsLeft = play.SecondsLeft,
            Team = play.Team,
            Opponent = play.Opponent,
            Down = play.Down,
            Distance = play.Distance,
            YardLine = play.YardLine,
            Territory = play.YardLineTerritory,
            ToEndZone = play.YardsToEndZone,
            Gained = play.YardsGained,
            Text = play.Description,
            Scores = play.IsScoringPlay,
            AwayScore = play.AwayScore,
            HomeScore = play.HomeScore,
            AwayTimeouts = play.AwayTimeouts,
            HomeTimeouts = play.HomeTimeouts,
            Type = play.PlayType,
            SubType = play.PlaySubType,
            Stats = [.. play.PlayStats.Select(line => new StatRecord(line.Type, line.Team, line.AthleteId, line.UniformNumber, line.PlayerName, line.Yards))],
            Fouls = [.. play.Penalties.Select(FoulRecord.Of)],
        };
    }

    /// <summary>
    /// At must be marked as UTC: DateTimeOffset takes a DateTime of unspecified kind for local
    /// time, which would shift PlayTime by the machine's offset. Fractions of a second are dropped.
    /// </summary>
    public Play ToPlay()
    {
        // Splits the saved seconds for the clock: 125 gives 2 minutes and 5 seconds.
        const int minute = 60;
        return new()
        {
            PlayId = Id,
            PlaySeq = Order,
            Sequence = Sequence,
            PlayTime = new DateTimeOffset(At).ToUnixTimeSeconds(),
            Quarter = Quarter,
            TimeRemainingMinutes = SecondsLeft / minute,
            TimeRemainingSeconds = SecondsLeft % minute,
            Team = Team,
            Opponent = Opponent,
            Down = Down,
            Distance = Distance,
            YardLine = YardLine,
            YardLineTerritory = Territory,
            YardsToEndZone = ToEndZone,
            YardsGained = Gained,
            Description = Text,
            IsScoringPlay = Scores,
            AwayScore = AwayScore,
            HomeScore = HomeScore,
            AwayTimeouts = AwayTimeouts,
            HomeTimeouts = HomeTimeouts,
            PlayType = Type,
            PlaySubType = SubType,
            PlayStats = [.. Stats.Select(line => new PlayStat(line.Type, line.Team, line.Athlete, line.Number, line.Name, line.Yards))],
            Penalties = [.. Fouls.Select(foul => foul.ToPenalty())],
        };
    }
}

/// <summary>
/// PlayRecord fills this by position and reads it back by name. Number and Name are both text, so
/// swapping them here would still compile but mix up the two.
/// </summary>
internal sealed record StatRecord(StatType Type, string Team = "", Guid? Athlete = null, string Number = "", string Name = "", int Yards = 0);

internal sealed record FoulRecord
{
    /// <summary>
    /// Null ids stay null in both directions, so a penalty without a play or an athlete comes back
    /// that way.
    /// </summary>
    public uint? Play { get; init; }
    public uint? Id { get; init; }
    public Guid? Athlete { get; init; }
    public string Name { get; init; } = "";
    public string Club { get; init; } = "";
    /// <summary>
    /// Holds the penalty's PenaltyType as text, not a value of the Side enum.
    /// </summary>
    public string Side { get; init; } = "";
    public string Text { get; init; } = "";
    public string Status { get; init; } = "";
    public string Team { get; init; } = "";
    /// <summary>
    /// Text in Penalty too, so it is passed through without parsing.
    /// </summary>
    public string Yards { get; init; } = "";
    public string Zone { get; init; } = "";
    public string YardLine { get; init; } = "";

    public static FoulRecord Of(Penalty penalty) => new()
    {
        Play = penalty.PlayId,
        Id = penalty.PenaltyId,
        Athlete = penalty.AthleteId,
        Name = penalty.PlayerName,
        Club = penalty.PenaltyClubCode,
        Side = penalty.PenaltyType,
        Text = penalty.PenaltyDescription,
        Status = penalty.Status,
        Team = penalty.Team,
        Yards = penalty.Yards,
        Zone = penalty.Zone,
        YardLine = penalty.YardLine,
    };

    public Penalty ToPenalty() => new()
    {
        PlayId = Play,
        PenaltyId = Id,
        AthleteId = Athlete,
        PlayerName = Name,
        PenaltyClubCode = Club,
        PenaltyType = Side,
        PenaltyDescription = Text,
        Status = Status,
        Team = Team,
        Yards = Yards,
        Zone = Zone,
        YardLine = YardLine,
    };
}
