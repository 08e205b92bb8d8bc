namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Turns its element for as long as it is shown.</summary>
public sealed class Autorotate : Behaviour, IEachFrame
{
    /// <summary>Clockwise, in degrees per second.</summary>
    public float RotationSpeed { get; set; }

    public void EachFrame() => Owner.Rotation += RotationSpeed * Time.Delta;
}
