/*
 * Plays a timeline through the animator and keeps the returned sequence, which a cancel kills. An
 * immediate run bypasses the sequence and skips the clip's steps one by one.
 */
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>Uses a timeline as a transition. Events and sounds go through the animator that plays it.</summary>
public sealed class AnimationTransition(UiAnimatorInterface player, Timeline clip) : AbstractTransitionGroup
{
    private TweenSequence? _run;

    public override bool HasInfinitelyLoopingTransition => clip.Loops;

    protected internal override IEnumerable<Element> Elements => [player.Owner];

    /// <summary>
    /// A looping clip has no end at which the callbacks could be called, so none is passed.
    /// </summary>
    public override void RunTransitions(params Action?[] onComplete) => _run = player.Play(clip, clip.Loops ? null : () => Call(onComplete));

    public override void RunImmediate(params Action?[] onComplete)
    {
        player.Halt();
        foreach (TransitionStep step in clip.Steps)
            step.Skip();
        Call(onComplete);
    }

    public override void CancelTransitions() => _run?.Kill();
}
