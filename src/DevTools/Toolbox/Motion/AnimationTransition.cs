using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>A timeline that stands where a transition is expected. Its events and sounds are those of the animator that plays it.</summary>
public sealed class AnimationTransition(UiAnimatorInterface player, Timeline clip) : AbstractTransitionGroup
{
    private TweenSequence? _run;

    public override bool HasInfinitelyLoopingTransition => clip.Loops;

    protected internal override IEnumerable<Element> Elements => [player.Owner];

    public override void RunTransitions(params Action?[] onComplete)
    {
        CancelTransitions();
        StepRun run = clip.Run(player);
        _run = run.Line;
        if (!clip.Loops)
            run.Line.Then(() => Call(onComplete));
        run.Begin();
    }

    public override void RunImmediate(params Action?[] onComplete)
    {
        CancelTransitions();
        foreach (TransitionStep step in clip.Steps)
            step.Skip();
        Call(onComplete);
    }

    public override void CancelTransitions() => _run?.Kill();
}
