/*
 * Puts a text and an arrow side by side in a row that fills the button and also gives it its
 * measured size. Every state change gives both parts the same colour, so they dim together when
 * the link is disabled.
 */
using System.Numerics;
using Material.Icons;
using Zarn.Engine.Input;

namespace Zarn.UI.Buttons;

/// <summary>A few words with an arrow that open another page.</summary>
public sealed class Link : ButtonBase
{
    private const float Gap = 12, ArrowSize = 40, Around = 16;

    private readonly LocalizedText _text;
    private readonly Icon _arrow;
    private readonly Row _row;

    /// <summary>Use <see cref="MaterialIconKind.OpenInNew"/> as the arrow if the link opens the browser.</summary>
    public Link(TextData text, MaterialIconKind arrow = MaterialIconKind.ChevronRight)
    {
        _arrow = new Icon(arrow, Palette.TextDiamond2, ArrowSize);
        _text = new LocalizedText(text, TextStyle.Label, Palette.TextDiamond2);
        _row = new Row { Place = Place.Fill(), Gap = Gap, Children = [_text, _arrow] };
        Children = [_row];
        // Comes last because it colours the text and the arrow, which must exist by then.
        OnStateChanged();
    }

    /// <summary>
    /// Reaches 16 past the row on the left and right only: a link 200 wide is outlined from -16 to
    /// 216.
    /// </summary>
    protected override Outline Outline => new(new Area(-Around, 0, Width + Around, Height), Around);

    protected override Vector2 MeasureContent(float width) => _row.Measure(width);

    protected override void OnStateChanged()
    {
        _text.Color = _arrow.Color = State switch
        {
            ControlState.Disabled => Palette.TextDiamond5,
            _ => Palette.TextDiamond2,
        };
        base.OnStateChanged();
    }
}
