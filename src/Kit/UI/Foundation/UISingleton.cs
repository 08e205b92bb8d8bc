namespace Zarn.UI.Foundation;

/// <summary>The root of a scene, or another element of which at most one is shown: <c>OverlayHost.Instance</c>.</summary>
/// <remarks>Who overrides <see cref="OnCreated"/> calls the base first and goes on only when it is <see cref="Instance"/>.</remarks>
public abstract class UISingleton<T> : Element where T : UISingleton<T>
{
    private static T? _instance;

    static UISingleton() => Statics.OnReset(() => _instance = null);

    /// <summary>The one in the tree, or none while its scene isn't loaded.</summary>
    public static T? Instance => _instance is { Exists: true } ? _instance : null;

    /// <summary>The first one stays; a second one destroys itself.</summary>
    protected override void OnCreated()
    {
        if (Instance is null)
            _instance = (T)this;
        else
            Destroy();
    }
}
