/*
 * Stacks a number above its caption and keeps both texts, so that either can change later without
 * a new figure.
 */
namespace Zarn.UI.Numbers;

/// <summary>A number with a caption below.</summary>
public sealed class Figure : Column
{
    private readonly LocalizedText _number, _caption;

    public Figure(TextData number, TextData caption, TextStyle? style = null, Align align = Align.Start)
    {
        _number = new LocalizedText(number, style ?? TextStyle.Title) { Align = align };
        _caption = new LocalizedText(caption, TextStyle.Small, Palette.TextDiamond3) { Align = align };
        Gap = 24;
        // The column and both texts get the same alignment, so number and caption share an edge or
        // a middle.
        Across = align;
        Children = [_number, _caption];
    }

    public TextData Number { get => _number.TextData; set => _number.TextData = value; }

    public TextData Caption { get => _caption.TextData; set => _caption.TextData = value; }
}
