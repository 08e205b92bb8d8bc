namespace Zarn.Engine.Drawing;

/// <summary>A graphic whose colour can be set, and so also animated.</summary>
public interface ITinted
{
    /// <summary>The colour to draw in, or to multiply the picture by.</summary>
    ColorSetting Tint { get; set; }
}
