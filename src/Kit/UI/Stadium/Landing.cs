using Zarn.Engine.Motion;

namespace Zarn.UI.Stadium;

/// <summary>Things that fall towards whoever looks, and land in their place.</summary>
internal static class Landing
{
    private const float Falling = 0.2f;

    /// <summary>Has something land as a part of a motion.</summary>
    /// <param name="motion">What else moves.</param>
    /// <param name="thing">It isn't seen before.</param>
    /// <param name="at">After how many seconds it lies there.</param>
    /// <param name="from">How many times as large it is at first.</param>
    /// <param name="falling">For how many seconds it falls.</param>
    public static TweenSequence Land(this TweenSequence motion, Element thing, float at, float from, float falling = Falling)
    {
        thing.Opacity = 0;
        return motion
            .Insert(at - falling, thing.FadeTo(1, new Pace(falling, Eases.Linear)))
            .Insert(at - falling, thing.ScaleTo(1, new Pace(falling, Eases.InQuad)).From(new(from)));
    }
}
