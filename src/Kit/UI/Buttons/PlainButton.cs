using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.UI.Buttons;

/// <summary>A part of a screen that can be pressed as a whole, such as a number that opens its details. It has no ground of its own.</summary>
public class PlainButton : ButtonBase
{
    private const float Around = 16;

    private readonly Element _content;

    /// <summary>The button is as large as its content.</summary>
    public PlainButton(Element content)
    {
        _content = content;
        content.Place = Place.Fill();
        Children = [content];
    }

    protected override Outline Outline => new(new Area(-Around, -Around, Width + Around, Height + Around), Around);

    protected override Vector2 MeasureContent(float width) => _content.Measure(width);
}

/// <summary>A row of a list with a content of its own. It changes colour from edge to edge when touched.</summary>
public sealed class PlainRow(Element content) : PlainButton(content), IListed
{
    protected override Outline Outline => new(new Area(0, 0, Width, Height), 0);

    protected override float RingDistance => -4;

    protected internal override bool IsThing => true;
}
