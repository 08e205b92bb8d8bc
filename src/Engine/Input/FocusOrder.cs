using Zarn.Engine.Layout;

namespace Zarn.Engine.Input;

/// <summary>
/// An element whose contents are one stop for Tab, such as a grid, a list or a row of tabs. The arrow keys move inside. Whatever
/// scrolls sideways is one too.
/// </summary>
public interface IOneStop;

/// <summary>A row of a list. Together with the rows beside it, it is one stop for Tab.</summary>
public interface IListed;

/// <summary>
/// One of several columns, such as two screens in a wide window. Tab begins in the right one and then goes on to the next; the arrow
/// keys stay in theirs.
/// </summary>
public interface IStandsBeside;

/// <summary>Finds the elements that the keyboard can reach, in reading order.</summary>
internal sealed class FocusOrder
{
    private readonly Func<Element, bool> _belongs;
    private readonly List<(Element Column, List<Stop> Stops)> _columns = [];

    private FocusOrder(Func<Element, bool> belongs) => _belongs = belongs;

    /// <summary>The stops for Tab, each with the elements that the arrow keys reach in it.</summary>
    /// <param name="root">The element to search.</param>
    /// <param name="belongs">Whether an element can be reached, because nothing that holds the focus covers it.</param>
    public static List<List<ISelectable>> Of(Element root, Func<Element, bool> belongs)
    {
        List<Stop> stops = [];
        FocusOrder order = new(belongs);
        order.Visit(root, stops, null);
        List<Stop>[] columns = [.. order._columns.OrderByDescending(static one => one.Column.CanvasArea.Left).Select(static one => one.Stops)];
        // Elements over the columns are read with the first one.
        if (columns is [var first, ..])
            stops.AddRange(first);
        return [.. columns.Skip(1).Prepend(stops).SelectMany(InReadingOrder).SelectMany(static stop => stop.Flattened).Where(static members => members.Count > 0)];
    }

    /// <summary>The member of a stop that is read first. A list that has been scrolled may hold its rows in another order.</summary>
    public static ISelectable First(List<ISelectable> members) => members.MinBy(WhereRead)!;

    /// <summary>By this, the members of a stop are in reading order.</summary>
    public static (float Top, float X) WhereRead(ISelectable member) => (member.Owner.CanvasArea.Top, member.Owner.CanvasArea.Centre.X);

    private void Visit(Element element, List<Stop> stops, Stop? group)
    {
        if (!element.ActiveInTree || !element.BlocksInput || !element.Interactable || element.Opacity <= 0)
            return;
        if (element is IStandsBeside)
            _columns.Add((element, stops = []));
        if (group is null && IsOneStop(element))
            stops.Add(group = new Stop(element));
        if (element.Get<ISelectable>() is { TakesFocus: true } selectable && _belongs(element))
        {
            if (group is null)
                stops.Add(new Stop(element) { Members = { selectable } });
            else
                group.Members.Add(selectable);
        }
        if (!element.HasChildren)
            return;
        // The content of a scroll view is read as a whole, however far it is scrolled.
        Stop? scrolled = group is null && element is ScrollView ? new Stop(element) { Inside = [] } : null;
        if (scrolled is not null)
            stops.Add(scrolled);
        Stop? rows = null;
        foreach (Element child in element.Children)
        {
            Stop? own = group;
            if (group is null && child is IListed)
            {
                if (rows is null)
                    (scrolled?.Inside ?? stops).Add(rows = new Stop(child));
                own = rows;
            }
            Visit(child, scrolled?.Inside ?? stops, own);
        }
    }

    private static bool IsOneStop(Element element) => element is IOneStop or ScrollView { UpAndDown: false };

    /// <summary>Line by line, and from left to right in each.</summary>
    private static IEnumerable<Stop> InReadingOrder(List<Stop> stops)
    {
        List<Stop> line = [];
        foreach (Stop stop in stops.OrderBy(static stop => stop.Area.Top))
        {
            if (line.Count > 0 && stop.Area.Centre.Y > line[0].Area.Bottom)
            {
                foreach (Stop read in line.OrderBy(static one => one.Area.Left))
                    yield return read;
                line.Clear();
            }
            line.Add(stop);
        }
        foreach (Stop read in line.OrderBy(static one => one.Area.Left))
            yield return read;
    }

    private sealed class Stop(Element place)
    {
        public Area Area { get; } = place.CanvasArea;

        public List<ISelectable> Members { get; } = [];

        public List<Stop>? Inside { get; init; }

        public IEnumerable<List<ISelectable>> Flattened => Inside is null ? [Members] : InReadingOrder(Inside).SelectMany(static stop => stop.Flattened);
    }
}
