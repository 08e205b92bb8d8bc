namespace Zarn.DevTools.Menu;

/// <summary>The latest of what any thread tells; what is too old goes.</summary>
internal sealed class LatestLines<T>(int most)
{
    private readonly Queue<T> _lines = [];
    private readonly Lock _lock = new();

    public void Add(T line)
    {
        lock (_lock)
        {
            _lines.Enqueue(line);
            if (_lines.Count > most)
                _lines.Dequeue();
        }
    }

    public void Clear()
    {
        lock (_lock)
            _lines.Clear();
    }

    /// <summary>As they are now, the oldest first.</summary>
    public T[] ToArray()
    {
        lock (_lock)
            return [.. _lines];
    }
}
