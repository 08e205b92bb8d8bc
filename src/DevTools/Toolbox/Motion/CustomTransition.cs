using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>Something that a step does for which it has no property.</summary>
public abstract class CustomTransition
{
    /// <summary>Makes the motion. It runs as it is, whatever pace and cycles the step has.</summary>
    public abstract Tween Start();

    /// <summary>Puts everything where the motion ends.</summary>
    public abstract void Skip();
}
