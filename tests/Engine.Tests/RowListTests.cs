/*
 * Checks a RowList, which makes views only for the rows near its window and uses them again for
 * others. Most tests build one through Show, with heights taken from _heights, and compare where
 * views lie after a jump, a drag or a change of rows; the rest set up Make and Fill themselves to
 * let callbacks interfere. The data behind the list has to change before the list is told, since
 * its callbacks read that data by index. AssertFilled then walks the visible rows and checks that
 * they leave no gap and show the right row.
 */
using System.Diagnostics;
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Tests;

public sealed class RowListTests
{
    /// <summary>
    /// Every seventh row has no height, the others between 40 and 199: row 3 has 0, row 4 has 40 +
    /// 148 = 188. The test framework makes a new instance for each test, so changes to this list
    /// stay within one.
    /// </summary>
    private readonly List<float> _heights = [.. Enumerable.Range(0, 100_000).Select(i => i % 7 == 3 ? 0f : 40 + i * 37 % 160)];

    [Fact]
    public void Every_row_in_view_is_filled_in_the_frame_of_any_jump_and_lies_below_the_one_before()
    {
        using TestStage test = new();
        RowList list = Show(test, _heights.Count);
        // A fixed seed, so that a failure can be repeated.
        Random random = new(1);
        for (int i = 0; i < 200; i++)
        {
            list.Offset = new(0, random.NextSingle() * list.Range.Y);
            test.Step();
            // One step after the jump is all the list gets: a row that is filled a frame later
            // would show as a gap.
            AssertFilled(list);
        }
        test.Stage.Input.PointerMoved(500, 500);
        for (int i = 0; i < 50; i++)
        {
            // Forty notches per frame move the list on before it has come to rest, which jumps by
            // offset alone don't cover.
            test.Stage.Input.WheelTurned(0, -40);
            test.Step();
            AssertFilled(list);
        }
        // After hundreds of places seen, the number of views must still be near what fits into the
        // window. Otherwise they pile up.
        Assert.True(list.FindAll<Text>().Count() < 60, "views are used again");
    }

    [Fact]
    public void Rows_that_come_or_change_above_dont_move_what_is_read_even_under_a_drag()
    {
        using TestStage test = new();
        RowList list = Show(test, 1000);
        list.JumpTo(500, immediately: true);
        test.Step();
        float before = PlaceOf(list, 502);

        // The heights come first, because the list asks for them by index as soon as it knows of
        // the new rows.
        _heights.InsertRange(0, Enumerable.Repeat(77f, 50));
        list.Insert(0, 50);
        test.Step();
        // Row 502 has become row 552 and must not have moved. A whole number as third argument
        // means decimal places; a float, as in other tests here, means a tolerance.
        Assert.Equal(before, PlaceOf(list, 552), 1);

        test.Stage.Input.PointerPressed(500, 900);
        test.Stage.Input.PointerMoved(500, 940);
        test.Step();
        float dragged = PlaceOf(list, 552);
        _heights.InsertRange(0, Enumerable.Repeat(33f, 50));
        list.Insert(0, 50);
        test.Step();
        Assert.Equal(dragged, PlaceOf(list, 602), 1);
        // The finger goes on by 10 after rows were inserted under it. The row must follow by
        // exactly that much, so the drag can't rest on an offset from before the insertion.
        test.Stage.Input.PointerMoved(500, 950);
        test.Step();
        Assert.Equal(dragged + 10, PlaceOf(list, 602), 1);

        _heights[601] += 100;
        float above = PlaceOf(list, 601);
        // Row 601 grows by 100 and keeps its top; the row below gives way by as much.
        list.Refresh(601);
        test.Step();
        Assert.Equal(above + _heights[601], PlaceOf(list, 602), 1);
    }

    [Fact]
    public void Destroyed_views_come_back_with_the_next_rows()
    {
        using TestStage test = new();
        RowList list = Show(test, 50);
        test.Step();
        list.DestroyViews();
        test.Step();
        Assert.Empty(list.FindAll<Text>(withHidden: true));
        // The number is the same as before, and yet setting it must bring the views back.
        list.Count = 50;
        test.Step();
        AssertFilled(list);
    }

    [Fact]
    public void A_chat_that_follows_its_end_ends_at_its_end()
    {
        using TestStage test = new();
        RowList list = Show(test, 300);
        list.SnapToBottom();
        test.Step();
        Assert.Equal(list.Height, list.ViewOf(299)!.AreaIn(list).Bottom, 1);
        list.Append(1);
        list.SnapToBottom();
        // Snapping fills the end at once: the view of the new row is there before the next step.
        Assert.NotNull(list.ViewOf(300));
        list.Remove(0, 301);
        test.Step();
        Assert.Equal(0, list.Count);
        Assert.Equal(-1, list.IndexAtCentre);
    }

    [Fact]
    public void A_jump_ends_at_its_row_though_nobody_knew_the_heights_on_the_way()
    {
        using TestStage test = new();
        RowList list = Show(test, 5000);
        // The two rows in the middle can be centred. The first and the last can't, as the list
        // would have to scroll beyond its range, so those only have to be in view.
        foreach (int index in (int[])[180, 4999, 2500, 0])
        {
            list.JumpTo(index);
            test.Run(0.3f);
            Area row = list.ViewOf(index)!.AreaIn(list);
            if (index is 180 or 2500)
                Assert.Equal(list.Height / 2, row.Centre.Y, 1);
            Assert.InRange(list.Offset.Y, 0, list.Range.Y);
            Assert.InRange(index, list.RowsInView.First, list.RowsInView.Last);
        }
    }

    [Fact]
    public void Older_rows_that_arrive_at_the_top_stay_above_what_is_read()
    {
        using TestStage test = new();
        RowList list = Show(test, 30);
        float before = PlaceOf(list, 2);
        _heights.InsertRange(0, Enumerable.Repeat(90f, 50));
        // Posted, so that the rows arrive in the middle of a frame. The list stands at its top,
        // where keeping the offset would show the new rows; it has to move by 50 * 90 = 4500
        // instead.
        MainThread.Post(() => list.Insert(0, 50));
        test.Run(0.5f);
        Assert.Equal(before, PlaceOf(list, 52), 1);
    }

    /// <summary>Rows above the window are measured only when they come into view, and are hardly ever as high as estimated.</summary>
    [Fact]
    public void Scrolling_up_moves_by_as_much_as_it_should()
    {
        using TestStage test = new();
        RowList list = Show(test, 5000);
        list.JumpTo(2500, immediately: true);
        test.Step();
        for (int i = 0; i < 200; i++)
        {
            // The first row in view may be cut off by the edge, so the one after it is followed.
            // Two hundred times 70 makes 14000, far from reaching the top when starting at row
            // 2500.
            int row = list.RowsInView.First + 1;
            float before = PlaceOf(list, row);
            list.Offset -= new Vector2(0, 70);
            // Checked before and after the step: the first shows that the offset moves the views
            // at once, the second that newly measured rows above don't push the others away.
            Assert.Equal(before + 70, PlaceOf(list, row), 0.5f);
            test.Step();
            Assert.Equal(before + 70, PlaceOf(list, row), 0.5f);
            AssertFilled(list);
        }
    }

    [Fact]
    public void A_list_can_go_to_its_end_before_it_was_ever_seen()
    {
        using TestStage test = new();
        RowList list = new()
        {
            Place = Place.Fill(),
            HeightOf = (index, _) => _heights[index],
            KindOf = static index => index % 2,
            Make = static kind => new Text { Kind = kind },
            Fill = static (view, index) => ((Text)view).Row = index,
            Count = 300,
        };
        test.Show(list);
        // No step has run yet, so the list has neither been laid out nor made a view when it is
        // sent to its end.
        list.SnapToBottom();
        test.Run(0.2f);
        Assert.Equal(list.Height, list.ViewOf(299)!.AreaIn(list).Bottom, 1);
        test.Window.Resize(700, 1000);
        test.Step();
        AssertFilled(list);
    }

    [Fact]
    public void Rows_without_a_known_height_are_as_high_as_their_views()
    {
        using TestStage test = new();
        Dictionary<int, int> lines = [];
        RowList list = test.Show(new RowList
        {
            Place = Place.Fill(),
            Make = static _ => new Column(),
            Fill = (view, index) => view.Children = [.. Enumerable.Range(0, 1 + lines.GetValueOrDefault(index)).Select(_ => new Element { Height = 100 })],
            Gap = 10,
        });
        test.Step();
        list.Count = 1000;
        list.JumpTo(500, immediately: true);
        test.Step();
        float next = PlaceOf(list, 501);
        // No HeightOf is given, so the height comes from the view: one child of 100 and the gap of
        // 10 put row 500 just 110 above the next.
        Assert.Equal(next - 110, PlaceOf(list, 500), 1);

        list.ViewOf(500)!.Children.Add(new Element { Height = 300 });
        // The view was changed from outside, so the list has to be told to measure it again. Row
        // 500 stays in place, and the row below moves down by the added 300.
        list.Remeasure(500);
        test.Step();
        Assert.Equal(next + 300, PlaceOf(list, 501), 1);
    }

    [Fact]
    public void A_view_that_has_destroyed_itself_is_never_used_again()
    {
        using TestStage test = new();
        RowList list = Show(test, 1000);
        for (int i = 0; i < 5; i++)
        {
            // The list isn't told about this. Whether the row is then removed or refreshed, it
            // must notice that the view is gone and not hand it out for another row.
            list.ViewOf(4)!.Destroy();
            if (i % 2 == 0)
                list.Remove(4, 1);
            else
                list.Refresh(4);
            test.Step();
            for (int row = 0; row <= list.RowsInView.Last; row++)
                Assert.True(list.ViewOf(row)!.Exists);
        }
    }

    [Fact]
    public void Filling_a_row_may_change_the_list()
    {
        using TestStage test = new();
        List<string> rows = [.. Enumerable.Range(0, 30).Select(i => $"{i}")];
        // Fill uses this variable, so the list gets its rows only after Show has returned and the
        // variable is set.
        RowList list = null!;
        list = test.Show(new RowList
        {
            Place = Place.Fill(),
            HeightOf = static (_, _) => 100,
            Make = static _ => new Text(),
            Fill = (view, index) =>
            {
                view.Name = rows[index];
                if (rows[index] == "29" && rows.Count < 60)
                {
                    rows.AddRange(Enumerable.Range(30, 30).Select(i => $"{i}"));
                    list.Append(30);
                }
                // Remove returns true only the first time, so that filling this row again doesn't
                // take away another one.
                if (rows[index] == "5" && rows.Remove("4"))
                    list.Remove(4, 1);
            },
        });
        test.Step();
        list.Count = 30;
        list.SnapToBottom();
        test.Step();
        // Thirty rows at first, thirty added by filling "29" and one taken away by filling "5".
        Assert.Equal(59, list.Count);
        for (int index = list.RowsInView.First; index <= list.RowsInView.Last; index++)
            Assert.Equal(rows[index], list.ViewOf(index)!.Name);
    }

    /// <summary>Changes rows, window and scrolling at random, and checks the rows in view after most changes.</summary>
    [Fact]
    public void After_any_change_of_the_rows_those_in_view_have_the_right_content()
    {
        using TestStage test = new();
        Random random = new(1);
        // Gives each row a name of its own, so a view left over from an earlier row can't pass for
        // the right one. One row in eight has no height, the others have 20 to 410.
        int made = 0;
        List<(string Name, int Kind, float Height)> rows = [];
        RowList list = test.Show(new RowList
        {
            Place = Place.Fill(),
            KindOf = index => rows[index].Kind,
            Make = static _ => new Element(),
            Fill = (view, index) => (view.Name, view.Children) = (rows[index].Name, [new Element { Place = Place.Top(height: rows[index].Height) }]),
            Gap = 8,
        });
        for (int step = 0; step < 3000; step++)
        {
            // The place may be one past the last row, and then the count is 0. Cases that need
            // rows are skipped by their guard and fall through to the default, which scrolls.
            int at = random.Next(rows.Count + 1), count = Math.Min(random.Next(1, 12), rows.Count - at);
            switch (random.Next(12))
            {
                case 0 or 1:
                    rows.InsertRange(at, Enumerable.Range(0, random.Next(1, 30)).Select(_ => Make()));
                    // The list still has the old number of rows here, so the difference is just
                    // what was inserted.
                    list.Insert(at, rows.Count - list.Count);
                    break;
                case 2 or 3 when count > 0:
                    rows.RemoveRange(at, count);
                    list.Remove(at, count);
                    break;
                case 4 when count > 0:
                    for (int i = at; i < at + count; i++)
                        rows[i] = Make();
                    list.Refresh(at, count);
                    break;
                case 5 when random.Next(10) == 0:
                    rows = [.. Enumerable.Range(0, random.Next(40)).Select(_ => Make())];
                    // The new rows may be as many as the old ones. Setting the count must fill the
                    // views again even then.
                    list.Count = rows.Count;
                    break;
                case 6:
                    // The row may be one past the end, or 0 in an empty list, and the jump has to
                    // cope with both.
                    list.JumpTo(at, immediately: random.Next(2) == 0);
                    break;
                case 7:
                    list.SnapToBottom();
                    break;
                case 8:
                    // While the list is hidden the changes go on, and nothing is checked until it
                    // is shown again.
                    list.Active = !list.Active;
                    break;
                case 9 when count > 0:
                    rows = [.. rows.OrderBy(_ => random.Next())];
                    list.Refresh();
                    break;
                case 10:
                    test.Window.Resize(random.Next(500, 1100), random.Next(900, 2000));
                    break;
                default:
                    list.Offset = new(0, random.NextSingle() * list.Range.Y);
                    break;
            }
            // One change in three is followed by another without a step, so several of them have
            // to be worked off in a single frame.
            if (random.Next(3) == 0)
                continue;
            test.Step();
            if (!list.Active)
                continue;
            (int first, int last) = list.RowsInView;
            for (int index = first; index <= last; index++)
            {
                Element? view = list.ViewOf(index);
                Assert.True(view is { ActiveInTree: true, Opacity: 1 }, $"step {step}: row {index} of {rows.Count} is missing");
                Assert.Equal((rows[index].Name, rows[index].Height), (view.Name, view.Height));
                // A row of height 0 takes no gap either: the next one starts at the same place
                // instead of 8 further down.
                if (index > first)
                    Assert.Equal(PlaceOf(list, index - 1) + rows[index - 1].Height + (rows[index - 1].Height > 0 ? 8 : 0), PlaceOf(list, index), 0.5f);
            }
            // An empty list has to report -1 as its last row, which equals rows.Count - 1 and ends
            // the check before any row is read.
            Assert.True(last == rows.Count - 1 || PlaceOf(list, last) + rows[last].Height + 8 >= list.Height - 1, $"step {step}: the end is missing");
        }

        (string, int, float) Make() => ($"{made++}", random.Next(2), random.Next(8) == 0 ? 0 : 20 + 10 * random.Next(40));
    }

    [Fact]
    public void The_list_fills_up_again_however_many_rows_turn_out_to_be_gone()
    {
        using TestStage test = new();
        List<int> rows = [.. Enumerable.Range(0, 60)];
        RowList list = null!;
        list = test.Show(new RowList
        {
            Place = Place.Fill(),
            Make = static _ => new Element { Height = 150 },
            Fill = (view, index) =>
            {
                view.Name = $"{rows[index]}";
                if (rows[index] >= 30)
                    return;
                // Each row below 30 removes itself while it is being filled, so the next row moves
                // to the same index and must be filled in turn. Rows 30 to 59 remain, and the
                // first thirteen of them are compared.
                rows.RemoveAt(index);
                list.Remove(index, 1);
            },
        });
        test.Step();
        list.Count = 60;
        test.Run(0.1f);
        Assert.Equal(Enumerable.Range(30, 13).Select(row => $"{row}"), Enumerable.Range(0, 13).Select(index => list.ViewOf(index)!.Name));
        // A view that is made with a height keeps it.
        Assert.Equal(150, list.ViewOf(1)!.Height);
    }

    [Fact]
    public void Unused_views_have_neither_pointer_nor_focus_and_do_not_run()
    {
        using TestStage test = new();
        int ticks = 0;
        RowList list = test.Show(new RowList
        {
            Place = Place.Fill(),
            Make = _ => new Ticking(() => ticks++) { Height = 200, Press = static () => { } },
            Count = 100,
        });
        test.Step();
        Pressable row = (Pressable)list.ViewOf(0)!;
        test.Stage.Input.Selected = row;
        test.Stage.Input.PointerMoved(500, 50);
        test.Step();
        Assert.True(row.IsPointedAt);
        list.Offset = new(0, 3000);
        // Checked without a step: a view gives up pointer and focus at the moment it goes out of
        // use, before it can stand for another row.
        Assert.Equal((null, false), (test.Stage.Input.Selected, row.IsPointedAt));
        list.Count = 1;
        test.Run(0.1f);
        ticks = 0;
        test.Run(0.2f);
        // One row is left, and 0.2 second makes about twenty frames, so about twenty ticks. A
        // second view that still ran would double that and exceed the limit.
        Assert.InRange(ticks, 1, 30);
    }

    [Fact]
    public void Hiding_a_view_may_change_the_list()
    {
        using TestStage test = new();
        RowList list = null!;
        bool isChanging = false;
        list = test.Show(new RowList { Place = Place.Fill(), Make = _ => new Parting(Change) { Height = 200 }, Count = 100 });
        test.Step();
        isChanging = true;
        // Leaves one row, so the other views are hidden, and the first of them calls Change while
        // the list is still working on this very assignment.
        list.Count = 1;
        test.Run(0.2f);
        Assert.False(isChanging);
        Assert.Equal(99, list.RowsInView.Last);
        for (int index = list.RowsInView.First; index <= list.RowsInView.Last; index++)
            Assert.True(list.ViewOf(index)!.ActiveInTree);

        void Change()
        {
            if (!isChanging)
                return;
            // Cleared before the list is touched, as the changes below may hide further views and
            // lead back here.
            isChanging = false;
            list.Count = 100;
            list.SnapToBottom();
        }
    }

    [Fact]
    public void A_view_hears_when_its_row_is_looked_at()
    {
        using TestStage test = new();
        RowList list = Show(test, 1000);
        list.JumpTo(500, immediately: true);
        test.Step();
        int[] seen = [.. list.FindAll<Text>().Where(row => row.IsLookedAt).Select(row => row.Row)];
        Assert.Contains(500, seen);
        // A row counts as looked at only if its middle is inside the list, so rows just cut off at
        // an edge may hear nothing.
        Assert.All(seen, row => Assert.InRange(list.ViewOf(row)!.AreaIn(list).Centre.Y, 0, list.Height));
        list.Count = 0;
        // Removing the rows must call OnExitView right away, without a step, or the views would
        // keep their state while unused.
        Assert.DoesNotContain(list.FindAll<Text>(), row => row.IsLookedAt);
    }

    [Fact]
    public void A_hundred_thousand_rows_scroll_within_a_frame_and_without_garbage()
    {
        using TestStage test = new();
        RowList list = Show(test, _heights.Count);
        void Scroll(float from)
        {
            for (int i = 0; i < 300; i++)
            {
                list.Offset = new(0, from + i * 30);
                // Lays out without a whole step, so that drawing and other work of a frame don't
                // count in time and garbage.
                test.Stage.LayOut();
            }
        }
        // Two rounds elsewhere make the views and warm up the code. The measured round then runs
        // over 300 * 30 = 9000 of height that hasn't been seen before.
        Scroll(1_000_000);
        Scroll(3_000_000);
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        Scroll(2_000_000);
        Assert.True(Stopwatch.GetElapsedTime(start).TotalMilliseconds / 300 < 2, "a step takes far less than a frame");
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - bytes, 0, 5000);
    }

    private RowList Show(TestStage test, int count)
    {
        RowList list = test.Show(new RowList
        {
            Place = Place.Fill(),
            HeightOf = (index, _) => _heights[index],
            KindOf = index => index % 2,
            Make = static kind => new Text { Kind = kind },
            Fill = static (view, index) => ((Text)view).Row = index,
            TopPadding = 20,
        });
        // The list gets its size first and its rows after that, so the count is set on a list that
        // has already been laid out.
        test.Step();
        list.Count = count;
        test.Step();
        return list;
    }

    /// <summary>
    /// Only for rows that have a view at the moment; for others this throws.
    /// </summary>
    private static float PlaceOf(RowList list, int index) => list.ViewOf(index)!.AreaIn(list).Top;

    private void AssertFilled(RowList list)
    {
        // Leaves out views with no opacity and sorts by row, as the order among the children says
        // nothing about the order on screen.
        Text[] rows = [.. list.FindAll<Text>().Where(row => row.Opacity > 0).OrderBy(row => row.Row)];
        Assert.True(rows.Length > 0);
        // The first row has to reach the upper edge unless it is row 0, which starts below it
        // because of the padding. The next line asks the same of the last row and the lower edge.
        Assert.True(rows[0].AreaIn(list).Top <= 0 || rows[0].Row == 0);
        Assert.True(rows[^1].AreaIn(list).Bottom >= list.Height - 1 || rows[^1].Row == list.Count - 1);
        for (int i = 0; i < rows.Length; i++)
        {
            // Kind is fixed when the view is made, so a mismatch means that the view was used
            // again for a row of the other kind.
            Assert.Equal(rows[i].Row % 2, rows[i].Kind);
            Assert.Equal(_heights[rows[i].Row], rows[i].Height);
            if (i == 0)
                continue;
            // The numbers must follow each other without a hole, so rows of height 0 need a view
            // too.
            Assert.Equal(rows[i - 1].Row + 1, rows[i].Row);
            Assert.Equal(rows[i - 1].AreaIn(list).Bottom, rows[i].AreaIn(list).Top, 0.2f);
        }
    }

    private sealed class Ticking(Action tick) : Pressable, IEachFrame
    {
        public void EachFrame() => tick();
    }

    private sealed class Parting(Action hidden) : Element
    {
        protected override void OnDisabled()
        {
            base.OnDisabled();
            // Called after the base has finished, so that the list is changed by a view that is
            // already disabled.
            hidden();
        }
    }

    private sealed class Text : Element, IViewedRow
    {
        public int Kind { get; init; }
        public int Row { get; set; }
        public bool IsLookedAt { get; private set; }

        public void OnEnterView() => IsLookedAt = true;

        public void OnExitView() => IsLookedAt = false;
    }
}
