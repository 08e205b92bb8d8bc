namespace Zarn.Engine;

/// <summary>Something that changes while one looks at it: what it is now, and word of each change. Screens show it with <see cref="Component.Follow"/>.</summary>
public interface ILive<out T>
{
    /// <summary>What it is now.</summary>
    T Value { get; }

    /// <summary>Raised after each change. What is shown follows instead, which also ends by itself.</summary>
    event Action? Changed;
}

/// <summary>What a manager keeps and others follow. It gives it away as an <see cref="ILive{T}"/>, so that only it can change it.</summary>
public sealed class Live<T>(T first) : ILive<T>
{
    public event Action? Changed;

    /// <summary>What it is now. Setting it tells everybody, whether it is another value or not.</summary>
    public T Value
    {
        get;
        set
        {
            field = value;
            Tell();
        }
    } = first;

    /// <summary>Whether anybody would hear of a change.</summary>
    public bool IsFollowed => Changed is not null;

    /// <summary>Tells everybody that something has changed within the value.</summary>
    public void Tell() => Guard.Raise(Changed);
}
