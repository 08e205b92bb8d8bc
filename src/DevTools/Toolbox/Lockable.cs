namespace Zarn.DevTools.Toolbox;

/// <summary>Something that several threads use, and what they lock meanwhile.</summary>
/// <example><c>lock (plays.Lock) plays.Data.Add(play);</c></example>
public sealed class Lockable<T>(T data)
{
    public T Data { get; set; } = data;

    public Lock Lock { get; } = new();
}
