using Zarn.DevTools.Toolbox.Menus;
using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>
/// A transition that a flow runs, skips or cancels. What follows it is given with the call: once when it has ended, never
/// when it was cancelled or run again before.
/// </summary>
public abstract class AbstractTransitionGroup : INamedBehaviour
{
    public string? ScriptName { get; set; }

    /// <summary>True when it loops for ever and therefore never ends.</summary>
    public abstract bool HasInfinitelyLoopingTransition { get; }

    /// <summary>What it moves. When all of that is gone, the transition ends without completing.</summary>
    protected internal abstract IEnumerable<Element> Elements { get; }

    /// <summary>Starts the transition from its beginning and returns at once.</summary>
    public abstract void RunTransitions(params Action?[] onComplete);

    /// <summary>Puts everything at its end and calls what follows before it returns.</summary>
    public abstract void RunImmediate(params Action?[] onComplete);

    /// <summary>Stops where everything is; nothing follows.</summary>
    public abstract void CancelTransitions();

    /// <summary>Calls what follows, in order.</summary>
    protected static void Call(Action?[] actions)
    {
        foreach (Action? action in actions)
            if (action is not null)
                Guard.Call(action);
    }
}
