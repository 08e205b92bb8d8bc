/*
 * Breaks its children into lines by one routine, Walk, which serves both measuring and arranging.
 * As both passes use the same sums, the lines break at the same places as long as the width is the
 * same.
 */
using System.Numerics;

namespace Zarn.Chat.Screens;

/// <summary>Places its children side by side, and continues in a new line when there is no more room.</summary>
internal sealed class Wrapped : LayoutGroup
{
    /// <summary>How the lines are aligned.</summary>
    public Align Along { get; init; }

    protected override Vector2 MeasureContent(float width) => Walk(width, place: false);

    protected override void Arrange()
    {
        Walk(Width, place: true);
        PlaceOthers();
    }

    /// <summary>
    /// Returns the size with padding, and puts the children in place only if asked to.
    /// </summary>
    private Vector2 Walk(float width, bool place)
    {
        float left = width - Padding.Across, top = Padding.Top, widest = 0;
        List<Element> line = [];
        float length = 0, height = 0;
        foreach (Element child in TakingPart)
        {
            Vector2 size = child.Measure(left);
            // With 300 of room and a gap of 10, widths of 120 and 100 make 230; another 90 would
            // make 330, so it starts a new line. The first child of a line is never moved on, so
            // one that is too wide gets a line to itself.
            if (line.Count > 0 && length + Gap + size.X > left)
                EndLine();
            length += (line.Count > 0 ? Gap : 0) + size.X;
            height = Math.Max(height, size.Y);
            line.Add(child);
        }
        // The loop ends a line only when another child follows, so the last one is still open
        // here.
        EndLine();
        return new(widest + Padding.Across, top + Padding.Bottom);

        void EndLine()
        {
            // The offset needs the length of the whole line, which is why children are collected
            // first and placed only when it ends.
            float at = Padding.Left + Offset(Along, left, length);
            foreach (Element child in line)
            {
                Vector2 size = child.Measure(left);
                if (place)
                    Put(child, at, top + (height - size.Y) / 2, size.X, size.Y);
                at += size.X + Gap;
            }
            widest = Math.Max(widest, length);
            top += height;
            line.Clear();
            (length, height) = (0, 0);
        }
    }
}
