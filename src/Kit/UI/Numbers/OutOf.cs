/*
 * Shows a count, a slash and a total in a row, and writes both numbers through their setters, at
 * the start as well as later.
 */
namespace Zarn.UI.Numbers;

/// <summary>A number and its maximum, which is smaller: <c>new OutOf(9, 10)</c></summary>
public class OutOf : Row
{
    private readonly LocalizedText _count, _total;

    public OutOf(int count = 0, int total = 0, TextStyle? style = null, TextStyle? totalStyle = null)
    {
        // The slash uses this style too, so totalStyle changes both it and the total.
        TextStyle small = totalStyle ?? TextStyle.Number;
        _count = new LocalizedText(style ?? TextStyle.Title);
        _total = new LocalizedText(small, Palette.TextDiamond3);
        Gap = 4;
        Across = Align.End;
        Children = [_count, new LocalizedText(TextData.Literal("/"), small, Palette.TextDiamond3), _total];
        (Count, Total) = (count, total);
    }

    /// <summary>
    /// Stores the value and formats it in one step; nothing limits it to the total, so 12 of 10
    /// shows as such.
    /// </summary>
    public int Count { get; set => _count.Count(NumberLocalizationHelper.FormatNumber(field = value)); }

    /// <summary>The maximum.</summary>
    public int Total { get; set => _total.Count(NumberLocalizationHelper.FormatNumber(field = value)); }

    /// <summary>The colour of the first number.</summary>
    public ColorSetting Color { set => _count.Color = value; }
}
