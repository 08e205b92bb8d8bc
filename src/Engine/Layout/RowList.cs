using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Layout;

/// <summary>
/// A list of any length that only has views for the rows one sees. However far it is scrolled, every row is filled in the
/// same frame; what is being read stays where it is when rows come above it or change their height.
/// </summary>
public class RowList : ScrollView
{
    private const float JumpTime = 0.2f;
    private const float HeightTolerance = 1;

    private readonly Element _panel;
    private readonly RowHeights _heights = new();
    private readonly List<Row> _shown = [];
    private readonly Dictionary<int, Stack<Element>> _spare = [];
    private bool _updating;

    /// <summary>An empty list.</summary>
    [SetsRequiredMembers]
    public RowList()
    {
        Content = _panel = new Element();
        Make = static _ => new Element();
        Fill = static (_, _) => { };
        HeightOf = static (_, _) => 0;
    }

    /// <summary>Makes a view of a kind.</summary>
    public required Func<int, Element> Make { get; init; }

    /// <summary>Shows a row in a view.</summary>
    public required Action<Element, int> Fill { get; init; }

    /// <summary>How high a row is at a width. Asked when the row comes near, not before.</summary>
    public required Func<int, float, float> HeightOf { get; init; }

    /// <summary>Which kind of view a row needs; all the same unless set.</summary>
    public Func<int, int> KindOf { get; init; } = static _ => 0;

    /// <summary>Space above the first row.</summary>
    public float TopPadding
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Space below the last row.</summary>
    public float BottomPadding
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Space between rows. Rows of height 0 take none.</summary>
    public float Gap { get; init; }

    /// <summary>Number of rows. Setting it begins a new list at its top.</summary>
    public int Count
    {
        get => _heights.Count;
        set
        {
            ReleaseAll();
            _heights.Remove(0, _heights.Count);
            _heights.Insert(0, value);
            Offset = Vector2.Zero;
            Update();
        }
    }

    /// <summary>The row in the middle of the view, -1 in an empty list.</summary>
    public int IndexAtCentre => Count == 0 ? -1 : _heights.At(Offset.Y + Height / 2 - TopPadding);

    /// <summary>A row's centre came into the view.</summary>
    public event Action<int>? RowEntered;

    /// <summary>A row's centre left the view.</summary>
    public event Action<int>? RowLeft;

    /// <summary>The view that shows a row now; null when it isn't seen.</summary>
    public Element? ViewOf(int index)
    {
        foreach (Row row in _shown)
            if (row.Index == index) return row.View;
        return null;
    }

    /// <summary>Adds rows. What is being read stays in its place, also when they come above it.</summary>
    public void Insert(int index, int count)
    {
        (int anchor, float distance) = Anchor();
        _heights.Insert(index, count);
        foreach (Row row in _shown)
            if (row.Index >= index) row.Index += count;
        Keep(Count == count ? 0 : anchor >= index ? anchor + count : anchor, distance);
    }

    /// <summary>Adds rows below the last.</summary>
    public void Append(int count) => Insert(Count, count);

    /// <summary>Takes rows away.</summary>
    public void Remove(int index, int count)
    {
        (int anchor, float distance) = Anchor();
        _heights.Remove(index, count);
        for (int i = _shown.Count - 1; i >= 0; i--)
        {
            Row row = _shown[i];
            if (row.Index >= index + count) row.Index -= count;
            else if (row.Index >= index) Release(i);
        }
        Keep(anchor >= index + count ? anchor - count : Math.Min(anchor, index), distance);
    }

    /// <summary>Fills every visible row anew.</summary>
    public void Refresh()
    {
        for (int i = 0; i < _heights.Count; i++) _heights.Forget(i);
        foreach (Row row in _shown) row.Stale = true;
        Update();
    }

    /// <summary>Fills one row anew, if it is seen; its neighbours make room.</summary>
    public void Refresh(int index)
    {
        if (index < 0 || index >= Count) return;
        _heights.Forget(index);
        foreach (Row row in _shown) row.Stale |= row.Index == index;
        Update();
    }

    /// <summary>Goes to a row and puts it in the middle, at once or within 0.2 s.</summary>
    public void JumpTo(int index, bool immediately = false)
    {
        if (index < 0 || index >= Count) return;
        // The rows around it must be measured before its place is known.
        Vector2 from = Offset;
        Offset = new(0, Middle(index));
        float target = Middle(index);
        if (immediately)
        {
            Offset = new(0, target);
            return;
        }
        Offset = from;
        this.ScrollTo(new Vector2(0, target), JumpTime);
    }

    /// <summary>To the first row at once.</summary>
    public void SnapToTop() => Offset = Vector2.Zero;

    /// <summary>To the last row at once.</summary>
    public void SnapToBottom()
    {
        // Rows near the end are measured on arrival, which may move the end.
        for (float end = -1; end != Range.Y;)
        {
            end = Range.Y;
            Offset = new(0, end);
            Stage.Current.LayOut();
        }
    }

    /// <summary>Destroys all views, those in reserve too.</summary>
    public void DestroyViews()
    {
        _shown.Clear();
        _spare.Clear();
        _panel.Children.Clear();
    }

    /// <inheritdoc/>
    protected override void OnMoved() => Update();

    /// <inheritdoc/>
    protected override void OnResized()
    {
        Refresh();
        base.OnResized();
    }

    private float Middle(int index)
    {
        float middle = TopPadding + (float)_heights.StartOf(index) + _heights[index] / 2 - Height / 2;
        return Math.Clamp(middle, 0, Math.Max(0, PanelHeight - Height));
    }

    private float PanelHeight => TopPadding + _heights.Total + BottomPadding - (Count > 0 && _heights.Total > 0 ? Gap : 0);

    /// <summary>The first row one sees whole, and how far it is from the top of the view.</summary>
    private (int Index, float Distance) Anchor()
    {
        if (Count == 0) return (0, 0);
        double top = Offset.Y - TopPadding;
        int index = _heights.At(top);
        if (_heights.StartOf(index) < top && index < Count - 1) index++;
        return (index, (float)(_heights.StartOf(index) - top));
    }

    private void Keep(int anchor, float distance)
    {
        if (Offset.Y > 0 && anchor < Count)
            Shift(new Vector2(0, TopPadding + (float)_heights.StartOf(anchor) - distance - Offset.Y));
        Update();
    }

    private void Change(ref float padding, float value)
    {
        if (padding == value) return;
        padding = value;
        Update();
    }

    /// <summary>Measures what is near, takes back what is gone, and fills what is missing.</summary>
    private void Update()
    {
        if (_updating) return;
        _updating = true;
        if (Width > 0 && Height > 0)
        {
            (int first, int last) = MeasureNear();
            for (int i = _shown.Count - 1; i >= 0; i--)
                if (_shown[i].Index < first || _shown[i].Index > last) Release(i);
            for (int index = first; index <= last; index++) Show(index);
            TellCentres();
        }
        _panel.Height = Math.Max(0, PanelHeight);
        _updating = false;
    }

    private (int First, int Last) MeasureNear()
    {
        if (Count == 0) return (0, -1);
        (int anchor, float distance) = Anchor();
        for (int index = anchor; index < Count && _heights.StartOf(index) - _heights.StartOf(anchor) + distance < Height; index++) Measure(index);
        int first = anchor;
        for (float above = distance; first > 0 && above > 0; above -= _heights[first]) Measure(--first);
        // Rows above that turned out higher or lower than guessed must not move those one reads.
        float shift = TopPadding + (float)_heights.StartOf(anchor) - distance - Offset.Y;
        if (Math.Abs(shift) > 0.01f && first < anchor) Shift(new Vector2(0, shift));
        int last = _heights.At(Offset.Y - TopPadding + Height);
        for (int index = first; index <= last; index++) Measure(index);
        return (first, last);
    }

    private void Measure(int index)
    {
        if (_heights.IsKnown(index)) return;
        float height = Math.Max(0, HeightOf(index, Width));
        if (height > 0) height += Gap;
        _heights.Set(index, height);
    }

    private void Show(int index)
    {
        Row? row = null;
        foreach (Row shown in _shown)
            if (shown.Index == index) row = shown;
        int kind = KindOf(index);
        if (row is not null && row.Kind != kind)
        {
            Release(_shown.IndexOf(row));
            row = null;
        }
        if (row is null)
        {
            row = new Row(Take(kind), kind) { Index = index, Stale = true };
            _shown.Add(row);
        }
        float height = Math.Max(0, _heights[index] - Gap);
        row.View.Place = Place.At(0, TopPadding + (float)_heights.StartOf(index), Width, height);
        if (!row.Stale) return;
        row.Stale = false;
        Guard.Call((this, row), static filled => filled.Item1.Fill(filled.row.View, filled.row.Index));
    }

    private Element Take(int kind)
    {
        if (_spare.TryGetValue(kind, out Stack<Element>? spare) && spare.TryPop(out Element? view))
        {
            (view.Opacity, view.BlocksInput) = (1, true);
            return view;
        }
        view = Make(kind);
        _panel.Children.Add(view);
        return view;
    }

    /// <summary>A view that isn't needed stays in the tree, unseen and deaf.</summary>
    private void Release(int shown)
    {
        Row row = _shown[shown];
        _shown.RemoveAt(shown);
        if (row.CentreSeen) Guard.Raise(RowLeft, row.Index);
        (row.View.Opacity, row.View.BlocksInput) = (0, false);
        if (!_spare.TryGetValue(row.Kind, out Stack<Element>? spare)) _spare[row.Kind] = spare = new();
        spare.Push(row.View);
    }

    private void ReleaseAll()
    {
        while (_shown.Count > 0) Release(_shown.Count - 1);
    }

    private void TellCentres()
    {
        if (RowEntered is null && RowLeft is null) return;
        foreach (Row row in _shown)
        {
            float centre = TopPadding + (float)_heights.StartOf(row.Index) + _heights[row.Index] / 2 - Offset.Y;
            bool seen = centre >= 0 && centre < Height;
            if (seen == row.CentreSeen) continue;
            row.CentreSeen = seen;
            Guard.Raise(seen ? RowEntered : RowLeft, row.Index);
        }
    }

    private sealed class Row(Element view, int kind)
    {
        public Element View => view;
        public int Kind => kind;
        public int Index { get; set; }
        public bool Stale { get; set; }
        public bool CentreSeen { get; set; }
    }
}
