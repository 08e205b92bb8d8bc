using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.UI.Panels;

/// <summary>
/// A list of <see cref="FoldingRow"/>s or <see cref="FoldingPanel"/>s, possibly with other elements between them, of which only one is
/// unfolded at a time. The pressed row stays in its place on the screen while the other one folds up. Then its body is scrolled into view.
/// </summary>
public sealed class FoldingRows : Column
{
    private Folding? _open, _held;
    private float _heldAt;

    private ScrollView? View => FindAbove<ScrollView>();

    /// <summary>Called when a row starts to fold or unfold.</summary>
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

    /// <summary>Called when the height of a row has changed. Scrolls so that the pressed row stays in its place.</summary>
    internal void Hold()
    {
        if (_held is { Exists: true } row)
            View?.Hold(row, _heldAt);
    }

    /// <summary>Called when a row has unfolded. Scrolls to its end, or as far as its head stays visible.</summary>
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
