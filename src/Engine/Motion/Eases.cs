namespace Zarn.Engine.Motion;

/// <summary>The usual curves for motions. Any function of the same form can be used too.</summary>
public static class Eases
{
    private const float Overshoot = 1.70158f;

    /// <summary>Always the same speed.</summary>
    public static Ease Linear { get; } = static t => t;

    /// <summary>The game's curve for things that arrive: fast at first, then coming to rest.</summary>
    public static Ease Settle { get; } = Bezier(0.2f, 0.8f, 0.2f, 1);

    /// <summary>The game's curve for things that leave: slow at first, then speeding up.</summary>
    public static Ease Leave { get; } = Bezier(0.5f, 0, 0.9f, 0.4f);

    /// <summary>A soft curve, made from a sine.</summary>
    public static Ease InSine { get; } = static t => t >= 1 ? 1 : 1 - MathF.Cos(t * MathF.PI / 2);
    /// <inheritdoc cref="InSine"/>
    public static Ease OutSine { get; } = Out(InSine);
    /// <inheritdoc cref="InSine"/>
    public static Ease InOutSine { get; } = InOut(InSine);

    /// <summary>Grows with the square of the time.</summary>
    public static Ease InQuad { get; } = static t => t * t;
    /// <inheritdoc cref="InQuad"/>
    public static Ease OutQuad { get; } = Out(InQuad);
    /// <inheritdoc cref="InQuad"/>
    public static Ease InOutQuad { get; } = InOut(InQuad);

    /// <summary>Grows with the third power of the time.</summary>
    public static Ease InCubic { get; } = static t => t * t * t;
    /// <inheritdoc cref="InCubic"/>
    public static Ease OutCubic { get; } = Out(InCubic);
    /// <inheritdoc cref="InCubic"/>
    public static Ease InOutCubic { get; } = InOut(InCubic);

    /// <summary>Grows with the fourth power of the time.</summary>
    public static Ease InQuart { get; } = static t => t * t * t * t;
    /// <inheritdoc cref="InQuart"/>
    public static Ease OutQuart { get; } = Out(InQuart);
    /// <inheritdoc cref="InQuart"/>
    public static Ease InOutQuart { get; } = InOut(InQuart);

    /// <summary>Grows with the fifth power of the time.</summary>
    public static Ease InQuint { get; } = static t => t * t * t * t * t;
    /// <inheritdoc cref="InQuint"/>
    public static Ease OutQuint { get; } = Out(InQuint);
    /// <inheritdoc cref="InQuint"/>
    public static Ease InOutQuint { get; } = InOut(InQuint);

    /// <summary>Doubles ten times on the way.</summary>
    public static Ease InExpo { get; } = static t => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10);
    /// <inheritdoc cref="InExpo"/>
    public static Ease OutExpo { get; } = Out(InExpo);
    /// <inheritdoc cref="InExpo"/>
    public static Ease InOutExpo { get; } = InOut(InExpo);

    /// <summary>Follows a quarter of a circle.</summary>
    public static Ease InCirc { get; } = static t => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t));
    /// <inheritdoc cref="InCirc"/>
    public static Ease OutCirc { get; } = Out(InCirc);
    /// <inheritdoc cref="InCirc"/>
    public static Ease InOutCirc { get; } = InOut(InCirc);

    /// <summary>Swings like a spring.</summary>
    public static Ease InElastic { get; } = Elastic(period: 0.3f);
    /// <inheritdoc cref="InElastic"/>
    public static Ease OutElastic { get; } = Out(InElastic);
    /// <inheritdoc cref="InElastic"/>
    public static Ease InOutElastic { get; } = InOut(Elastic(period: 0.45f));

    /// <summary>Draws back before it starts, or goes a little too far and returns.</summary>
    public static Ease InBack { get; } = Back(Overshoot);
    /// <inheritdoc cref="InBack"/>
    public static Ease OutBack { get; } = Out(InBack);
    /// <inheritdoc cref="InBack"/>
    public static Ease InOutBack { get; } = InOut(Back(Overshoot * 1.525f));

    /// <summary>Bounces like a ball that has been dropped.</summary>
    public static Ease OutBounce { get; } = Bounce;
    /// <inheritdoc cref="OutBounce"/>
    public static Ease InBounce { get; } = Out(Bounce);
    /// <inheritdoc cref="OutBounce"/>
    public static Ease InOutBounce { get; } = InOut(InBounce);

    /// <summary>The curve that style sheets call cubic-bezier, given by its two handles between (0, 0) and (1, 1).</summary>
    public static Ease Bezier(float x1, float y1, float x2, float y2) => time =>
    {
        if (time is <= 0 or >= 1)
            return time;
        // The curve gives the time for its parameter, but the parameter for a time is wanted. The time never decreases, so it can be
        // found by halving.
        float low = 0, high = 1, at = time;
        for (int i = 0; i < 22; i++)
        {
            if (Along(at, x1, x2) < time)
                low = at;
            else
                high = at;
            at = (low + high) / 2;
        }
        return Along(at, y1, y2);
    };

    private static float Along(float at, float first, float second)
    {
        float rest = 1 - at;
        return 3 * rest * rest * at * first + 3 * rest * at * at * second + at * at * at;
    }

    private static Ease Out(Ease ease) => t => 1 - ease(1 - t);

    private static Ease InOut(Ease ease) => t => t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

    private static Ease Back(float overshoot) => t => t >= 1 ? 1 : t * t * ((overshoot + 1) * t - overshoot);

    private static Ease Elastic(float period) => t => t is <= 0 or >= 1 ? t
        : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t - 1 - period / 4) * 2 * MathF.PI / period);

    private static float Bounce(float t)
    {
        const float height = 7.5625f, width = 2.75f;
        return t switch
        {
            >= 1 => 1,
            < 1 / width => height * t * t,
            < 2 / width => height * Square(t - 1.5f / width) + 0.75f,
            < 2.5f / width => height * Square(t - 2.25f / width) + 0.9375f,
            _ => height * Square(t - 2.625f / width) + 0.984375f,
        };
    }

    private static float Square(float t) => t * t;
}

/// <summary>The curve of a motion: the share of the way that is done after a share of the time, both from 0 to 1.</summary>
public delegate float Ease(float time);
