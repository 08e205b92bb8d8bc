/*
 * Ranks a squad by position and derives from it the starters, the weighted lists of runners and
 * targets, and the strengths in attack and defence. The constructor sorts each position by overall
 * rating, and Arrange works out the rest from those lists. Lose and SendInReserves change the
 * lists and then call Arrange again, which keeps the properties in step with them. Runner, Target
 * and Defender draw an athlete by dice, so each call uses up rolls of the repeatable sequence.
 */
using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>The line-up of a team in a game, and how strong each part of it is. Injured athletes drop out of it.</summary>
internal sealed class DepthChart
{
    /// <summary>
    /// Relative weights by place in the depth list. Pick scales its roll to their sum, so they
    /// needn't add up to 1. The length of an array limits how many athletes of the position take
    /// part.
    /// </summary>
    private static readonly double[] _carriesByDepth = [0.60, 0.29, 0.11];
    private static readonly Dictionary<Position, double[]> _targetsByDepth = new()
    {
        [Position.WR] = [0.25, 0.19, 0.13, 0.08, 0.05],
        [Position.TE] = [0.14, 0.06],
        [Position.RB] = [0.08, 0.05, 0.02],
    };

    private readonly Dictionary<Position, List<Athlete>> _depth;
    private (Athlete Athlete, double Weight)[] _runners = [];
    private (Athlete Athlete, double Weight)[] _targets = [];
    private bool _reserves;

    public DepthChart(IEnumerable<Athlete> squad)
    {
        _depth = squad.GroupBy(athlete => athlete.Position)
            .ToDictionary(group => group.Key, group => group.OrderByDescending(athlete => athlete.Ratings.Overall).ToList());
        Arrange();
    }

    public Athlete Quarterback { get; private set; } = null!;
    public Athlete Kicker { get; private set; } = null!;
    public Athlete Punter { get; private set; } = null!;
    public Athlete KickReturner { get; private set; } = null!;
    public Athlete PuntReturner { get; private set; } = null!;

    /// <summary>Strength compared with the league's average, which is 0; 1 is a lot.</summary>
    public double Passing { get; private set; }
    public double Running { get; private set; }
    public double AgainstPass { get; private set; }
    public double AgainstRun { get; private set; }
    public double Rush { get; private set; }

    public Athlete Runner(Dice dice) => Pick(dice, _runners);

    public Athlete Target(Dice dice) => Pick(dice, _targets);

    public Athlete Defender(Dice dice, params ReadOnlySpan<Position> positions)
    {
        // Draws the position first, so each one passed in is equally likely, however many athletes
        // it has.
        List<Athlete> athletes = At(positions[(int)(dice.Roll() * positions.Length)]);
        return dice.Pick(athletes);
    }

    public void Lose(Athlete athlete)
    {
        // The last athlete at a position stays even when injured, so no list runs empty. His
        // position must occur in the squad, or the lookup throws.
        if (_depth[athlete.Position].Count > 1 && _depth[athlete.Position].Remove(athlete))
            Arrange();
    }

    /// <summary>Replaces the starters by their substitutes, once a game is decided.</summary>
    public void SendInReserves()
    {
        // A second reversal would bring the starters back.
        if (_reserves)
            return;
        _reserves = true;
        foreach (List<Athlete> athletes in _depth.Values)
            athletes.Reverse();
        Arrange();
    }

    private void Arrange()
    {
        Quarterback = At(Position.QB)[0];
        Kicker = At(Position.K)[0];
        Punter = At(Position.P)[0];
        KickReturner = At(Position.KR)[0];
        PuntReturner = At(Position.PR)[0];
        _runners = [.. ByDepth(Position.RB, _carriesByDepth)];
        _targets = [.. _targetsByDepth.SelectMany(position => ByDepth(position.Key, position.Value))];
        // Most of the targets sit on the bench, so their average is this much below that of starters.
        const int fewerOnBench = 8;
        double hands = _targets.Average(target => target.Athlete.Ratings.Skill) + fewerOnBench;
        Passing = (0.6 * Edge(Quarterback.Ratings.Skill)) + (0.4 * Edge(hands));
        Running = Edge(_runners[0].Athlete.Ratings.Overall);
        AgainstPass = (0.7 * Edge(Skill(Position.CB, Position.S))) + (0.3 * Edge(Skill(Position.LB)));
        AgainstRun = Edge(Skill(Position.DT, Position.LB));
        Rush = Edge(Skill(Position.DE, Position.DT));
    }

    /// <summary>The athletes for a position. When all of them are injured, the best from other positions fill in.</summary>
    private List<Athlete> At(Position position) =>
        _depth.TryGetValue(position, out List<Athlete>? athletes) && athletes.Count > 0
            ? athletes
            : [_depth.Values.SelectMany(all => all).MaxBy(athlete => athlete.Ratings.Speed)!];

    private IEnumerable<(Athlete Athlete, double Weight)> ByDepth(Position position, double[] shares)
    {
        const double pointsForMore = 40.0;
        // Zip stops at the shorter side, so surplus athletes get no share. A rating of 75 leaves
        // the share as it is; 95 multiplies it by about 1.65.
        return At(position).Zip(shares, (athlete, share) => (athlete, share * Math.Exp((athlete.Ratings.Overall - 75) / pointsForMore)));
    }

    /// <summary>
    /// Averages the averages of the positions, so each weighs the same. The bench counts too, which
    /// makes the order of the lists irrelevant here.
    /// </summary>
    private double Skill(params ReadOnlySpan<Position> positions)
    {
        double sum = 0;
        foreach (Position position in positions)
            sum += At(position).Average(athlete => athlete.Ratings.Skill);
        return sum / positions.Length;
    }

    /// <summary>
    /// A rating of 90 gives 1, and 75 gives -0.5.
    /// </summary>
    private static double Edge(double rating)
    {
        const double average = 80, spread = 10;
        return (rating - average) / spread;
    }

    private static Athlete Pick(Dice dice, (Athlete Athlete, double Weight)[] from)
    {
        // With weights 0.6, 0.3 and 0.1, a roll of 0.7 leaves 0.1 after the first athlete and
        // falls below zero at the second, who is picked.
        double left = dice.Roll() * from.Sum(one => one.Weight);
        foreach ((Athlete athlete, double weight) in from)
        {
            left -= weight;
            if (left < 0)
                return athlete;
        }
        // Reached only when rounding leaves nothing below zero after the last weight.
        return from[^1].Athlete;
    }
}
