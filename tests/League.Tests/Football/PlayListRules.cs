/*
 * Reads a game's plays in order and works out from each one what the next must look like. FaultsIn
 * feeds them to Read, which tests a play against the one before it and against the expected
 * situation, then lets Next derive the following expectation. Faults are collected rather than
 * thrown, so one run can show several. The fields hold the last play and expectation plus the pair
 * before them, which is what lets a correction replace the play it overrules.
 */
using System.Text.RegularExpressions;
using Zarn.League.Football;

namespace Zarn.League.Tests.Football;

/// <summary>
/// Follows a game by its plays alone, as a client does, and lists plays that don't fit together. It shares only the records with the
/// simulator, so that it can't repeat the simulator's mistakes.
/// </summary>
internal sealed partial class PlayListRules(GameInfo game)
{
    /// <summary>
    /// Compared by value in CheckExpected. Kick-offs and tries have down and distance 0.
    /// </summary>
    private sealed record Expected(string Kind, string Team, int Down, int Distance, int ToEndZone);

    private readonly List<string> _faults = [];
    private Play? _last;
    private Expected? _next;
    /// <summary>
    /// What was expected when the last play came in; together with _beforeLast it allows one step
    /// back.
    /// </summary>
    private Expected? _nextBeforeLast;
    private Play? _beforeLast;

    public static IReadOnlyList<string> FaultsIn(GameInfo game, IEnumerable<Play> plays)
    {
        PlayListRules rules = new(game);
        foreach (Play play in plays)
            rules.Read(play);
        // An empty list ends up here too and is reported as a game without an end.
        rules.Check(rules._last is { PlayType: PlayType.EndGame }, "the game has no end");
        return rules._faults;
    }

    private void Check(bool holds, string fault)
    {
        // Names _last as the culprit, which is why Read stores the new play there before it runs
        // the checks.
        if (!holds)
            _faults.Add($"{game.GameKey} #{_last?.PlaySeq}: {fault} | {_last?.Description}");
    }

    private void Read(Play play)
    {
        // A repeated sequence number marks a correction. Stepping back makes the new play follow
        // the one before the overruled play: with plays 6, 7, 7 the second 7 is measured against
        // 6, so score, clock and expectation of the first 7 no longer count.
        if (_last is not null && play.PlaySeq == _last.PlaySeq)
        {
            Check(play.PlayId == _last.PlayId && _last.Description.Contains("play under review", StringComparison.Ordinal), "corrected without a review");
            (_last, _next) = (_beforeLast, _nextBeforeLast);
        }
        Play? before = _last;
        (_beforeLast, _nextBeforeLast) = (_last, _next);
        _last = play;
        Check(play.PlaySeq == (before?.PlaySeq ?? 0) + 1, "the sequence has a gap");
        CheckSpot(play);
        CheckClock(before, play);
        CheckScore(before, play);
        CheckTimeouts(before, play);
        CheckLines(play);
        CheckWords(play);
        // Has to run before _next is replaced, because _next still describes the play now being
        // read.
        CheckExpected(play);
        _next = Next(play);
    }

    private void CheckSpot(Play play)
    {
        Check((play.Team, play.Opponent) == (game.Home, game.Away) || (play.Team, play.Opponent) == (game.Away, game.Home), "strange teams");
        Check(play.YardsToEndZone is >= 1 and <= 99, "the ball is off the field");
        // Yard lines count from the nearer goal line: 70 yards to the end zone is the 30 in the
        // team's own half, 30 yards is the 30 of the opponent, and 50 belongs to nobody.
        Check(play.YardLine == Math.Min(play.YardsToEndZone, 100 - play.YardsToEndZone), "yard line and distance to the end zone differ");
        string? territory = play.YardsToEndZone == 50 ? null : play.YardsToEndZone > 50 ? play.Team : play.Opponent;
        Check(play.YardLineTerritory == territory, "wrong half");
        Check(play.Down is >= 0 and <= 4 && play.Distance >= 0 && play.Distance <= play.YardsToEndZone, "impossible down");
        // Both are zero or neither is, which separates kick-offs and tries from ordinary downs.
        Check(play.Down == 0 == (play.Distance == 0), "down without distance");
    }

    private void CheckClock(Play? before, Play play)
    {
        int clock = Clock(play);
        // Quarters last 900 seconds, overtime periods 600 unless it is the postseason.
        int length = play.Quarter <= 4 || game.SeasonType == SeasonType.POST ? 900 : 600;
        Check(clock >= 0 && clock <= length && play.TimeRemainingSeconds is >= 0 and < 60, "impossible clock");
        if (before is null)
            return;
        // The quarter number rises only on the entry after an end of quarter. An end of game keeps
        // the old number.
        bool newQuarter = before.PlayType == PlayType.EndQuarter && play.PlayType != PlayType.EndGame;
        Check(play.Quarter == before.Quarter + (newQuarter ? 1 : 0), "wrong quarter");
        Check(newQuarter || clock <= Clock(before), "the clock runs backwards");
        Check(play.PlayType != PlayType.EndQuarter || clock == 0, "a quarter ends early");
        Check(play.PlayTime >= before.PlayTime, "time runs backwards");
    }

    /// <summary>
    /// A play shows the score with its own points included, so it must equal the previous score
    /// plus what the stat lines are worth.
    /// </summary>
    private void CheckScore(Play? before, Play play)
    {
        (string? scorer, int points) = Points(play);
        int home = (before?.HomeScore ?? 0) + (scorer == game.Home ? points : 0);
        int away = (before?.AwayScore ?? 0) + (scorer == game.Away ? points : 0);
        Check((play.AwayScore, play.HomeScore) == (away, home), "the score doesn't follow from the play");
        Check(play.IsScoringPlay == points > 0, "scoring play or not");
    }

    private void CheckTimeouts(Play? before, Play play)
    {
        Check(play.AwayTimeouts is >= 0 and <= 3 && play.HomeTimeouts is >= 0 and <= 3, "impossible number of time-outs");
        // After the second and fourth quarters the number may change without anybody taking a
        // time-out, so only the range is checked there.
        if (before is null || before is { PlayType: PlayType.EndQuarter, Quarter: 2 or 4 })
            return;
        string? taker = play.PlayStats.FirstOrDefault(line => line.Type == StatType.TeamTimeout)?.Team;
        Check(play.AwayTimeouts == before.AwayTimeouts - (taker == game.Away ? 1 : 0), "time-outs of the visitors");
        Check(play.HomeTimeouts == before.HomeTimeouts - (taker == game.Home ? 1 : 0), "time-outs of the home side");
    }

    private void CheckLines(Play play)
    {
        // The order of the lines matters: their numbers are joined with spaces, as in "15 21 115",
        // and the whole text must match the pattern for this kind of play. Kinds that aren't
        // listed may have no lines.
        string lines = string.Join(' ', play.PlayStats.Select(line => (int)line.Type));
        Regex form = (play.PlayType, play.PlaySubType) switch
        {
            (PlayType.FreeKick, PlaySubType.Kickoff) => KickoffLines(),
            (PlayType.Scrimmage, PlaySubType.Rush) => RunLines(),
            (PlayType.Scrimmage, PlaySubType.Pass) => PassLines(),
            (PlayType.Scrimmage, PlaySubType.Punt) => PuntLines(),
            (PlayType.Scrimmage, PlaySubType.FieldGoal) => FieldGoalLines(),
            (PlayType.Scrimmage, PlaySubType.None) => FoulLines(),
            (PlayType.Try, PlaySubType.TryKick) => TryKickLines(),
            (PlayType.Try, PlaySubType.TryRush) => TryRushLines(),
            (PlayType.Try, PlaySubType.TryPass) => TryPassLines(),
            (PlayType.Timeout, PlaySubType.None) => TimeoutLines(),
            _ => NoLines(),
        };
        Check(form.IsMatch(lines), $"lines {lines} of play type {play.PlayType}, {play.PlaySubType}");
        // A line names an athlete completely or not at all: without an id, both name and number
        // must be empty, and with one, at least one of them is filled.
        Check(play.PlayStats.All(line => line.AthleteId is null == (line.PlayerName.Length == 0 && line.UniformNumber.Length == 0)), "half an athlete");
        foreach (PlayStat line in play.PlayStats.Where(line => line.Type == StatType.PenaltyYards))
            Check(line.Yards >= 0 && play.Penalties.Any(foul => foul.Team == line.Team && foul.Status != "Declined"
                && foul.Yards == $"{line.Yards}"), "penalty line without its foul");
        // Together with the loop above this ties fouls to lines in both directions: a line needs a
        // foul of the same team and yards, and the numbers of both must agree. Declined fouls have
        // no line.
        Check(play.Penalties.Count(foul => foul.Status != "Declined") == play.PlayStats.Count(line => line.Type == StatType.PenaltyYards), "foul without its line");
        Check(play.Penalties.All(foul => foul.PenaltyType == (foul.Team == play.Team ? "Offensive" : "Defensive")), "whose foul?");
    }

    private void CheckWords(Play play)
    {
        string text = play.Description;
        bool Says(string words) => text.Contains(words, StringComparison.OrdinalIgnoreCase);
        Check(text.Length > 0, "no description");
        Check((text == "End of Game") == (play.PlayType == PlayType.EndGame), "end of game");
        // Comparisons with == work both ways: the words must be there when the play is of that
        // kind and absent when it isn't. The checks that start with a negation only forbid the
        // words elsewhere.
        Check(Says("no play") == (play is { PlayType: PlayType.Scrimmage, PlaySubType: PlaySubType.None }), "no play");
        Check(!Says("onside") || play.PlaySubType == PlaySubType.Kickoff, "onside");
        Check(!Says("kneels to") || play.PlaySubType == PlaySubType.Rush, "kneels to");
        Check(Says("spiked the ball") == (play.PlaySubType == PlaySubType.Pass && play.PlayStats is [{ Type: StatType.PassingYards, Yards: 0 }]), "spike");
        // Equal length on top of containing the words means that the description is nothing but
        // the warning, whatever its case.
        Check(!Says("two-minute warning") || (text.Length == "Two-minute warning".Length && play.PlayType == PlayType.Timeout
            && play.PlayStats.Count == 0 && play.Quarter is 2 or 4), "two-minute warning");
    }

    private void CheckExpected(Play play)
    {
        // Nothing is expected of the first play, and the end of the game, of the fourth quarter or
        // of an overtime period may break off any situation.
        if (_next is null || play.PlayType == PlayType.EndGame || (play.PlayType == PlayType.EndQuarter && play.Quarter >= 4))
            return;
        bool newHalf = play is { PlayType: PlayType.EndQuarter, Quarter: 2 };
        if (newHalf)
        {
            // The second half starts afresh, so the situation left over from the first half is
            // dropped.
            Check(play is { Down: 0, YardsToEndZone: 65 }, "a half begins with a kick-off");
            return;
        }
        Expected actual = new(Kind(play), play.Team, play.Down, play.Distance, play.YardsToEndZone);
        bool forTwo = play is { PlayType: PlayType.Try, YardsToEndZone: 2, PlaySubType: PlaySubType.TryPass or PlaySubType.TryRush };
        // Entries that are no snap, such as time-outs, are compared without their kind but must
        // still repeat the situation that awaits. A try by run or pass may start from the 2
        // instead of the 15.
        Expected expected = _next with { Kind = actual.Kind.Length == 0 ? "" : _next.Kind, ToEndZone = forTwo ? 2 : _next.ToEndZone };
        Check(actual == expected, $"expected {expected} but got {actual}");
    }

    /// <summary>
    /// An empty kind means that the entry isn't a snap and leaves the situation as it was.
    /// </summary>
    private static string Kind(Play play) => play.PlayType switch
    {
        PlayType.FreeKick => "kick-off",
        PlayType.Scrimmage => "scrimmage",
        PlayType.Try => "try",
        _ => "",
    };

    /// <summary>
    /// Distances are those of the team in possession on this play until the ball changes hands;
    /// then the spot is turned round with 100 - spot. Scores are settled first, then fouls without
    /// a play, then the ordinary course of downs.
    /// </summary>
    private Expected? Next(Play play)
    {
        // The entry itself states how play goes on, so it is taken at its word, and this is how
        // overtime gets its first expectation.
        if (play.PlayType is PlayType.EndQuarter or PlayType.Game)
            return new(play.Down == 0 ? "kick-off" : "scrimmage", play.Team, play.Down, play.Distance, play.YardsToEndZone);
        if (Kind(play).Length == 0)
            return _next;
        (string? scorer, int points) = Points(play);
        switch (points)
        {
            // The scorer may be the defending side, so the try goes to the team of the scoring
            // line.
            case 6:
                return new("try", scorer!, 0, 0, 15);
            // Two points outside a try are a safety, and the team that had the ball kicks from its
            // own 20.
            case 2 when play.PlayType != PlayType.Try:
                return new("kick-off", play.Team, 0, 0, 80);
            case 3:
                return new("kick-off", play.Team, 0, 0, 65);
        }
        // The team that tried kicks off, whether the try succeeded or not.
        if (play.PlayType == PlayType.Try)
            return new("kick-off", play.Team, 0, 0, 65);
        if (play.PlaySubType == PlaySubType.None)
            return Foul(play);
        // Null means that the play has no such line, which differs from a line with 0 yards.
        int? Yards(params StatType[] types) => play.PlayStats.FirstOrDefault(line => types.Contains(line.Type))?.Yards;
        int penalty = PenaltyTowards(play);
        string holder = Holder(play);
        bool fumbled = Yards(StatType.FumbleForced, StatType.FumbleNotForced, StatType.FumbleOutOfBound) is not null;
        bool blocked = Yards(StatType.PuntBlocked, StatType.FieldGoalBlockedYards) is not null;
        // Holds as it is for runs and passes, and also for fumbles and blocked kicks, where the
        // yards gained already cover the whole movement of the ball.
        int spot = play.YardsToEndZone - play.YardsGained;
        if (!fumbled && !blocked && play.PlaySubType is PlaySubType.Kickoff or PlaySubType.Punt or PlaySubType.FieldGoal)
        {
            Check(fumbled || blocked || play.YardsGained == 0, "yards gained by a kick");
            // An undisturbed kick gains 0 yards, so its spot has to come from the lengths of kick
            // and return.
            spot = KickEnds(play, Yards) - penalty;
        }
        else if (!fumbled && !blocked)
        {
            // Runs, completions and sacks state their yards. An interception is the length of the
            // pass less the return: 20 yards thrown and 5 returned make 15.
            int carried = Yards(StatType.RushingYards, StatType.PassingYards, StatType.SackYardsOffense)
                ?? ((Yards(StatType.PassLength) ?? 0) - (Yards(StatType.InterceptionYards) ?? 0));
            Check(play.YardsGained == carried + penalty, $"{play.YardsGained} yards gained, {carried} by the lines and {penalty} by fouls");
            Check(penalty == 0 || (play.YardsGained >= play.Distance && carried != 0), "a foul beside a play brings a first down");
        }
        // The new side has first down, with less than 10 to go when the goal line is nearer. A
        // punt that ends 15 yards from the goal line leaves it 85 yards to go.
        if (holder != play.Team)
            return new("scrimmage", holder, 1, Math.Min(10, 100 - spot), 100 - spot);
        // Also covers a kick-off recovered by the kicking side: distance and gain are both 0, so
        // it gets a first down.
        if (play.YardsGained >= play.Distance)
            return new("scrimmage", holder, 1, Math.Min(10, spot), spot);
        // A loss lengthens the distance: second and 10 with -3 yards becomes third and 13.
        return play.Down == 4
            ? new("scrimmage", play.Opponent, 1, Math.Min(10, 100 - spot), 100 - spot)
            : new("scrimmage", holder, play.Down + 1, play.Distance - play.YardsGained, spot);
    }

    /// <summary>
    /// The down is played again unless a line awards a first down. From first and 10 at the 50,
    /// five yards against the defence give first and 5 at the 45. If the yards cover the distance
    /// but that line is missing, the expected distance is 0 or less, which no valid down can match.
    /// </summary>
    private Expected Foul(Play play)
    {
        bool firstDown = play.PlayStats.Any(line => line.Type == StatType.Penalty1orTD);
        int spot = play.YardsToEndZone - play.YardsGained;
        Check(play.YardsGained == PenaltyTowards(play), "a foul costs something else than it gains");
        return firstDown
            ? new("scrimmage", play.Team, 1, Math.Min(10, spot), spot)
            : new("scrimmage", play.Team, play.Down, play.Distance - play.YardsGained, spot);
    }

    /// <summary>How many yards accepted fouls have moved the ball forward for the play's team.</summary>
    private static int PenaltyTowards(Play play) => play.PlayStats.Where(line => line.Type == StatType.PenaltyYards)
        .Sum(line => line.Team == play.Team ? -line.Yards : line.Yards);

    private static string Holder(Play play)
    {
        // Kicks hand the ball to the opponent by default. The lines are then read in order and the
        // last change of possession wins, so an interception followed by a lost fumble ends with
        // the right team. Touchdown lines don't matter here, since Next has dealt with scores
        // already.
        string holder = play.PlaySubType is PlaySubType.Kickoff or PlaySubType.Punt or PlaySubType.FieldGoal ? play.Opponent : play.Team;
        foreach (PlayStat line in play.PlayStats)
        {
            holder = line.Type switch
            {
                StatType.InterceptionYards or StatType.KickoffRecovery or StatType.MiscellaneousYards => line.Team,
                StatType.OwnRecoveringBall or StatType.OpponentRecoveringBall => line.Team,
                _ => holder,
            };
        }
        return holder;
    }

    /// <summary>The distance between the ball and the goal line that the kicking side attacks, once kick and return are over.</summary>
    private static int KickEnds(Play play, Func<StatType[], int?> yards)
    {
        // The delegate type takes a plain array; this wrapper lets the calls below list their
        // types again.
        int? Yards(params StatType[] types) => yards(types);
        // A missed field goal is given up 8 yards behind the line of scrimmage, but no nearer than
        // the 20: from 30 yards out the result is 38, from 5 it is 20.
        if (Yards(StatType.FieldGoalMissedYards) is not null)
            return Math.Max(play.YardsToEndZone + 8, 20);
        if (Yards(StatType.KickoffYardsTouchback) is not null)
            return 30;
        if (Yards(StatType.PuntYardsTouchback) is not null)
            return 20;
        if (Yards(StatType.KickoffOutOfBound) is not null)
            return 40;
        int kick = Yards(StatType.KickoffYards, StatType.PuntYards) ?? 0;
        // A kick-off from 65 that flies 63 yards and comes back 22 ends at 65 - 63 + 22 = 24.
        return play.YardsToEndZone - kick + (Yards(StatType.KickoffReturnYards, StatType.PuntReturnYards) ?? 0);
    }

    private static (string? Scorer, int Points) Points(Play play)
    {
        // The first line worth points decides, and its team is the scorer, which may be the side
        // without the ball.
        foreach (PlayStat line in play.PlayStats)
        {
            int points = line.Type switch
            {
                StatType.RushingYardsTD or StatType.PassingYardsTD or StatType.InterceptionYardsTD
                    or StatType.KickoffReturnYardsTD or StatType.PuntReturnYardsTD or StatType.OwnRecoveringBallTD
                    or StatType.OpponentRecoveringBallTD or StatType.MiscellaneousYardsTD or StatType.KickoffRecoveryTD => 6,
                StatType.FieldGoalYards => 3,
                StatType.TwoExtraPointsPass or StatType.TwoExtraPointsRush or StatType.SafetyDefense => 2,
                StatType.ExtraPoint => 1,
                _ => 0,
            };
            if (points > 0)
                return (line.Team, points);
        }
        return (null, 0);
    }

    private static int Clock(Play play) => (play.TimeRemainingMinutes * 60) + play.TimeRemainingSeconds;

    /// <summary>
    /// The leading spaces belong to the pattern, so it can follow another number directly, and the
    /// outer brackets let a ? make the whole of it optional. A constant, because attributes accept
    /// nothing else.
    /// </summary>
    private const string Fumble = "( 54| 5[23] (55|56|(59|60) 106))";

    [GeneratedRegex($"^(44 410|41 410 93|41( (46|49|107|108))? 410|41 45 410{Fumble}?)$")]
    private static partial Regex KickoffLines();

    /// <summary>
    /// Accepts "11" alone, or "10" with at most one ending, such as "10 54" or "10 52 59 106".
    /// </summary>
    [GeneratedRegex($"^(11|10({Fumble}| 89| 93)?)$")]
    private static partial Regex RunLines();

    [GeneratedRegex($"^(15|14 115|16 22 115|15 21 115({Fumble}| 89| 93)?|112 19 2[56]|20({Fumble}| 89)?)$")]
    private static partial Regex PassLines();

    [GeneratedRegex($"^(32|29( 34| 33({Fumble}| 93)?)?|2 6[34])$")]
    private static partial Regex PuntLines();

    [GeneratedRegex("^(69|70|71 6[34])$")]
    private static partial Regex FieldGoalLines();

    [GeneratedRegex("^(93|93 5|93 93)$")]
    private static partial Regex FoulLines();

    [GeneratedRegex("^7[234]$")]
    private static partial Regex TryKickLines();

    [GeneratedRegex("^7[56]$")]
    private static partial Regex TryRushLines();

    [GeneratedRegex("^(77 104|78 105)$")]
    private static partial Regex TryPassLines();

    /// <summary>
    /// Empty for the two-minute warning, which is a time-out that no team takes.
    /// </summary>
    [GeneratedRegex("^(68)?$")]
    private static partial Regex TimeoutLines();

    [GeneratedRegex("^$")]
    private static partial Regex NoLines();
}
