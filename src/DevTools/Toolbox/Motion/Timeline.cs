using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// The motions, events and sounds of a state of a <see cref="UiAnimatorInterface"/>. Code may wait for its events, so they are declared
/// even when it has no steps yet.
/// </summary>
public sealed class Timeline(params IReadOnlyList<TransitionStep> steps)
{
    /// <summary>Events for the animator's listeners. Each is raised once per run, in this order.</summary>
    public IReadOnlyList<TimelineMark> Events { get; init; } = [];

    /// <summary>An event for when another state is entered, also when that ends this one early.</summary>
    public string? ExitEvent { get; init; }

    /// <summary>The sounds to play.</summary>
    public IReadOnlyList<TimelineMark> Sounds { get; init; } = [];

    /// <summary>Whether it starts again at its end.</summary>
    public bool Loops { get; init; }

    internal IReadOnlyList<TransitionStep> Steps => steps;

    internal StepRun Run(UiAnimatorInterface animator)
    {
        StepRun run = new(steps, TransitionGroupType.Parallel, repeats: Loops);
        TweenSequence line = run.Line.For(animator);
        float end = float.IsFinite(line.FullDuration) ? line.FullDuration : 0;
        foreach (TimelineMark sound in Sounds)
            line.Call(sound.At ?? end, () => Stage.Current.Sounds?.Post(sound.Name, animator.Owner));
        foreach (TimelineMark mark in Events)
            line.Call(mark.At ?? end, () => animator.RaiseEventFromAnimation(mark.Name));
        if (Loops)
            line.Repeat();
        return run;
    }
}

/// <summary>A named mark on a timeline, at a time in seconds; null for when all steps have ended.</summary>
public readonly record struct TimelineMark(string Name, float? At = null)
{
    /// <summary>A mark at the end of all steps; at once when there are none.</summary>
    public static implicit operator TimelineMark(string name) => new(name);

    /// <summary>A mark at a time.</summary>
    public static implicit operator TimelineMark((string Name, float At) mark) => new(mark.Name, mark.At);
}
