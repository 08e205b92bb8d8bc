namespace Zarn.DevTools.Toolbox;

/// <summary>Keeps objects for reuse, so that frames don't have to create them. It grows in steps. Thread-safe.</summary>
public sealed class ObjectPool<T> : IDisposable where T : class
{
    private readonly string _ownerName;
    private readonly Func<T> _create;
    private readonly int _growth;
    private readonly Queue<T> _idle = [];
    private readonly Lock _lock = new();

    public ObjectPool(string ownerName, int size, Func<T> create, int growth)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(size, 1);
        (_ownerName, _create, _growth) = (ownerName, create, Math.Max(growth, 1));
        ExpandPool(size);
    }

    /// <summary>The number of objects that the pool has created, including lent ones.</summary>
    public int Size { get; private set; }

    public T GetFromPool()
    {
        lock (_lock)
        {
            if (_idle.Count == 0)
            {
                Logger.InfoLocal(LogCategory.Core, "Pool needs to be incremented to {0} for {1}, {2}", Size + _growth, _ownerName, typeof(T));
                ExpandPool(_growth);
            }
            return _idle.Dequeue();
        }
    }

    public void ReturnToPool(T item)
    {
        lock (_lock)
            _idle.Enqueue(item);
    }

    /// <summary>Disposes of the free objects. Lent ones stay with their users.</summary>
    public void Dispose()
    {
        lock (_lock)
        {
            while (_idle.TryDequeue(out T? item))
                (item as IDisposable)?.Dispose();
        }
    }

    /// <summary>Creates more objects in advance.</summary>
    public void ExpandPool(int count)
    {
        lock (_lock)
        {
            for (int i = 0; i < count; i++)
                _idle.Enqueue(_create());
            Size += count;
        }
    }
}
