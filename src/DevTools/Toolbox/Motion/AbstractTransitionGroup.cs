using Zarn.DevTools.Toolbox.Menus;
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// A transition that can be run, skipped or cancelled. The callbacks of a run are called once when it has ended, but never if it was
/// cancelled or started again before.
/// </summary>
public abstract class AbstractTransitionGroup : INamedBehaviour
{
    public string? ScriptName { get; set; }

    /// <summary>Whether it repeats without end, and so never completes.</summary>
    public abstract bool HasInfinitelyLoopingTransition { get; }

    /// <summary>The elements that it moves. When all of them are destroyed, the transition ends without completing.</summary>
    protected internal abstract IEnumerable<Element> Elements { get; }

    /// <summary>Starts the transition from its beginning, and returns at once.</summary>
    public abstract void RunTransitions(params Action?[] onComplete);

    /// <summary>Puts all elements into their final state, and calls the callbacks before it returns.</summary>
    public abstract void RunImmediate(params Action?[] onComplete);

    /// <summary>Stops the transition where it is. The callbacks aren't called.</summary>
    public abstract void CancelTransitions();

    /// <summary>Calls the callbacks in order.</summary>
    protected static void Call(Action?[] actions)
    {
        foreach (Action? action in actions)
            if (action is not null)
                Guard.Call(action);
    }
}
