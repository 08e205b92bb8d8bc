using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>
/// An element that flies from one place on the screen to another, above everything else:
/// <c>Flight.Throw(new Card(face), from: bench, to: field).Then(ShowIt)</c>
/// </summary>
public sealed class Flight : Element, IEachFrame
{
    private readonly Element _goal;

    private Flight(Element thing, Area start, Element goal)
    {
        Area end = goal.CanvasArea;
        _goal = goal;
        thing.Place = Place.Fill();
        Place = new Place(default, default, new(0.5f), start.Centre, new(end.Width, end.Height));
        Scale = new(start.Width / end.Width);
        BlocksInput = false;
        Children = [thing];
    }

    /// <summary>
    /// Throws an element like a ball. It is destroyed when it arrives, and the caller shows the real one in its place. If the target is hidden
    /// before that, the flight ends without arriving.
    /// </summary>
    public static Tween Throw(Element thing, Element from, Element to)
    {
        Stage.Current.LayOut();
        return Throw(thing, from.CanvasArea, to);
    }

    /// <summary>Throws an element from an area of the screen, for callers whose starting element has changed already.</summary>
    public static Tween Throw(Element thing, Area from, Element to)
    {
        Stage.Current.LayOut();
        Flight flight = new(thing, from, to);
        OverlayHost.Current.Flights.Children.Add(flight);
        flight.ScaleTo(1, Motions.Flight);
        return flight.ThrowTo(to.CanvasArea.Centre, Motions.Flight).Then(flight.Destroy);
    }

    public void EachFrame()
    {
        if (!_goal.ActiveInTree)
            Destroy();
    }
}
