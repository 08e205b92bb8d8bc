namespace Zarn.DevTools.Toolbox;

/// <summary>What lists can do besides.</summary>
public static class ListExtensions
{
    /// <summary>Hands the list out for reading only, without a copy.</summary>
    public static ReadOnlyList<T> AsReadOnlyNoAlloc<T>(this List<T> list) => new(list);

    /// <summary>Does the work for one element after the other. A failure ends the walk.</summary>
    public static async Task ForEachAsync<T>(this List<T> list, Func<T, Task> work)
    {
        foreach (T element in list)
            await work(element);
    }
}
