using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// What happens in one state of a <see cref="UiAnimatorInterface"/>. Flows wait for its events, so they are declared even before
/// its steps are drawn.
/// </summary>
public sealed class Timeline(params IReadOnlyList<TransitionStep> steps)
{
    /// <summary>Told to the animator's listeners, each once per run and in their order.</summary>
    public IReadOnlyList<TimelineMark> Events { get; init; } = [];

    /// <summary>Sounds that it plays.</summary>
    public IReadOnlyList<TimelineMark> Sounds { get; init; } = [];

    /// <summary>Whether it begins again at its end.</summary>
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

/// <summary>Something with a name that happens on a timeline: at a time in seconds, or when all its steps have ended.</summary>
public readonly record struct TimelineMark(string Name, float? At = null)
{
    /// <summary>At the end of the steps; at once where there are none yet.</summary>
    public static implicit operator TimelineMark(string name) => new(name);

    /// <summary>At a time.</summary>
    public static implicit operator TimelineMark((string Name, float At) mark) => new(mark.Name, mark.At);
}
