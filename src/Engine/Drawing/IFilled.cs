namespace Zarn.Engine.Drawing;

/// <summary>A graphic of which only a part can be shown, such as a progress bar.</summary>
public interface IFilled
{
    /// <summary>The share that is shown, from 0 to 1.</summary>
    float Fill { get; set; }
}
