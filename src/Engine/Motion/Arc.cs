using System.Numerics;

namespace Zarn.Engine.Motion;

/// <summary>The way of a thrown ball, which everything that flies takes.</summary>
public static class Arc
{
    /// <summary>Where it is after a share of its way: as far ahead as usual, but on an arc a fifth as high as the throw is long.</summary>
    public static Vector2 At(Vector2 from, Vector2 to, float share) =>
        Vector2.Lerp(from, to, share) - new Vector2(0, Vector2.Distance(from, to) / 5 * 4 * share * (1 - share));
}
