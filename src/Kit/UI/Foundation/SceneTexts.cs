using System.Numerics;

namespace Zarn.UI.Foundation;

/// <summary>
/// The texts and buttons of a scene with a picture. In a narrow window each has its own place below the picture. In a wide window they stand
/// below each other in the half beside it, aligned on the left. Elements outside of the layout always keep their own place.
/// </summary>
public sealed class SceneTexts : LayoutGroup
{
    private const float MiddleY = 872;

    private readonly Dictionary<Element, float> _gaps = [];
    private bool _areBeside;

    /// <param name="things">The elements, each with its distance from the one above in a wide window.</param>
    public SceneTexts(params ReadOnlySpan<(float Above, Element Thing)> things)
    {
        foreach ((float above, Element thing) in things)
        {
            _gaps.Add(thing, above);
            Children.Add(thing);
        }
        Add(new FitsWindow(columns => Stand(columns.AreTwo)));
    }

    protected override void Arrange()
    {
        if (!_areBeside)
        {
            base.Arrange();
            return;
        }
        float height = 0;
        foreach (Element thing in TakingPart)
            height += (height > 0 ? GapAbove(thing) : 0) + thing.Measure(Halves.TextWidth).Y;
        float left = (Width - Halves.TextWidth) / 2, top = MiddleY - height / 2, y = top;
        foreach (Element thing in TakingPart)
        {
            Vector2 size = thing.Measure(Halves.TextWidth);
            if (y > top)
                y += GapAbove(thing);
            // The element's own position is for narrow windows, so it is subtracted.
            Put(thing, left - thing.Position.X, y - thing.Position.Y, size.X, size.Y);
            y += size.Y;
        }
        PlaceOthers();
    }

    private float GapAbove(Element thing) => _gaps.GetValueOrDefault(thing);

    private void Stand(bool areBeside)
    {
        _areBeside = areBeside;
        Place = areBeside ? new Place(new(0.5f, 0), Vector2.One, default, default, default) : Place.Fill();
        foreach (Element thing in TakingPart)
            if (thing is Label text)
                text.Align = areBeside ? Align.Start : Align.Centre;
        InvalidateLayout();
    }
}
