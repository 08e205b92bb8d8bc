using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.Engine.Layout;

/// <summary>A layout group with equal cells in rows. It has a fixed number of columns, or as many as fit.</summary>
public class Grid : LayoutGroup, IOneStop
{
    /// <summary>
    /// Size of a cell. Without a width the columns share the space; without a height each row is as high as its highest child.
    /// </summary>
    public Vector2 Cell { get; set => InvalidateLayout(ref field, value); }

    /// <summary>Number of columns; 0 means as many as fit.</summary>
    public int Columns { get; set => InvalidateLayout(ref field, value); }

    /// <summary>Space between rows; the same as <see cref="LayoutGroup.Gap"/> when it isn't set.</summary>
    public float? RowGap { get; init; }

    /// <summary>Where the columns stand when they are narrower than the grid.</summary>
    public Align Align { get; init; } = Align.Start;

    protected override Vector2 MeasureContent(float width)
    {
        float foot = Walk(width, place: false);
        return new(width, foot);
    }

    protected override void Arrange()
    {
        Walk(Width, place: true);
        PlaceOthers();
    }

    private float Walk(float width, bool place)
    {
        float space = Math.Max(0, width - Padding.Across);
        int columns = Columns > 0 ? Columns : Cell.X <= 0 ? 1 : Math.Max(1, (int)((space + Gap) / (Cell.X + Gap)));
        float cell = Cell.X > 0 ? Cell.X : (space - Gap * (columns - 1)) / columns;
        float left = Padding.Left + Offset(Align, space, columns * cell + Gap * (columns - 1));
        float top = Padding.Top, highest = 0;
        int column = 0;
        foreach (Element child in TakingPart)
        {
            if (column == columns)
            {
                top += highest + (RowGap ?? Gap);
                (column, highest) = (0, 0);
            }
            float height = Cell.Y > 0 ? Cell.Y : child.Measure(cell).Y;
            if (place)
                Put(child, left + column * (cell + Gap), top, cell, height);
            highest = Math.Max(highest, height);
            column++;
        }
        return top + highest + Padding.Bottom;
    }
}
