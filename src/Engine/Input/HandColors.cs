using Zarn.Engine.Drawing;

namespace Zarn.Engine.Input;

/// <summary>
/// The colours by which the player sees what the hand does: the highlight of a pressed element, the ring around the focused one, and
/// scroll bars.
/// </summary>
public sealed record HandColors(ColorSetting Touch, ColorSetting Ring, ColorSetting ScrollBar);
