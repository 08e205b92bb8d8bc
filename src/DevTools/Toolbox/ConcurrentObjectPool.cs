using System.Collections.Concurrent;

namespace Zarn.DevTools.Toolbox;

/// <summary>An <see cref="ObjectPool{T}"/> for many threads at once: as long as something is idle, nobody waits for another.</summary>
public sealed class ConcurrentObjectPool<T>(string ownerName, int size, Func<T> create, int growth) : IDisposable where T : class
{
    private readonly ObjectPool<T> _source = new(ownerName, size, create, growth);
    private readonly ConcurrentQueue<T> _idle = [];

    /// <summary>How many objects the pool has created, lent ones included.</summary>
    public int Size => _source.Size;

    public T GetFromPool() => _idle.TryDequeue(out T? item) ? item : _source.GetFromPool();

    public void ReturnToPool(T item) => _idle.Enqueue(item);

    /// <summary>Creates more of them before they are needed.</summary>
    public void ExpandPool(int count) => _source.ExpandPool(count);

    /// <summary>Lets go of the idle objects. Lent ones stay with their borrowers.</summary>
    public void Dispose()
    {
        while (_idle.TryDequeue(out T? item))
            _source.ReturnToPool(item);
        _source.Dispose();
    }
}
