namespace Zarn.UI.Stadium;

/// <summary>What one sees of the stadium in a window of one shape: the lamps of its bowl, and two floodlights that come on by themselves.</summary>
internal abstract class StadiumView : Element
{
    private protected StadiumView() => Place = Place.Fill();

    public abstract Element Left { get; }

    public abstract Element Right { get; }

    /// <summary>Whether each part is drawn as soon as it is ready. Otherwise the whole picture waits for it.</summary>
    public abstract bool ComesWhenReady { set; }

    /// <summary>How many lamps of the bowl are on, from 0 to 1.</summary>
    public abstract float Lamps { get; set; }

    /// <summary>Whether all lights are on and stay so, so that one picture may show them all.</summary>
    public virtual bool IsAllLit { set { } }

    /// <summary>Whether athletes have come before it, who take the pylon's place. When they make way for a page, it isn't there again.</summary>
    public virtual bool HasAthletes { set { } }
}
