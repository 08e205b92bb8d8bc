using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>A run of several steps on one timeline.</summary>
internal sealed class StepRun
{
    private readonly List<TransitionStep> _shownAtOnce = [];
    private readonly List<(float At, TransitionStep Step)> _hidden = [];

    public StepRun(IReadOnlyList<TransitionStep> steps, TransitionGroupType type, bool repeats)
    {
        foreach (TransitionStep step in steps)
        {
            float at = step.DelayOfEveryRun() + (type == TransitionGroupType.Parallel ? 0 : Line.FullDuration);
            if (step.SwitchOn && at <= 0)
                _shownAtOnce.Add(step);
            if (step.SwitchOn && (at > 0 || repeats))
                Line.Call(at, () => step.Switch(true));
            float end = step.AddTo(Line, at);
            if (step.SwitchOff)
                _hidden.Add((end, step));
        }
    }

    public TweenSequence Line { get; } = new();

    /// <summary>Puts all elements into their start state, and shows those that are visible from the beginning.</summary>
    public void Begin()
    {
        // Added last, because hiding an element may end the run, and other changes at the same time must come before that.
        foreach ((float at, TransitionStep step) in _hidden)
            Line.Call(at, () => step.Switch(false));
        Line.Reset();
        foreach (TransitionStep step in _shownAtOnce)
            step.Switch(true);
    }
}
