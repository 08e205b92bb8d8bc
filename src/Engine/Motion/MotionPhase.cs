namespace Zarn.Engine.Motion;

/// <summary>The point in a frame at which a motion is updated.</summary>
public enum MotionPhase
{
    /// <summary>Once per frame, after routines.</summary>
    Frame,
    /// <summary>Once per frame, after all <see cref="ILateFrame"/>s.</summary>
    Late,
    /// <summary>With every fixed step.</summary>
    Fixed,
}
