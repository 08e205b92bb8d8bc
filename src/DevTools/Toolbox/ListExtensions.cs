namespace Zarn.DevTools.Toolbox;

/// <summary>Additional methods for lists.</summary>
public static class ListExtensions
{
    /// <summary>A read-only view of the list, without a copy.</summary>
    public static ReadOnlyList<T> AsReadOnlyNoAlloc<T>(this List<T> list) => new(list);

    /// <summary>Runs an action for one element after another. An exception stops it.</summary>
    public static async Task ForEachAsync<T>(this List<T> list, Func<T, Task> work)
    {
        foreach (T element in list)
            await work(element);
    }
}
