namespace Zarn.UI.Overlays;

/// <summary>Something that lies on the ground of a toast and arrives there by itself. It may stick out; the toast keeps its height.</summary>
public abstract class ToastScene : Element
{
    protected ToastScene() => Place = Place.Fill();

    /// <summary>The width at the left and right ends of the toast that its texts leave free.</summary>
    public abstract (float Left, float Right) Room { get; }

    /// <summary>Whether it looks like a part of the ground, which changes colour as a whole when touched.</summary>
    public virtual bool IsGround => false;
}
