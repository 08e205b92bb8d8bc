using System.Collections.Concurrent;

namespace Zarn.DevTools.Toolbox;

/// <summary>A faster <see cref="ObjectPool{T}"/> for many threads: as long as there are free objects, no thread waits for another.</summary>
public sealed class ConcurrentObjectPool<T>(string ownerName, int size, Func<T> create, int growth) : IDisposable where T : class
{
    private readonly ObjectPool<T> _source = new(ownerName, size, create, growth);
    private readonly ConcurrentQueue<T> _idle = [];

    /// <summary>The number of objects that the pool has created, including lent ones.</summary>
    public int Size => _source.Size;

    public T GetFromPool() => _idle.TryDequeue(out T? item) ? item : _source.GetFromPool();

    public void ReturnToPool(T item) => _idle.Enqueue(item);

    /// <summary>Creates more objects in advance.</summary>
    public void ExpandPool(int count) => _source.ExpandPool(count);

    /// <summary>Disposes of the free objects. Lent ones stay with their users.</summary>
    public void Dispose()
    {
        while (_idle.TryDequeue(out T? item))
            _source.ReturnToPool(item);
        _source.Dispose();
    }
}
