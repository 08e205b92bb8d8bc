namespace Zarn.Engine;

/// <summary>Connects a component to a value that it shows while it is in sight.</summary>
internal abstract class Following
{
    public abstract void Begin();

    public abstract void End();
}

internal sealed class Following<T>(ILive<T> source, Action<T> show) : Following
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
        if (_isInSight)
            show(source.Value);
    }
}
