namespace Zarn.DevTools.Menu;

/// <summary>Keeps the latest lines and drops older ones. Thread-safe.</summary>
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

    /// <summary>All lines, the oldest first.</summary>
    public T[] ToArray()
    {
        lock (_lock)
            return [.. _lines];
    }
}
