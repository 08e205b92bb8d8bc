using System.Numerics;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Input;

/// <summary>Finds where an arrow key leads, from the places of the elements alone.</summary>
internal static class FocusPath
{
    /// <summary>The nearest element in a direction; null when there is none.</summary>
    /// <param name="side">The direction.</param>
    /// <param name="current">Where the keyboard is.</param>
    /// <param name="stops">The stops for Tab, as in <see cref="FocusOrder.Of"/>.</param>
    public static ISelectable? Towards(Vector2 side, ISelectable current, List<List<ISelectable>> stops)
    {
        IStandsBeside? column = ColumnOf(current);
        stops = [.. stops.Where(members => column is null || (ColumnOf(members[0]) ?? column) == column)];
        List<ISelectable>? around = stops.Find(members => members.Contains(current));
        // From an element that is a stop of its own, the arrows go to all others.
        if (around is not { Count: > 1 })
            around = [.. stops.SelectMany(static members => members)];
        ISelectable? nearest = SeenInstead(current, around, side) ?? Nearest(around, current, side);
        // At the end of a row of tabs or a list, the arrows go on to what is above or below. If the list has more rows that aren't made
        // yet, the focus stays until they are.
        if (nearest is null && side.Y != 0)
            nearest = EndsThere(current.Owner.FindAbove<RowList>(), side) ? Nearest(stops.SelectMany(static members => members), current, side) : current;
        return nearest;
    }

    /// <summary>
    /// If the focused row has been scrolled out of sight, as by Page Down, the first or last visible one instead; null when it is in
    /// sight.
    /// </summary>
    private static ISelectable? SeenInstead(ISelectable current, List<ISelectable> around, Vector2 side)
    {
        if (current.Owner.FindAbove<ScrollView>() is not { } view || IsSeen(current))
            return null;
        IEnumerable<ISelectable> seen = around.Where(IsSeen);
        return side.X + side.Y > 0 ? seen.MinBy(FocusOrder.WhereRead) : seen.MaxBy(FocusOrder.WhereRead);

        bool IsSeen(ISelectable thing) => view.CanvasArea.Contains(thing.Owner.CanvasArea.Centre) && view.Holds(thing.Owner);
    }

    private static IStandsBeside? ColumnOf(ISelectable thing) => thing.Owner.FindAbove<IStandsBeside>();

    /// <summary>Whether the list ends in this direction. Only its visible rows exist, so there may be more.</summary>
    private static bool EndsThere(RowList? list, Vector2 side) => list is null || (side.Y < 0 ? list.Offset.Y <= 0 : list.Offset.Y >= list.Range.Y);

    private static ISelectable? Nearest(IEnumerable<ISelectable> things, ISelectable current, Vector2 side)
    {
        Area from = current.Owner.CanvasArea;
        return things.Where(thing => thing != current && To(thing) is not null).MinBy(To);

        float? To(ISelectable thing) => Distance(from, thing.Owner.CanvasArea, side);
    }

    /// <summary>
    /// A measure of the distance to an element in a direction. Elements off to the side count as farther away. Null when it isn't in
    /// that direction.
    /// </summary>
    private static float? Distance(in Area from, in Area to, Vector2 side)
    {
        const float aside = 3, tieBreak = 0.01f;
        Vector2 way = to.Centre - from.Centre;
        float along = Vector2.Dot(way, side);
        if (along < 1)
            return null;
        float gapX = Math.Max(0, Math.Max(to.Left - from.Right, from.Left - to.Right)), gapY = Math.Max(0, Math.Max(to.Top - from.Bottom, from.Top - to.Bottom));
        // Left and right don't lead to another part of the screen.
        if (side.X != 0 && gapY > gapX)
            return null;
        (float ahead, float beside) = side.X != 0 ? (gapX, gapY) : (gapY, gapX);
        return ahead + aside * beside + tieBreak * way.Length();
    }
}
