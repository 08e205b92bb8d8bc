namespace Zarn.Engine;

/// <summary>
/// Something live that is worked out from other things. It looks at them only as long as anybody follows it, and tells once a frame,
/// however much has changed.
/// </summary>
public abstract class LiveView<T> : ILive<T>
{
    private Action? _followers;
    private bool _isAboutToTell;

    public event Action? Changed
    {
        add
        {
            if (_followers is null)
                Begin();
            _followers += value;
        }
        remove
        {
            if (_followers is null)
                return;
            _followers -= value;
            if (_followers is null)
                End();
        }
    }

    public abstract T Value { get; }

    /// <summary>Somebody follows from now on.</summary>
    protected abstract void Begin();

    /// <summary>The last one has left.</summary>
    protected abstract void End();

    /// <summary>Tells that it may be another value now.</summary>
    protected void Tell()
    {
        if (_isAboutToTell)
            return;
        _isAboutToTell = true;
        MainThread.Post(() =>
        {
            _isAboutToTell = false;
            Guard.Raise(_followers);
        });
    }
}
