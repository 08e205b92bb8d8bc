namespace Zarn.Engine;

/// <summary>What a component shows of something live, for as long as it is in sight.</summary>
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
        // Who heard of the same change before may have hidden it.
        if (_isInSight)
            show(source.Value);
    }
}
