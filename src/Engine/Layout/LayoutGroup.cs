using System.Numerics;

namespace Zarn.Engine.Layout;

/// <summary>An element that places its children, one after another or in a grid.</summary>
public abstract class LayoutGroup : Element
{
    /// <summary>Space inside the edges.</summary>
    public Insets Padding { get; set => InvalidateLayout(ref field, value); }

    /// <summary>Space between neighbours.</summary>
    public float Gap { get; set => InvalidateLayout(ref field, value); }

    /// <summary>The children that the group places. Enumerating them makes no garbage.</summary>
    protected Members TakingPart => new(Children);

    /// <summary>Places all other children by their anchors.</summary>
    protected void PlaceOthers()
    {
        foreach (Element child in Children)
            if (child is { OutOfLayout: true, Active: true })
                child.StandByAnchors();
    }

    /// <summary>Where something of this size begins in a space.</summary>
    protected static float Offset(Align align, float space, float size) => align switch
    {
        Align.Centre => (space - size) / 2,
        Align.End => space - size,
        _ => 0,
    };

    /// <summary>Enumerates the active children that the group places.</summary>
    protected ref struct Members(ElementList children)
    {
        private int _next;

        /// <summary>The current child.</summary>
        public Element Current { get; private set; } = null!;

        /// <summary>The enumerator itself.</summary>
        public readonly Members GetEnumerator() => this;

        /// <summary>Goes to the next child.</summary>
        public bool MoveNext()
        {
            while (_next < children.Count)
            {
                Element child = children[_next++];
                if (!child.Active || child.OutOfLayout)
                    continue;
                Current = child;
                return true;
            }
            return false;
        }
    }
}

/// <summary>What <see cref="Row"/> and <see cref="Column"/> share: children one after another, some of which take the space left over.</summary>
public abstract class Line(bool down) : LayoutGroup
{
    /// <summary>Where the children stand in the line, when none of them grows.</summary>
    public Align Along { get; set => InvalidateLayout(ref field, value); } = Align.Start;

    /// <summary>Where each child stands across the line.</summary>
    public Align Across { get; set => InvalidateLayout(ref field, value); } = down ? Align.Stretch : Align.Centre;

    protected override Vector2 MeasureContent(float width)
    {
        float left = width - Padding.Across, along = 0, across = 0, gaps = 0, shares = 0;
        foreach (Element child in TakingPart)
        {
            if (!down)
                shares += child.Grow;
            gaps += Gap;
        }
        gaps = Math.Max(0, gaps - Gap);
        // In a row, the children that grow are measured last: they get the width that the others leave, and a text in them may need more lines.
        foreach (Element child in TakingPart)
            if (down || child.Grow == 0)
                Count(child.Measure(down ? left : Math.Max(0, left - gaps - along)));
        float spare = left - gaps - along;
        if (shares > 0)
        {
            foreach (Element child in TakingPart)
                if (child.Grow > 0)
                    Count(child.Measure(Math.Max(0, spare * child.Grow / shares)));
        }
        along += gaps;
        return down
            ? new(across + Padding.Across, along + Padding.Down)
            : new(along + Padding.Across, across + Padding.Down);

        void Count(Vector2 size)
        {
            along += LengthOf(size);
            across = Math.Max(across, BreadthOf(size));
        }
    }

    protected override void Arrange()
    {
        Vector2 space = Size - new Vector2(Padding.Across, Padding.Down);
        float wanted = 0, shares = 0;
        int count = 0;
        foreach (Element child in TakingPart)
        {
            shares += child.Grow;
            wanted += LengthOf(child.Grow == 0 ? child.Measure(WidthFor(wanted)) : child.Least);
            if (count++ > 0)
                wanted += Gap;
        }
        float spare = Math.Max(0, LengthOf(space) - wanted);
        float at = (down ? Padding.Top : Padding.Left) + (shares > 0 ? 0 : Offset(Along, LengthOf(space), wanted));
        float used = 0;
        foreach (Element child in TakingPart)
        {
            float length = child.Grow > 0 ? LengthOf(child.Least) + spare * child.Grow / shares : LengthOf(child.Measure(WidthFor(used)));
            Vector2 size = child.Measure(down ? space.X : length);
            float breadth = Across == Align.Stretch ? BreadthOf(space) : Math.Min(BreadthOf(space), BreadthOf(size));
            float beside = (down ? Padding.Left : Padding.Top) + Offset(Across, BreadthOf(space), breadth);
            if (down)
                Put(child, beside, at, breadth, length);
            else
                Put(child, at, beside, length, breadth);
            at += length + Gap;
            used += length + Gap;
        }
        PlaceOthers();

        // In a row, each child may be as wide as the space that is left after those before it.
        float WidthFor(float taken) => down ? space.X : Math.Max(0, space.X - taken);
    }

    private float LengthOf(Vector2 size) => down ? size.Y : size.X;

    private float BreadthOf(Vector2 size) => down ? size.X : size.Y;
}

/// <summary>Children below each other.</summary>
public class Column() : Line(down: true);

/// <summary>Children beside each other.</summary>
public class Row() : Line(down: false);
