namespace Zarn.Engine.Text;

/// <summary>How a text is set, whatever its colour. Sizes are canvas units.</summary>
public sealed record TextStyle(FontFamily Family, int Weight, float Size)
{
    /// <summary>The one number of a screen.</summary>
    public static TextStyle Hero { get; } = new(FontFamily.BebasNeue, 700, 160);

    /// <summary>Salary cap, countdown of an event.</summary>
    public static TextStyle Score { get; } = new(FontFamily.BebasNeue, 700, 112);

    /// <summary>Titles of screens and popups, points in rows.</summary>
    public static TextStyle Title { get; } = new(FontFamily.BebasNeue, 700, 72);

    /// <summary>Countdowns, titles of sections.</summary>
    public static TextStyle Head { get; } = new(FontFamily.BebasNeue, 700, 56);

    /// <summary>Balances, prices, counters.</summary>
    public static TextStyle Number { get; } = new(FontFamily.BebasNeue, 700, 44);

    /// <summary>Names, titles of rows.</summary>
    public static TextStyle Lead { get; } = new(FontFamily.Inter, 600, 36) { LineSpacing = 49 / 36f };

    /// <summary>Running text.</summary>
    public static TextStyle Body { get; } = new(FontFamily.Inter, 500, 30) { LineSpacing = 44 / 30f };

    /// <summary>Small labels.</summary>
    public static TextStyle Label { get; } = new(FontFamily.Inter, 600, 28);

    /// <summary>Captions; nothing is smaller, except on cards.</summary>
    public static TextStyle Small { get; } = new(FontFamily.Inter, 500, 26) { LineSpacing = 35 / 26f };

    /// <summary>Buttons of ordinary height.</summary>
    public static TextStyle Button { get; } = new(FontFamily.Inter, 700, 36);

    public bool Italic { get; init; }

    public bool Underlined { get; init; }

    /// <summary>A line through the middle of the capitals, as on old prices.</summary>
    public bool StruckThrough { get; init; }

    /// <summary>Digits of equal width, for numbers that change.</summary>
    public bool EqualDigits { get; init; }

    /// <summary>From baseline to baseline, as a multiple of the size.</summary>
    public float LineSpacing { get; init; } = Family.LineSpacing;

    /// <summary>From the baseline to the top of the capitals.</summary>
    public float CapitalHeight => Family.Face(Weight, Italic).CapitalHeight * Size;
}
