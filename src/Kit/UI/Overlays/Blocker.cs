using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>Blocks all presses on the elements below it. A tap on it can have an action.</summary>
public class Blocker : Box, IPointerClick
{
    /// <summary>Covers its parent. Without a colour it is invisible.</summary>
    public Blocker(ColorSetting color = default) : base(color) => Place = Place.Fill();

    /// <summary>Called when it is tapped.</summary>
    public Action? Tapped { get; set; }

    public void PointerClick(PointerEvent pointer)
    {
        if (Tapped is { } tapped)
            Guard.Call(tapped);
    }
}
