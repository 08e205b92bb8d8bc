namespace Zarn.DevTools.Toolbox;

/// <summary>Data that several threads use, together with its lock.</summary>
/// <example><c>lock (plays.Lock) plays.Data.Add(play);</c></example>
public sealed class Lockable<T>(T data)
{
    public T Data { get; set; } = data;

    public Lock Lock { get; } = new();
}
