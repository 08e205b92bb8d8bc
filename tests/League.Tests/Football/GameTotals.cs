/*
 * Adds up finished games and turns the sums into averages that a test can hold against ranges. Add
 * must have been called before the figures are read, as they divide by the number of games, of
 * decided games or of field goal attempts, and a zero there gives NaN or infinity rather than an
 * exception.
 */
using System.Globalization;
using Zarn.League.Football;

namespace Zarn.League.Tests.Football;

/// <summary>Averages of a game, both sides together, counted from the plays as a statistician would.</summary>
internal sealed class GameTotals
{
    private readonly Dictionary<StatType, int> _lines = [];
    private int _games, _points, _yards, _plays, _decided, _homeWins, _overtimes, _feed, _fouls;
    private long _seconds;

    public double Points => PerGame(_points);
    public double Yards => PerGame(_yards);
    public double Plays => PerGame(_plays);
    public double Turnovers => PerGame(Count(StatType.PassingInterception) + Count(StatType.FumbleLostPossession));
    public double FieldGoalsMade => (double)Count(StatType.FieldGoalYards)
        / (Count(StatType.FieldGoalYards) + Count(StatType.FieldGoalMissedYards) + Count(StatType.FieldGoalBlockedYards));
    /// <summary>
    /// A share of the decided games only; ties count on neither side.
    /// </summary>
    public double HomeWins => (double)_homeWins / _decided;

    public void Add(PlayedGame game)
    {
        _games++;
        _points += game.AwayScore + game.HomeScore;
        _decided += game.AwayScore == game.HomeScore ? 0 : 1;
        _homeWins += game.HomeScore > game.AwayScore ? 1 : 0;
        _overtimes += game.Overtime ? 1 : 0;
        _feed += game.Plays.Count;
        _seconds += game.Plays[^1].PlayTime - game.Plays[0].PlayTime;
        // Overruled plays would count their yards and fouls twice. The feed length above does
        // include them.
        foreach (Play play in Play.WithoutCorrected(game.Plays))
        {
            _fouls += play.Penalties.Count(foul => foul.Status == PenaltyStatus.Accepted);
            foreach (PlayStat line in play.PlayStats)
            {
                _lines[line.Type] = Count(line.Type) + 1;
                // Receiving yards are left out because a completed pass already has them as
                // passing yards. Sacks carry negative yards and so lower the sum.
                if (line.Type is StatType.RushingYards or StatType.RushingYardsTD or StatType.PassingYards or StatType.PassingYardsTD or StatType.SackYardsOffense)
                    _yards += line.Yards;
            }
            if (play.PlayType == PlayType.Scrimmage && play.PlaySubType is PlaySubType.Rush or PlaySubType.Pass)
                _plays++;
        }
    }

    public override string ToString()
    {
        // Kept as a FormattableString so that the culture of the machine doesn't change the
        // figures. Seconds / 36 are hundredths of an hour: 10,800 seconds give 300, printed as
        // 3.00.
        FormattableString text = $"""
            points {Points:0.0}, yards {Yards:0}, plays {Plays:0.0}, turnovers {Turnovers:0.00}, field goals {FieldGoalsMade:P1}, home wins {HomeWins:P1}
            overtime {PerGame(_overtimes):P1}, feed lines {PerGame(_feed):0}, hours {PerGame((int)(_seconds / 36)) / 100:0.00}, fouls {PerGame(_fouls):0.0}
            """;
        return text.ToString(CultureInfo.InvariantCulture) + "\n"
            + string.Join(", ", _lines.OrderBy(line => line.Key).Select(line => FormattableString.Invariant($"{line.Key} {PerGame(line.Value):0.00}")));
    }

    private int Count(StatType type) => _lines.GetValueOrDefault(type);

    private double PerGame(int total) => (double)total / _games;
}
