using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>Keeps the player from what lies below it. A tap on it may mean something.</summary>
public class Blocker : Box, IPointerClick
{
    /// <summary>Covers its parent, unseen unless it has a colour.</summary>
    public Blocker(ColorSetting color = default) : base(color) => Place = Place.Fill();

    /// <summary>What a tap does.</summary>
    public Action? Tapped { get; set; }

    public void PointerClick(PointerEvent pointer)
    {
        if (Tapped is { } tapped)
            Guard.Call(tapped);
    }
}
