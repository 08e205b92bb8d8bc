namespace Zarn.Engine.Motion;

/// <summary>How long a motion takes and on which curve. Nothing at all takes no time.</summary>
public readonly record struct Pace(float Seconds, Ease? Ease)
{
    /// <summary>The same on the way out: two thirds of the time, speeding up.</summary>
    public Pace Leaving => new(Seconds * 2 / 3, Eases.Leave);

    /// <summary>A time alone comes to rest like everything else in the house.</summary>
    public static implicit operator Pace(float seconds) => new(seconds, Eases.Settle);
}
