namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Rotates its element while it is visible.</summary>
public sealed class Autorotate : Behaviour, IEachFrame
{
    /// <summary>Clockwise, in degrees per second.</summary>
    public float RotationSpeed { get; set; }

    public void EachFrame() => Owner.Rotation += RotationSpeed * Time.Delta;
}
