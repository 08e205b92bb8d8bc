namespace Zarn.Engine;

/// <summary>Connects a component to a value that it shows while it is in sight.</summary>
internal abstract class Following
{
    public abstract void Begin();

    public abstract void End();
}

internal sealed class Following<T>(Component component, ILive<T> source, Action<T> show) : Following
{
    private bool _isInSight;

    public override void Begin()
    {
        _isInSight = true;
        source.Changed += Show;
        Guard.Call(Show);
    }

    public override void End()
    {
        _isInSight = false;
        source.Changed -= Show;
    }

    private void Show()
    {
        // Another listener of the same change may have hidden the component.
        if (!_isInSight)
            return;
        show(source.Value);
        if (component.Exists && !component.Owner.Active)
            EngineLog.Error($"{component.Owner.Name} has hidden itself while following, so it hears of no further change. Hide what is in it.");
    }
}
