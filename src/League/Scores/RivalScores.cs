using System.Collections.Concurrent;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Rivals;

namespace Zarn.League.Scores;

/// <summary>Works out the points of rivals' line-ups at a moment, including their coach's help.</summary>
internal sealed class RivalScores(GameRun[] games, DateTime moment, CoachBooster coach)
{
    /// <summary>Worked out only when needed: to look at a line-up, nobody needs the points.</summary>
    private readonly Lazy<AthletePoints> _points = new(() => AthletePoints.Of(games, moment));

    /// <summary>Shared between line-ups, because most rivals call the coach at the same few moments.</summary>
    private readonly ConcurrentDictionary<(GameRun Game, CoachCall Call, int From), Help?> _helps = new();

    public decimal Of(RivalTeam team)
    {
        decimal score = team.Cards.Sum(card => _points.Value.Of(card.Card));
        foreach (Help help in HelpsFor(team))
            score += help.Booster.Share * team.Cards.Sum(card => help.Points.Of(card.Card));
        return score;
    }

    /// <summary>The line-up with the boosters it has had so far, for players who look at it.</summary>
    public Lineup LineupOf(RivalTeam team, Contest contest) => team.ToLineup(contest, [.. HelpsFor(team).Select(help => help.Booster)]);

    /// <summary>
    /// The coach's help in the game in which most of the line-up play. He can be called again only when the help before has ended.
    /// </summary>
    private IEnumerable<Help> HelpsFor(RivalTeam team)
    {
        if (team.Calls.Length == 0 || games.MaxBy(game => team.Cards.Count(card => game.Has(card.Card.Team))) is not { } game)
            yield break;
        int from = 0;
        foreach (CoachCall call in team.Calls)
        {
            if (_helps.GetOrAdd((game, call, from), Find) is not { } help)
                continue;
            yield return help;
            from = help.Over;
        }
    }

    /// <returns>Null when the moment of the call hasn't come.</returns>
    private Help? Find((GameRun Game, CoachCall Call, int From) wanted)
    {
        (GameRun game, CoachCall call, int from) = wanted;
        int told = game.Told(moment);
        int called = Next(from, play => play.Quarter == call.Quarter && play.SecondsLeft <= call.SecondsLeft);
        if (called == told)
            return null;
        // The help begins with the next play, as it does when a player calls.
        var booster = new AppliedBooster(game.Key, DateTimeOffset.FromUnixTimeSeconds(game.Plays[called].Play.PlayTime + 1).UtcDateTime, coach.Duration, (decimal)coach.Value, called + 1);
        return booster.In(game, told) is { } span
            ? new Help(booster, AthletePoints.Of(game, told, span), Next(called + 1, span.IsReached))
            : new Help(booster, new AthletePoints(), told);

        int Next(int number, Predicate<Play> fits)
        {
            while (number < told && !fits(game.Plays[number].Play))
                number++;
            return number;
        }
    }

    /// <param name="Points">The athletes' points while he helps.</param>
    /// <param name="Over">Number of the play from which on he can be called again.</param>
    private sealed record Help(AppliedBooster Booster, AthletePoints Points, int Over);
}
