using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>Catches the second press of a double press. The first one has closed or changed something, and the second would hit what is there now.</summary>
public sealed class PressShield : Blocker
{
    /// <summary>How far from the first press the second one may be. A press further away is meant for something else.</summary>
    private const float Reach = 20;

    private PressShield(Place place) => Place = place;

    /// <summary>
    /// Places a shield at the pointer if it was just released. If it is still down, its release must reach the pressed element; and if a key has
    /// done it, there was no press.
    /// </summary>
    public static void Raise()
    {
        InputState input = Stage.Current.Input;
        if (!input.IsDown && Time.Real < input.LastRelease + PressToEnd.SecondPress)
            Raise(Place.At(input.Pointer.X - Reach, input.Pointer.Y - Reach, 2 * Reach, 2 * Reach));
    }

    /// <summary>Places a shield over the whole screen, for things that a press anywhere closes.</summary>
    internal static void RaiseEverywhere() => Raise(Place.Fill());

    private static void Raise(Place place)
    {
        PressShield shield = new(place);
        OverlayHost.Current.Flights.Children.Add(shield);
        shield.After(PressToEnd.SecondPress, shield.Destroy);
    }
}
