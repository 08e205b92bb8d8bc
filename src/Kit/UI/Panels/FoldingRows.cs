using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.UI.Panels;

/// <summary>
/// A list of <see cref="FoldingRow"/>s or <see cref="FoldingPanel"/>s, and whatever stands between them, of which one at a time is unfolded. The one that was pressed
/// stays where it is on the screen while the other folds, and is then brought into sight.
/// </summary>
public sealed class FoldingRows : Column
{
    private Folding? _open, _held;
    private float _heldAt;

    private ScrollView? View => FindAbove<ScrollView>();

    /// <summary>A row begins to fold or to unfold.</summary>
    internal void Begin(Folding row)
    {
        if (!row.Opened && row != _open)
            return;
        Folding? other = _open;
        _open = row.Opened ? row : null;
        if (View is { } view)
            (_held, _heldAt) = (row, row.AreaIn(view).Top);
        if (row.Opened)
            other?.Opened = false;
    }

    /// <summary>Its height has changed, and with it the place of everything below.</summary>
    internal void Hold()
    {
        if (View is not { } view || _held is not { Exists: true } row)
            return;
        Stage.Current.LayOut();
        Vector2 wanted = view.Offset + new Vector2(0, row.AreaIn(view).Top - _heldAt);
        view.Shift(Vector2.Clamp(wanted, Vector2.Zero, view.Range) - view.Offset);
    }

    /// <summary>It is unfolded: its end comes into sight, or as much of it as there is room for.</summary>
    internal void End(Folding row)
    {
        if (View is not { } view || row != _held || !row.Opened)
            return;
        Area area = row.AreaIn(view);
        float hidden = Math.Min(area.Bottom - view.Height, area.Top);
        if (hidden > 0)
            view.ScrollTo(view.Offset + new Vector2(0, hidden), Motions.Panel);
    }
}
