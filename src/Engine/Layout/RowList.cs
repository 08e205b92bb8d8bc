using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Layout;

/// <summary>
/// A list of any length that has views only for the rows that can be seen. Rows are filled in the frame in which they come into sight,
/// however fast the list scrolls. When rows are added above, or change their height, those on the screen stay where they are.
/// </summary>
/// <remarks>Change the data first and then tell the list, because it may fill any row at once.</remarks>
public class RowList : ScrollView, IOneStop
{
    private const float JumpTime = 0.2f;

    /// <summary>Filling a row may change the list, which then has to be filled again. This limits how often.</summary>
    private const int MostRounds = 8;

    private readonly Element _panel;
    private readonly ViewPool _views;
    private readonly RowHeights _heights = new();
    private readonly List<RowView> _shown = [];
    private readonly Element? _head;
    private float _width, _headHeight;
    private bool _updating, _changedMeanwhile, _isUnfinished;

    /// <summary>An empty list.</summary>
    [SetsRequiredMembers]
    public RowList()
    {
        Content = _panel = new Rows(this);
        _views = new ViewPool(_panel, kind => Make!(kind));
        Make = static _ => new Element();
        Fill = static (_, _) => { };
    }

    /// <summary>Makes a view of the given kind.</summary>
    public required Func<int, Element> Make { get; init; }

    /// <summary>Shows a row in a view.</summary>
    public required Action<Element, int> Fill { get; init; }

    /// <summary>The height of a row at a width. Asked only when the row comes near. When it isn't set, the filled view is measured.</summary>
    public Func<int, float, float>? HeightOf { get; init; }

    /// <summary>The kind of view that a row needs. When it isn't set, all are the same.</summary>
    public Func<int, int> KindOf { get; init; } = static _ => 0;

    /// <summary>An element above the rows that scrolls with them. It may change its height or be hidden.</summary>
    public Element Head { init => _panel.Children = [_head = value]; }

    /// <summary>Space above the first row.</summary>
    public float TopPadding { get; set => Change(ref field, value); }

    /// <summary>Space below the last row.</summary>
    public float BottomPadding { get; set => Change(ref field, value); }

    /// <summary>Space between rows. There is none beside rows of height 0.</summary>
    public float Gap { get; init; }

    /// <summary>Number of rows. Setting it starts again at the top.</summary>
    public int Count
    {
        get => _heights.Count;
        set
        {
            while (_shown.Count > 0)
                Release(_shown[^1]);
            _heights.Remove(0, _heights.Count);
            _heights.Insert(0, value);
            Offset = Vector2.Zero;
            Update();
        }
    }

    /// <summary>The row in the middle of the view; -1 in an empty list.</summary>
    public int IndexAtCentre => Count == 0 ? -1 : _heights.At(Offset.Y + Height / 2 - RowsAt);

    /// <summary>The first and the last row in sight; the last is -1 in an empty list.</summary>
    public (int First, int Last) RowsInView => (_heights.At(Offset.Y - RowsAt), Count == 0 ? -1 : _heights.At(Offset.Y - RowsAt + Height));

    /// <summary>The view that shows a row at the moment; null when the row isn't in sight.</summary>
    public Element? ViewOf(int index) => Find(index)?.Element;

    /// <summary>Adds rows. The rows on the screen stay where they are, even when the new ones come above them.</summary>
    public void Insert(int index, int count)
    {
        bool wasEmpty = Count == 0;
        (int anchor, float distance) = Anchor();
        _heights.Insert(index, count);
        foreach (RowView row in _shown)
            if (row.Index >= index)
                row.Index += count;
        if (wasEmpty)
            Update();
        else
            Keep(anchor >= index ? anchor + count : anchor, distance);
    }

    /// <summary>Adds rows below the last.</summary>
    public void Append(int count) => Insert(Count, count);

    /// <summary>Removes rows.</summary>
    public void Remove(int index, int count)
    {
        (int anchor, float distance) = Anchor();
        _heights.Remove(index, count);
        for (int i = _shown.Count - 1; i >= 0; i--)
        {
            RowView row = _shown[i];
            if (row.Index >= index + count)
                row.Index -= count;
            else if (row.Index >= index)
                Release(row);
        }
        Keep(anchor >= index + count ? anchor - count : Math.Min(anchor, index), distance);
    }

    /// <summary>Sets another number of rows and fills them again, but stays at the same place as far as possible.</summary>
    public void Recount(int count)
    {
        if (count < Count)
            Remove(count, Count - count);
        else
            Append(count - Count);
        Refresh();
    }

    /// <summary>Fills every visible row anew.</summary>
    public void Refresh() => Refresh(0, Count);

    /// <summary>Fills some rows again, if they are in sight. The others move if their heights change.</summary>
    public void Refresh(int index, int count = 1)
    {
        foreach (RowView row in _shown)
            row.Stale |= row.Index >= index && row.Index < index + count;
        Remeasure(index, count);
    }

    /// <summary>Measures rows again whose height has changed by itself, as by unfolding.</summary>
    public void Remeasure(int index, int count = 1)
    {
        for (int i = Math.Max(0, index); i < Math.Min(Count, index + count); i++)
            _heights.Forget(i);
        Update();
    }

    /// <summary>Scrolls so that a row is in the middle, at once or within 0.2 s.</summary>
    public void JumpTo(int index, bool immediately = false)
    {
        if (index < 0 || index >= Count)
            return;
        if (immediately)
        {
            GoTo(() => Middle(index));
            return;
        }
        float start = Offset.Y;
        int takeovers = Takeovers;
        this.Animate(static () => 0f, Go, 1, JumpTime);

        // The target moves when rows on the way are measured.
        void Go(float share)
        {
            if (Takeovers != takeovers || index >= Count)
                return;
            if (share < 1)
                Offset = new(0, float.Lerp(start, Middle(index), share));
            else
                GoTo(() => Middle(index));
        }
    }

    /// <summary>Empties the list and destroys all views, those in reserve too. For a list that stays but isn't needed for long.</summary>
    public void DestroyViews()
    {
        Count = 0;
        _views.Clear();
    }

    /// <summary>Scrolls to the first row at once.</summary>
    public void SnapToTop() => Offset = Vector2.Zero;

    /// <summary>Scrolls to the last row at once.</summary>
    public void SnapToBottom()
    {
        if (Height <= 0)
            Stage.Current.LayOut();
        GoTo(() => Range.Y);
    }

    /// <summary>The distance from the top of the content to the first row.</summary>
    private float RowsAt => TopPadding + _headHeight;

    protected override Vector2 ContentSize => new(Width, RowsAt + _heights.Total + BottomPadding - (_heights.Total > 0 ? Gap : 0));

    protected override void OnMoved() => Update();

    protected override void OnFrame(bool isMoving)
    {
        // The last update stopped early, because filling rows kept changing the list.
        if (_isUnfinished)
            Update();
        else if (!isMoving)
            _views.HideSpares();
    }

    protected override void OnResized()
    {
        if (_width == Width)
            Update();
        else
            Refresh();
        _width = Width;
        base.OnResized();
    }

    /// <summary>Scrolls to a place that may move while rows around it are measured.</summary>
    private void GoTo(Func<float> place)
    {
        for (int i = 0; i < MostRounds && (i == 0 || Offset.Y != place()); i++)
            Offset = new(0, place());
    }

    private float Middle(int index) =>
        Math.Clamp(RowsAt + (float)_heights.StartOf(index) + _heights[index] / 2 - Height / 2, 0, Range.Y);

    /// <summary>The first row that is completely in sight, and its distance from the top of the view.</summary>
    private (int Index, float Distance) Anchor()
    {
        if (Count == 0)
            return (0, 0);
        double top = Offset.Y - RowsAt;
        int index = _heights.At(top);
        if (_heights.StartOf(index) < top && index < Count - 1)
            index++;
        return (index, (float)(_heights.StartOf(index) - top));
    }

    private void Keep(int anchor, float distance)
    {
        if (anchor < Count)
            Shift(new Vector2(0, RowsAt + (float)_heights.StartOf(anchor) - distance - Offset.Y));
        Update();
    }

    private void Change(ref float padding, float value)
    {
        if (padding == value)
            return;
        padding = value;
        Update();
    }

    /// <summary>Measures the rows that are near, releases views that are out of sight, and fills missing ones.</summary>
    private void Update()
    {
        _changedMeanwhile = true;
        if (_updating)
            return;
        _updating = true;
        try
        {
            for (int round = 0; _changedMeanwhile && round < MostRounds; round++)
            {
                _changedMeanwhile = false;
                if (Width > 0 && Height > 0)
                    ShowWhatIsSeen();
            }
        }
        finally
        {
            _updating = false;
        }
        _isUnfinished = _changedMeanwhile;
        _panel.Height = Math.Max(0, ContentSize.Y);
    }

    private void ShowWhatIsSeen()
    {
        (int first, int last) = MeasureNear();
        for (int i = _shown.Count - 1; i >= 0 && i < _shown.Count; i--)
            if (_shown[i].Index < first || _shown[i].Index > last)
                Release(_shown[i]);
        for (int index = first; index <= last && !_changedMeanwhile; index++)
            Show(index);
        for (int i = 0; i < _shown.Count && !_changedMeanwhile; i++)
            TellCentre(_shown[i]);
    }

    private (int First, int Last) MeasureNear()
    {
        if (Count == 0)
            return (0, -1);
        (int anchor, float distance) = Anchor();
        for (int index = anchor; index < Count && _heights.StartOf(index) - _heights.StartOf(anchor) + distance < Height; index++)
            Measure(index);
        int first = anchor;
        for (float above = distance; first > 0 && above > 0; above -= _heights[first])
            Measure(--first);
        // When rows above turn out higher or lower than assumed, the visible ones stay where they are.
        float shift = RowsAt + (float)_heights.StartOf(anchor) - distance - Offset.Y;
        if (Math.Abs(shift) > 0.01f && first < anchor)
            Shift(new Vector2(0, shift));
        int last = _heights.At(Offset.Y - RowsAt + Height);
        for (int index = first; index <= last; index++)
            Measure(index);
        return (first, last);
    }

    private void Measure(int index)
    {
        if (_changedMeanwhile || _heights.IsKnown(index))
            return;
        float height = HeightOf?.Invoke(index, Width) ?? HeightOfView(Filled(index));
        // Filling the row may have changed the list, so that this height belongs to another row.
        if (_changedMeanwhile)
            return;
        _heights.Set(index, height > 0 ? height + Gap : 0);
    }

    private float HeightOfView(RowView row)
    {
        row.Element.Place = Place.At(0, 0, Width, row.OwnHeight);
        return row.Element.Measure(Width).Y;
    }

    private void Show(int index)
    {
        RowView row = Filled(index);
        if (_changedMeanwhile)
            return;
        row.Element.Place = Place.At(0, RowsAt + (float)_heights.StartOf(index), Width, Math.Max(0, _heights[index] - Gap));
    }

    /// <summary>The view that shows the row, filled with it.</summary>
    private RowView Filled(int index)
    {
        int kind = KindOf(index);
        RowView? row = Find(index);
        // A view may have been destroyed, for example when its row was deleted.
        if (row is not null && (row.Kind != kind || !row.Element.Exists))
        {
            Release(row);
            row = null;
        }
        if (row is null)
        {
            row = _views.Spawn(kind);
            (row.Index, row.Stale) = (index, true);
            _shown.Add(row);
        }
        if (!row.Stale)
            return row;
        row.Stale = false;
        Guard.Call((List: this, Row: row), static filled => filled.List.Fill(filled.Row.Element, filled.Row.Index));
        return row;
    }

    private RowView? Find(int index)
    {
        foreach (RowView row in _shown)
            if (row.Index == index)
                return row;
        return null;
    }

    private void Release(RowView row)
    {
        _shown.Remove(row);
        Tell(row, false);
        _views.Despawn(row);
    }

    private void TellCentre(RowView row)
    {
        float centre = RowsAt + (float)_heights.StartOf(row.Index) + _heights[row.Index] / 2 - Offset.Y;
        Tell(row, centre >= 0 && centre <= Height);
    }

    private static void Tell(RowView row, bool seen)
    {
        if (seen == row.CentreSeen || row.Element is not IViewedRow view)
            return;
        row.CentreSeen = seen;
        if (seen)
            Guard.Call(view, static view => view.OnEnterView());
        else
            Guard.Call(view, static view => view.OnExitView());
    }

    /// <summary>Holds the rows. It measures the head before they are placed, so that the head never covers any.</summary>
    private sealed class Rows(RowList list) : Element
    {
        protected override void Arrange()
        {
            if (list._head is { } head)
                list.Change(ref list._headHeight, head.Active ? head.Measure(Width).Y : 0);
            base.Arrange();
        }
    }
}
