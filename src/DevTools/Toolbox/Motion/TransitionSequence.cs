using Zarn.DevTools.Toolbox.Menus;
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// Several transitions, each of which starts some seconds after the one before it has started. It ends when all have started, and all
/// but the endless ones have ended.
/// </summary>
public sealed class TransitionSequence(params IReadOnlyList<(float Delay, AbstractTransitionGroup Group)> timeline) : AbstractTransitionGroup
{
    [CompactView(HeaderStyle.None, DisplayStyle.SingleLineWithoutLabel, "Delay", "Group")]
    private readonly IReadOnlyList<(float Delay, AbstractTransitionGroup Group)> _timeline = timeline;

    private TweenSequence? _run;

    public override bool HasInfinitelyLoopingTransition => _timeline.Any(static entry => entry.Group.HasInfinitelyLoopingTransition);

    protected internal override IEnumerable<Element> Elements => _timeline.SelectMany(static entry => entry.Group.Elements);

    public override void RunTransitions(params Action?[] onComplete)
    {
        CancelTransitions();
        int running = 1;
        void End()
        {
            if (--running == 0)
                Call(onComplete);
        }
        TweenSequence run = _run = new();
        run.Then(End);
        foreach (Element element in Elements)
            run.For(element);
        float at = 0;
        foreach ((float delay, AbstractTransitionGroup group) in _timeline)
        {
            bool ends = !group.HasInfinitelyLoopingTransition;
            if (ends)
                running++;
            void Start() => group.RunTransitions(ends ? End : null);
            at += delay;
            // Started at once, so that the next picture shows its beginning.
            if (at <= 0)
                Start();
            else
                run.Call(at, Start);
        }
    }

    public override void RunImmediate(params Action?[] onComplete)
    {
        CancelTransitions();
        foreach ((_, AbstractTransitionGroup group) in _timeline)
            group.RunImmediate();
        Call(onComplete);
    }

    public override void CancelTransitions()
    {
        _run?.Kill();
        foreach ((_, AbstractTransitionGroup group) in _timeline)
            group.CancelTransitions();
    }
}
