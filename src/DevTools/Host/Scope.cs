namespace Zarn.DevTools.Host;

/// <summary>Part of a window, from where it begins to the end of its <c>using</c>, so that a window that throws leaves nothing half open.</summary>
internal readonly struct Scope(bool isOpen, Action? end = null) : IDisposable
{
    /// <summary>Whether what lies in it is seen and should be described.</summary>
    public bool IsOpen => isOpen;

    public void Dispose() => end?.Invoke();
}
