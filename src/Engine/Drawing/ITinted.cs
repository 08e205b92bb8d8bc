namespace Zarn.Engine.Drawing;

/// <summary>A graphic whose colour can be set, and so moved.</summary>
public interface ITinted
{
    /// <summary>The colour that it is drawn in, or that its picture is multiplied by.</summary>
    ColorSetting Tint { get; set; }
}
