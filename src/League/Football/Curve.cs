namespace Zarn.League.Football;

/// <summary>
/// The distribution of a play's yards, given by points: a share of all plays, and the yards below which they stay. Between the points
/// it is linear.
/// </summary>
internal sealed class Curve(params (double Share, double Yards)[] points)
{
    /// <param name="edge">How much better the attacker is than the defender: 0 when they are equal; 1 is a lot.</param>
    public int Roll(Dice dice, double edge = 0)
    {
        const double pull = 0.2;
        double luck = Math.Pow(dice.Roll(), Math.Exp(-pull * edge));
        int upper = 1;
        while (points[upper].Share < luck)
            upper++;
        (double fromShare, double from) = points[upper - 1];
        (double toShare, double to) = points[upper];
        return (int)Math.Round(from + ((to - from) * (luck - fromShare) / (toShare - fromShare)));
    }
}
