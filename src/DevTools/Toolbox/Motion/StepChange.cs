/*
 * Animates, skips or restores one property of an element. The base class hides the value's type,
 * so changes of different types can be handled alike.
 */
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>A change of one property in a step.</summary>
internal abstract class StepChange
{
    public abstract Tween Start(Element element);
    public abstract void Skip(Element element);
    public abstract Action Remember(Element element);
}

internal sealed class StepChange<T>(Property<T> property, T? from, T to, Pace pace, bool isRelative) : StepChange where T : struct
{
    public override Tween Start(Element element)
    {
        ValueTween<T> tween = new(element, property, to, pace);
        if (from is { } start)
            tween.StartFrom(start);
        return isRelative ? tween.Relative() : tween;
    }

    /// <summary>
    /// With a start of 10 and a relative change of 5 this writes 15. Without a start it adds to the
    /// current value, so skipping twice adds twice.
    /// </summary>
    public override void Skip(Element element) =>
        property.Write(element, isRelative ? property.Arithmetic.Add(from ?? property.Read(element), to) : to);

    /// <summary>
    /// The value is read now, and the returned action writes it back later.
    /// </summary>
    public override Action Remember(Element element)
    {
        T now = property.Read(element);
        return () => property.Write(element, now);
    }
}
