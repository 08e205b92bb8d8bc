using System.Collections.Concurrent;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Rivals;

namespace Zarn.League.Scores;

/// <summary>What the line-ups of other managers have earned by a moment, with the help of their coach.</summary>
internal sealed class RivalScores(GameRun[] games, DateTime moment, CoachBooster coach)
{
    /// <summary>Who only looks at line-ups doesn't need them.</summary>
    private readonly Lazy<AthletePoints> _points = new(() => AthletePoints.Of(games, moment));

    /// <summary>Most call at the same few moments.</summary>
    private readonly ConcurrentDictionary<(GameRun Game, CoachCall Call, int From), Help?> _helps = new();

    public decimal Of(RivalTeam team)
    {
        decimal score = team.Cards.Sum(card => _points.Value.Of(card.Card));
        foreach (Help help in HelpsFor(team))
            score += help.Booster.Share * team.Cards.Sum(card => help.Points.Of(card.Card));
        return score;
    }

    /// <summary>The line-up as it stands, for those who look into it.</summary>
    public Lineup LineupOf(RivalTeam team, Contest contest) => team.ToLineup(contest, [.. HelpsFor(team).Select(help => help.Booster)]);

    /// <summary>The coach goes where most of the team play, and one call follows the other.</summary>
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

    /// <returns>Null when the coach hasn't come.</returns>
    private Help? Find((GameRun Game, CoachCall Call, int From) wanted)
    {
        (GameRun game, CoachCall call, int from) = wanted;
        int told = game.Told(moment);
        int called = Next(from, play => play.Quarter == call.Quarter && play.SecondsLeft <= call.SecondsLeft);
        if (called == told)
            return null;
        // He helps from the next play on, as he does whom a player calls.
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

    /// <param name="Points">What athletes have earned meanwhile.</param>
    /// <param name="Over">Number of the play after which he can be called again.</param>
    private sealed record Help(AppliedBooster Booster, AthletePoints Points, int Over);
}
