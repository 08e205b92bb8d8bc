using System.Numerics;

namespace Zarn.Engine.Motion;

/// <summary>The path of a thrown ball, for everything that flies on the screen.</summary>
public static class Arc
{
    /// <summary>The place after a share of the way: on an arc whose height is a fifth of the distance.</summary>
    public static Vector2 At(Vector2 from, Vector2 to, float share) =>
        Vector2.Lerp(from, to, share) - new Vector2(0, Vector2.Distance(from, to) / 5 * 4 * share * (1 - share));
}
