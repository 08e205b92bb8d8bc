namespace Zarn.DevTools.Toolbox;

/// <summary>Lends temporary lists: <c>using (ListPool&lt;int&gt;.Take(out List&lt;int&gt; slots)) …</c>. Only for the main thread.</summary>
public static class ListPool<T>
{
    private static readonly Stack<List<T>> _available = [];

    public static List<T> Take(int capacity = 0)
    {
        List<T> list = _available.TryPop(out List<T>? idle) ? idle : [];
        list.EnsureCapacity(capacity);
        return list;
    }

    /// <summary>Lends a list until the returned handle is disposed.</summary>
    public static UsageHandle Take(out List<T> list) => Take(0, out list);

    public static UsageHandle Take(int capacity, out List<T> list) => new(list = Take(capacity));

    /// <summary>Returns a list to the pool, clears it, and clears the caller's variable.</summary>
    public static void Release(ref List<T>? list)
    {
        ArgumentNullException.ThrowIfNull(list);
        list.Clear();
        _available.Push(list);
        list = null;
    }

    /// <summary>Returns the list at the end of the block that has borrowed it.</summary>
    public ref struct UsageHandle(List<T> list)
    {
        private List<T>? _list = list;

        public void Dispose() => Release(ref _list);
    }
}
