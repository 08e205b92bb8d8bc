namespace Zarn.Engine;

/// <summary>A value that changes, and tells of each change. Screens show it with <see cref="Component.Follow"/>.</summary>
public interface ILive<out T>
{
    /// <summary>The current value.</summary>
    T Value { get; }

    /// <summary>Raised after each change. Elements use <see cref="Component.Follow"/> instead, which ends by itself.</summary>
    event Action? Changed;
}

/// <summary>
/// A value that its owner can change and others follow. Hand it out as an <see cref="ILive{T}"/>, so that nobody else can change it.
/// </summary>
public sealed class Live<T>(T first) : ILive<T>
{
    public event Action? Changed;

    /// <summary>The current value. Setting it tells all listeners, even when it is the same value.</summary>
    public T Value
    {
        get;
        set
        {
            field = value;
            Tell();
        }
    } = first;

    /// <summary>Whether there are listeners.</summary>
    public bool IsFollowed => Changed is not null;

    /// <summary>Tells all listeners that something inside the value has changed.</summary>
    public void Tell() => Guard.Raise(Changed);
}
