namespace Zarn.UI.Sounds;

/// <summary>Makes a ticking sound for each row that passes while the player scrolls a list. One instance serves all lists of the stage.</summary>
public sealed class PlaySfxOnScroll : Behaviour
{
    /// <summary>The shortest time between two ticks. Fast scrolling passes several rows in that time.</summary>
    private static readonly TimeSpan _shortest = TimeSpan.FromMilliseconds(40);

    private ScrollView? _list;
    private int _passed;
    private TimeSpan _ticked;

    protected override void OnEnabled() => Stage.Current.Input.Scrolled += Follow;

    protected override void OnDisabled() => Stage.Current.Input.Scrolled -= Follow;

    private void Follow(ScrollView list)
    {
        int passed = list is RowList rows ? rows.RowsInView.First : CountPassed(list.Content, list.CanvasArea, list.Sideways);
        bool isNext = list == _list && passed != _passed;
        (_list, _passed) = (list, passed);
        if (!isNext || Time.Real < _ticked + _shortest)
            return;
        _ticked = Time.Real;
        list.PlaySfx(Sfx.Scroll);
    }

    /// <summary>The number of rows before the visible part of the list. Rows may be inside of nested columns.</summary>
    private static int CountPassed(Element rows, in Area view, bool isSideways)
    {
        int count = 0;
        foreach (Element row in rows.Children)
        {
            if (!row.Active)
                continue;
            if (!isSideways && row is Column)
                count += CountPassed(row, view, isSideways);
            else if (row.CanvasArea is var area && (isSideways ? area.Right <= view.Left : area.Bottom <= view.Top))
                count++;
        }
        return count;
    }
}
