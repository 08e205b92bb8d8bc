namespace Zarn.DevTools.Toolbox;

/// <summary>A behaviour that can be reached from anywhere. When there are several, the latest one is used.</summary>
public abstract class ComponentSingleton<T> : Behaviour where T : ComponentSingleton<T>
{
    private static T? _latest;

    static ComponentSingleton() => Statics.OnReset(static () => _latest = null);

    /// <summary>The latest one; null when there is none, or it has been destroyed.</summary>
    public static T? Instance => _latest is { Exists: true } ? _latest : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        _latest = (T)this;
    }
}
