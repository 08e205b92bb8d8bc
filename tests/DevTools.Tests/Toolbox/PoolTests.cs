/*
 * Checks the object pools, the list pool and the circular list. The pool tests borrow more than
 * the pool holds and compare references, since lending one object twice is the mistake that
 * matters.
 */
using Zarn.DevTools.Toolbox;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class PoolTests
{
    /// <summary>
    /// The pool starts with 4 objects and the fifth request finds it empty. A growth of 10 gives
    /// 14; a growth of 0 still adds the one that is needed, which gives 5.
    /// </summary>
    [Theory]
    [InlineData(10, 14)]
    [InlineData(0, 5)]
    public void A_pool_that_runs_dry_grows(int growth, int sizeAfterwards)
    {
        using ObjectPool<object> pool = new("Test", 4, () => new object(), growth);
        object[] lent = [.. Enumerable.Range(0, 5).Select(_ => pool.GetFromPool())];
        Assert.Equal(5, lent.Distinct().Count());
        Assert.Equal(sizeAfterwards, pool.Size);
    }

    [Fact]
    public void The_object_returned_first_is_lent_first_even_among_many_threads()
    {
        using ConcurrentObjectPool<object> pool = new("Test", 2, () => new object(), 10);
        object first = pool.GetFromPool(), second = pool.GetFromPool();
        pool.ReturnToPool(second);
        pool.ReturnToPool(first);
        Assert.Equal([second, first], [pool.GetFromPool(), pool.GetFromPool()]);
        // Adds 3 to the 2 there are, so the pool hadn't grown before.
        pool.ExpandPool(3);
        Assert.Equal(5, pool.Size);

        object[] lent = new object[200];
        // Only 3 objects are idle here, so the pool has to grow while threads compete for it.
        Parallel.For(0, lent.Length, i => lent[i] = pool.GetFromPool());
        Assert.Equal(lent.Length, lent.Distinct().Count());
    }

    [Fact]
    public void A_borrowed_list_comes_back_empty()
    {
        List<int> lent;
        using (ListPool<int>.Take(out lent))
            lent.Add(1);

        // The same list comes back, with its capacity raised to the 32 asked for.
        using (ListPool<int>.Take(32, out List<int> again))
        {
            Assert.Same(lent, again);
            Assert.Empty(again);
            Assert.True(again.Capacity >= 32);
        }
    }

    [Fact]
    public void The_head_of_a_circular_list_goes_round()
    {
        CircularList<string> list = new(["a", "b", "c"]);
        // Wraps from "a" to "c". With x before and y after it the ring is a, b, x, c, y, so two
        // steps on from "c" lead over "y" to "a".
        list.MoveHeadToPrevious();
        Assert.Equal("c", list.GetCurrent());
        list.AddBeforeHead("x");
        list.AddAfterHead("y");
        Assert.Equal("c", list.GetCurrent());
        list.MoveHeadToNext();
        list.MoveHeadToNext();
        Assert.Equal("a", list.GetCurrent());
        Assert.Equal(["a", "b", "x", "c", "y"], list.ToArray());
    }
}
