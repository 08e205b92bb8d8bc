using Zarn.Engine.Motion;

namespace Zarn.UI.Stadium;

/// <summary>Animates things that fall away from the viewer, and land in their place.</summary>
internal static class Landing
{
    private const float Falling = 0.2f;

    /// <summary>Adds the fall of an element to an animation.</summary>
    /// <param name="motion">The animation.</param>
    /// <param name="thing">The element. It is invisible until it falls.</param>
    /// <param name="at">The second at which it lands.</param>
    /// <param name="from">Its scale at the start of the fall.</param>
    /// <param name="falling">The duration of the fall, in seconds.</param>
    public static TweenSequence Land(this TweenSequence motion, Element thing, float at, float from, float falling = Falling)
    {
        thing.Opacity = 0;
        return motion
            .Insert(at - falling, thing.FadeTo(1, new Pace(falling, Eases.Linear)))
            .Insert(at - falling, thing.ScaleTo(1, new Pace(falling, Eases.InQuad)).From(new(from)));
    }
}
