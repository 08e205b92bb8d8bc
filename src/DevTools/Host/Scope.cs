namespace Zarn.DevTools.Host;

/// <summary>A part of a window, which ends with its <c>using</c>, even when code in it throws.</summary>
internal readonly struct Scope(bool isOpen, Action? end = null) : IDisposable
{
    /// <summary>Whether its content is visible and must be described.</summary>
    public bool IsOpen => isOpen;

    public void Dispose() => end?.Invoke();
}
