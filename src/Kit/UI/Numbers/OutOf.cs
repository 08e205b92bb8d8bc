namespace Zarn.UI.Numbers;

/// <summary>How many there are of how many there can be, the second number small beside the first: <c>new OutOf(9, 10)</c></summary>
public class OutOf : Row
{
    private readonly LocalizedText _count, _total;

    /// <summary>As large as the number deserves.</summary>
    public OutOf(int count = 0, int total = 0, TextStyle? style = null, TextStyle? totalStyle = null)
    {
        TextStyle small = totalStyle ?? TextStyle.Number;
        _count = new LocalizedText(style ?? TextStyle.Title);
        _total = new LocalizedText(small, Palette.TextDiamond3);
        Gap = 4;
        Across = Align.End;
        Children = [_count, new LocalizedText(TextData.Literal("/"), small, Palette.TextDiamond3), _total];
        (Count, Total) = (count, total);
    }

    /// <summary>How many there are.</summary>
    public int Count { get; set => _count.Count(NumberLocalizationHelper.FormatNumber(field = value)); }

    /// <summary>How many there can be.</summary>
    public int Total { get; set => _total.Count(NumberLocalizationHelper.FormatNumber(field = value)); }

    /// <summary>Colour of the first number, where it says something.</summary>
    public ColorSetting Color { set => _count.Color = value; }
}
