namespace Zarn.Engine.Drawing;

/// <summary>A graphic that can be shown in part.</summary>
public interface IFilled
{
    /// <summary>The share that is shown, from 0 to 1.</summary>
    float Fill { get; set; }
}
