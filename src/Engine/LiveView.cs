namespace Zarn.Engine;

/// <summary>
/// A value that is worked out from other things. It watches them only while it has listeners itself, and tells these at most once a
/// frame.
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

    /// <summary>Called when the first listener is added.</summary>
    protected abstract void Begin();

    /// <summary>Called when the last listener is removed.</summary>
    protected abstract void End();

    /// <summary>Call it when the value may have changed.</summary>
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
