using System.Numerics;

namespace Zarn.UI.Overlays;

/// <summary>Lies for a moment where the player has pressed something away: the second press of whoever presses twice isn't meant for what was below.</summary>
internal sealed class PressShield : Blocker
{
    /// <summary>Farther away the next press is another one.</summary>
    private const float Reach = 20;

    private PressShield(Vector2 at) => Place = Place.At(at.X - Reach, at.Y - Reach, 2 * Reach, 2 * Reach);

    /// <summary>Lays one under the pointer. While that is down, its press is still to reach what it was meant for.</summary>
    public static void Raise()
    {
        if (Stage.Current.Input.IsDown)
            return;
        PressShield shield = new(Stage.Current.Input.Pointer);
        OverlayHost.Current.Flights.Children.Add(shield);
        shield.After(PressToEnd.SecondPress, shield.Destroy);
    }
}
