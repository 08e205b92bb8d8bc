namespace Zarn.DevTools.Toolbox;

/// <summary>A behaviour that everybody finds. The latest one counts, and none is taken away for it.</summary>
public abstract class ComponentSingleton<T> : Behaviour where T : ComponentSingleton<T>
{
    private static T? _latest;

    static ComponentSingleton() => Statics.OnReset(static () => _latest = null);

    /// <summary>Absent before the first, and once the latest is gone.</summary>
    public static T? Instance => _latest is { Exists: true } ? _latest : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        _latest = (T)this;
    }
}
