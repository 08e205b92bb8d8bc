using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.UI.Buttons;

/// <summary>A part of a screen that can be pressed as a whole, such as a number with what it leads to. It has no ground, only the touch.</summary>
public class PlainButton : ButtonBase
{
    private const float Around = 16;

    private readonly Element _content;

    /// <summary>As large as what is in it.</summary>
    public PlainButton(Element content)
    {
        _content = content;
        content.Place = Place.Fill();
        Children = [content];
    }

    protected override Outline Outline => new(new Area(-Around, -Around, Width + Around, Height + Around), Around);

    protected override Vector2 MeasureContent(float width) => _content.Measure(width);
}

/// <summary>The same for a row of a list that isn't like others. It is touched from edge to edge.</summary>
public sealed class PlainRow(Element content) : PlainButton(content), IListed
{
    protected override Outline Outline => new(new Area(0, 0, Width, Height), 0);

    protected override float RingDistance => -4;

    protected internal override bool IsThing => true;
}
