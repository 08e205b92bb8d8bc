using Zarn.League.Events;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>
/// Picks a good line-up from cards at hand: starts with the best and exchanges one card after the other until rules and salary
/// cap are kept and nothing gets better.
/// </summary>
internal sealed class Scout
{
    private readonly Contest _contest;
    private readonly Candidate[] _candidates;
    private readonly int[] _chosen;
    private readonly Card[] _cards;

    private Scout(Contest contest, Candidate[] candidates)
    {
        _contest = contest;
        _candidates = candidates;
        _chosen = [.. Enumerable.Range(0, candidates.Length).OrderByDescending(place => candidates[place].Value).Take(contest.Constraint.ActiveSlots)];
        _cards = [.. _chosen.Select(place => candidates[place].Card)];
    }

    /// <returns>A line-up that the event allows, or null when none was found.</returns>
    public static Candidate[]? Pick(Contest contest, Candidate[] candidates)
    {
        if (candidates.Length < contest.Constraint.ActiveSlots)
            return null;
        var scout = new Scout(contest, candidates);
        double worth = scout.Worth();
        while (scout.FindBetter(ref worth) is (int slot, int place))
            scout.Place(slot, place);
        return scout.IsAllowed ? [.. scout._chosen.Select(place => candidates[place])] : null;
    }

    private bool IsAllowed => _contest.Rules.Missed(_cards) == 0 && Salary <= _contest.Constraint.SalaryCap;

    private int Salary
    {
        get
        {
            int salary = 0;
            foreach (int place in _chosen)
                salary += _candidates[place].Salary;
            return salary;
        }
    }

    private double Value
    {
        get
        {
            double value = 0;
            foreach (int place in _chosen)
                value += _candidates[place].Value;
            return value;
        }
    }

    private (int Slot, int Place)? FindBetter(ref double best)
    {
        (int, int)? better = null;
        for (int slot = 0; slot < _chosen.Length; slot++)
        {
            int old = _chosen[slot];
            for (int place = 0; place < _candidates.Length; place++)
            {
                if (_chosen.Contains(place))
                    continue;
                Place(slot, place);
                // Broken rules only lower the worth, so they needn't be counted when the value alone isn't better.
                if (Value > best && Worth() is var worth && worth > best)
                    (best, better) = (worth, (slot, place));
                Place(slot, old);
            }
        }
        return better;
    }

    private void Place(int slot, int place)
    {
        _chosen[slot] = place;
        _cards[slot] = _candidates[place].Card;
    }

    /// <summary>
    /// Expected points, minus penalties for broken rules and a salary above the cap, so high that keeping the rules always pays.
    /// </summary>
    private double Worth()
    {
        const double brokenRule = 1_000, overCap = 100, dollar = 0.005;
        int over = Salary - _contest.Constraint.SalaryCap;
        return Value - (_contest.Rules.Missed(_cards) * brokenRule) - (over > 0 ? overCap + (over * dollar) : 0);
    }

    /// <summary>A card that may be picked, at its salary in this event.</summary>
    /// <param name="Value">The points expected of it.</param>
    internal readonly record struct Candidate(Guid CardId, Card Card, int Salary, double Value);
}
