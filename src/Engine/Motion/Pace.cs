namespace Zarn.Engine.Motion;

/// <summary>How long a motion takes, and its curve. The default takes no time.</summary>
public readonly record struct Pace(float Seconds, Ease? Ease)
{
    /// <summary>The pace for leaving: two thirds of the time, and speeding up.</summary>
    public Pace Leaving => new(Seconds * 2 / 3, Eases.Leave);

    /// <summary>A number of seconds, with the usual curve.</summary>
    public static implicit operator Pace(float seconds) => new(seconds, Eases.Settle);
}
