using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>
/// Something on its way from one place of the screen to another, over all that lies between:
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

    /// <summary>Throws a thing like a ball. It is gone when it arrives, so whoever waits for it shows it there then; when its goal is hidden before that, nothing arrives.</summary>
    public static Tween Throw(Element thing, Element from, Element to)
    {
        Stage.Current.LayOut();
        return Throw(thing, from.CanvasArea, to);
    }

    /// <summary>The same from a place on the screen where something else may stand by now.</summary>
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
