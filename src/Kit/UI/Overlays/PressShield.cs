using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>Lies for a moment where the player has pressed something away: the second press of whoever presses twice isn't meant for what was below.</summary>
internal sealed class PressShield : Blocker
{
    /// <summary>Farther away the next press is another one.</summary>
    private const float Reach = 20;

    private PressShield(Place place) => Place = place;

    /// <summary>
    /// Lays one under a pointer that has just gone up. While it is down, its press is still to reach what it was meant for, and who closes
    /// something by a key doesn't press there again.
    /// </summary>
    public static void Raise()
    {
        InputState input = Stage.Current.Input;
        if (!input.IsDown && Time.Real < input.LastRelease + PressToEnd.SecondPress)
            Raise(Place.At(input.Pointer.X - Reach, input.Pointer.Y - Reach, 2 * Reach, 2 * Reach));
    }

    /// <summary>Lays one over all the screen, where a press anywhere meant the same.</summary>
    public static void RaiseEverywhere() => Raise(Place.Fill());

    private static void Raise(Place place)
    {
        PressShield shield = new(place);
        OverlayHost.Current.Flights.Children.Add(shield);
        shield.After(PressToEnd.SecondPress, shield.Destroy);
    }
}
