namespace Zarn.Engine;

/// <summary>What a component shows of something live, for as long as it is in sight.</summary>
internal abstract class Following
{
    public abstract void Begin();

    public abstract void End();
}

/// <inheritdoc/>
internal sealed class Following<T>(ILive<T> source, Action<T> show) : Following
{
    public override void Begin()
    {
        source.Changed += Show;
        Guard.Call(Show);
    }

    public override void End() => source.Changed -= Show;

    private void Show() => show(source.Value);
}
