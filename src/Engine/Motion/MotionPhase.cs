namespace Zarn.Engine.Motion;

/// <summary>The place in the frame at which something moves.</summary>
public enum MotionPhase
{
    /// <summary>Once per frame, after routines.</summary>
    Frame,
    /// <summary>Once per frame, after all late calls.</summary>
    Late,
    /// <summary>With every fixed step.</summary>
    Fixed,
}
