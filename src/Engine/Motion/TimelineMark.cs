namespace Zarn.Engine.Motion;

/// <summary>Something with a name that happens on a timeline: at a time in seconds, or when all its steps have ended.</summary>
public readonly record struct TimelineMark(string Name, float? At = null)
{
    /// <summary>At the end of the steps; at once where there are none yet.</summary>
    public static implicit operator TimelineMark(string name) => new(name);

    /// <summary>At a time.</summary>
    public static implicit operator TimelineMark((string Name, float At) mark) => new(mark.Name, mark.At);
}
