namespace Zarn.UI.Stadium;

/// <summary>The picture of the stadium for one shape of window, with lamps and two floodlights that can be switched on separately.</summary>
internal abstract class StadiumView : Element
{
    private protected StadiumView() => Place = Place.Fill();

    public abstract Element Left { get; }

    public abstract Element Right { get; }

    /// <summary>Whether each part appears as soon as it is drawn. Otherwise the whole window waits for all of them.</summary>
    public abstract bool ComesWhenReady { set; }

    /// <summary>The share of lamps that are on, from 0 to 1.</summary>
    public abstract float Lamps { get; set; }

    /// <summary>Whether all lights are on and stay so. A single picture can then replace all parts.</summary>
    public virtual bool IsAllLit { set { } }

    /// <summary>Whether athletes stand in front of the stadium. The pylon is hidden then, even while they make room for a page.</summary>
    public virtual bool HasAthletes { set { } }
}
