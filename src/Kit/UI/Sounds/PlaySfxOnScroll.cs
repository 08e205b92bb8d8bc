namespace Zarn.UI.Sounds;

/// <summary>Ticks once for each row that passes while the player scrolls a list, whichever it is. One for the whole stage.</summary>
public sealed class PlaySfxOnScroll : Behaviour
{
    /// <summary>In a hurry several rows pass within one tick.</summary>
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

    /// <summary>How many rows lie before the edge at which the list begins. They may stand in columns of their own.</summary>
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
