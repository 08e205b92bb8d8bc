using Zarn.Engine.Drawing;

namespace Zarn.Engine.Input;

/// <summary>What the hand sees of itself: the touch over what it is on, the ring where the keyboard is, and scroll bars.</summary>
public sealed record HandColors(ColorSetting Touch, ColorSetting Ring, ColorSetting ScrollBar);
