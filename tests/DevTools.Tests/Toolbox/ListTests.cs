/*
 * Checks two list helpers: a read-only view that follows its list, and an asynchronous loop that
 * waits for one element before it begins the next.
 */
using Zarn.DevTools.Toolbox;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class ListTests
{
    [Fact]
    public void A_read_only_view_shows_changes_of_its_list_but_not_during_an_enumeration()
    {
        List<int> list = [1, 2];
        ReadOnlyList<int> view = list.AsReadOnlyNoAlloc();
        list.Add(3);

        int visited = 0;
        foreach (int element in view)
        {
            visited++;
            // A List enumerator would throw after this change. The view visits the 3 elements it
            // began with, while the list grows to 6.
            list.Add(element);
        }

        Assert.Equal(3, visited);
        Assert.Equal(6, view.Count);
        Assert.False(default(ReadOnlyList<int>).IsValid);
    }

    [Fact]
    public async Task Asynchronous_work_on_a_list_runs_one_by_one_and_stops_at_a_failure()
    {
        List<int> begun = [];
        List<int> list = [1, 2, 3];

        await Assert.ThrowsAsync<IOException>(() => list.ForEachAsync(async element =>
        {
            begun.Add(element);
            await Task.Yield();
            if (element == 2)
                throw new IOException();
        }));

        // The loop has to await each element; otherwise 3 would have begun too.
        Assert.Equal([1, 2], begun);
    }
}
