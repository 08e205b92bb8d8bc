using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>A transition that consists of steps.</summary>
public sealed class TransitionGroup(params IReadOnlyList<TransitionStep> steps) : AbstractTransitionGroup
{
    private TweenSequence? _run;

    /// <summary>Whether the steps run at the same time or one after another.</summary>
    public TransitionGroupType Type { get; init; }

    /// <summary>How often the group runs; <see cref="Tween.Endless"/> for no end.</summary>
    public int Cycles { get; init; } = 1;

    /// <summary>How each cycle begins.</summary>
    public Loop Loop { get; init; }

    /// <summary>Seconds between the last step and the end of each cycle.</summary>
    public float ClosingDelay { get; init; }

    /// <summary>Whether it follows real time instead of game time.</summary>
    public bool InRealTime { get; init; }

    /// <summary>The point in the frame at which it is updated.</summary>
    public MotionPhase Phase { get; init; }

    /// <summary>A group that runs after this one. The callbacks are then called after that.</summary>
    public TransitionGroup? Next { get; init; }

    /// <summary>Raised when a run starts, even when it is skipped.</summary>
    public event Action? Started;

    /// <summary>Raised when this group has ended, without the next one.</summary>
    public event Action? Completed;

    public override bool HasInfinitelyLoopingTransition => Cycles < 0;

    protected internal override IEnumerable<Element> Elements => steps.Select(static step => step.Element).OfType<Element>();

    public override void RunTransitions(params Action?[] onComplete)
    {
        CancelTransitions();
        Guard.Raise(Started);
        StepRun run = new(steps, Type, repeats: Cycles != 1);
        if (ClosingDelay > 0)
            run.Line.Interval(ClosingDelay);
        if (InRealTime)
            run.Line.InRealTime();
        run.Line.Repeat(Cycles, Loop).In(Phase).Then(() => Complete(onComplete));
        _run = run.Line;
        run.Begin();
    }

    public override void RunImmediate(params Action?[] onComplete)
    {
        CancelTransitions();
        Guard.Raise(Started);
        foreach (TransitionStep step in steps)
            step.Skip();
        Next?.RunImmediate();
        Call(onComplete);
        Guard.Raise(Completed);
    }

    public override void CancelTransitions()
    {
        _run?.Kill();
        Next?.CancelTransitions();
    }

    private void Complete(Action?[] onComplete)
    {
        if (Next is not null)
            Next.RunTransitions(onComplete);
        else
            Call(onComplete);
        Guard.Raise(Completed);
    }
}

/// <summary>The order in which the steps of a group run.</summary>
public enum TransitionGroupType
{
    /// <summary>All start together.</summary>
    Parallel,
    /// <summary>Each starts when the one before has ended.</summary>
    Sequence,
}
