using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>A motion of a step that can't be expressed by the step's properties.</summary>
public abstract class CustomTransition
{
    /// <summary>Creates the motion. The step's delay, pace and cycles don't affect it.</summary>
    public abstract Tween Start();

    /// <summary>Puts the element into its final state.</summary>
    public abstract void Skip();
}
