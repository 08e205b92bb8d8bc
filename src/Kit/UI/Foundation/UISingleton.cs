namespace Zarn.UI.Foundation;

/// <summary>An element that exists at most once, such as the root of a scene: <c>OverlayHost.Instance</c></summary>
/// <remarks>An override of <see cref="OnCreated"/> first calls the base, and goes on only if it is <see cref="Instance"/>.</remarks>
public abstract class UISingleton<T> : Element where T : UISingleton<T>
{
    private static T? _instance;

    static UISingleton() => Statics.OnReset(() => _instance = null);

    /// <summary>The instance in the tree; null if its scene isn't loaded.</summary>
    public static T? Instance => _instance is { Exists: true } ? _instance : null;

    /// <summary>Destroys this element if there is another one already.</summary>
    protected override void OnCreated()
    {
        if (Instance is null)
            _instance = (T)this;
        else
            Destroy();
    }
}
