namespace Zarn.Engine.Text;

/// <summary>Font, weight and size of a text, without its colour. Sizes are in canvas units.</summary>
public sealed record TextStyle(FontFamily Family, int Weight, float Size)
{
    /// <summary>For the main number of a screen.</summary>
    public static TextStyle Hero { get; } = new(FontFamily.BebasNeue, 700, 160);

    /// <summary>For the salary cap and the countdown of an event.</summary>
    public static TextStyle Score { get; } = new(FontFamily.BebasNeue, 700, 112);

    /// <summary>For titles of screens and popups, and points in rows.</summary>
    public static TextStyle Title { get; } = new(FontFamily.BebasNeue, 700, 72);

    /// <summary>For countdowns and titles of sections.</summary>
    public static TextStyle Head { get; } = new(FontFamily.BebasNeue, 700, 56);

    /// <summary>For balances, prices and counters.</summary>
    public static TextStyle Number { get; } = new(FontFamily.BebasNeue, 700, 44);

    /// <summary>For names and titles of rows.</summary>
    public static TextStyle Lead { get; } = new(FontFamily.Inter, 600, 36) { LineSpacing = 49 / 36f };

    /// <summary>For running text.</summary>
    public static TextStyle Body { get; } = new(FontFamily.Inter, 500, 30) { LineSpacing = 44 / 30f };

    /// <summary>For small labels.</summary>
    public static TextStyle Label { get; } = new(FontFamily.Inter, 600, 28);

    /// <summary>For captions. Only cards have smaller text.</summary>
    public static TextStyle Small { get; } = new(FontFamily.Inter, 500, 26) { LineSpacing = 35 / 26f };

    /// <summary>For buttons of the usual height.</summary>
    public static TextStyle Button { get; } = new(FontFamily.Inter, 700, 36);

    public bool Italic { get; init; }

    public bool Underlined { get; init; }

    /// <summary>Whether a line goes through the text, as on old prices.</summary>
    public bool StruckThrough { get; init; }

    /// <summary>Whether all digits have the same width, for numbers that change.</summary>
    public bool EqualDigits { get; init; }

    /// <summary>Distance between baselines, as a multiple of the size.</summary>
    public float LineSpacing { get; init; } = Family.LineSpacing;

    /// <summary>Height from the baseline to the top of the capitals.</summary>
    public float CapitalHeight => Family.Face(Weight, Italic).CapitalHeight * Size;
}
