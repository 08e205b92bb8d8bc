namespace Zarn.UI.Numbers;

/// <summary>A number that counts, and below it in small what it is.</summary>
public sealed class Figure : Column
{
    private readonly LocalizedText _number, _caption;

    /// <summary>As large as the number deserves.</summary>
    public Figure(TextData number, TextData caption, TextStyle? style = null, Align align = Align.Start)
    {
        _number = new LocalizedText(number, style ?? TextStyle.Title) { Align = align };
        _caption = new LocalizedText(caption, TextStyle.Small, Palette.TextDiamond3) { Align = align };
        Gap = 24;
        Across = align;
        Children = [_number, _caption];
    }

    /// <summary>The number.</summary>
    public TextData Number { get => _number.TextData; set => _number.TextData = value; }

    /// <summary>What it is.</summary>
    public TextData Caption { get => _caption.TextData; set => _caption.TextData = value; }
}
