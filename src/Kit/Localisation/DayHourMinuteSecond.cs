namespace Zarn.Localisation;

/// <summary>A way to write durations, such as "2d 18h" or "3 days 4 hours".</summary>
public sealed record DayHourMinuteSecond
{
    private static readonly string[] _patterns = ["[1]", "[1] [2]", "[1] [2] [3]", "[1] [2] [3] [4]"];
    private static readonly string[] _tags = ["[1]", "[2]", "[3]", "[4]"];

    public enum Unit
    {
        Days = 0,
        Hours = 1,
        Minutes = 2,
        Seconds = 3,
    }

    /// <summary>Smaller units are shown only if all others are zero.</summary>
    public Unit SmallestUnit { get; init; } = Unit.Seconds;

    public bool Display2BiggestUnitsOnly { get; init; }

    /// <summary>Leaves out zeros at the end: "2h" in place of "2h 0m".</summary>
    public bool TrimLowValuesIfZero { get; init; }

    /// <summary>Whether a duration of zero is written as such; otherwise its text is empty.</summary>
    public bool KeepSecondsIfTimespanIsZero { get; init; } = true;

    /// <summary>"18 hours" in place of "18h".</summary>
    public bool MediumWords { get; init; }

    /// <summary>By how much the digits are larger than the words; negative if smaller.</summary>
    public int NumbersFontDeltaSize { get; init; }

    public TextData Format(TimeSpan time)
    {
        int[] values = [time.Days, time.Hours, time.Minutes, time.Seconds];
        int smallest = (int)SmallestUnit;
        int first = Array.FindIndex(values, value => value != 0);
        if (first < 0 && !KeepSecondsIfTimespanIsZero)
            return TextData.Empty;
        if (first < 0)
            first = smallest;
        int last = Math.Max(first, smallest);
        if (Display2BiggestUnitsOnly)
            last = Math.Min(last, first + 1);
        while (TrimLowValuesIfZero && last > first && values[last] == 0)
            last--;

        TextData text = TextData.Markup(_patterns[last - first]);
        for (int unit = first; unit <= last; unit++)
            text = text.With(_tags[unit - first], Word((Unit)unit, Number(values[unit])));
        return text;
    }

    private TagValue Number(int value) => NumbersFontDeltaSize == 0 ? value : TextData.Written(value, WriteInSize);

    private void WriteInSize(StringBuilderLite result, long value, LanguageID language)
    {
        result.Append(NumbersFontDeltaSize > 0 ? "<size=+" : "<size=-");
        result.Append(Math.Abs(NumbersFontDeltaSize));
        result.Append('>');
        result.Append(value);
        result.Append("</size>");
    }

    private TextData Word(Unit unit, TagValue value) => (unit, MediumWords) switch
    {
        (Unit.Days, false) => Texts.Generic_TimeFormat_D_Short(value),
        (Unit.Hours, false) => Texts.Generic_TimeFormat_H_Short(value),
        (Unit.Minutes, false) => Texts.Generic_TimeFormat_M_Short(value),
        (_, false) => Texts.Generic_TimeFormat_S_Short(value),
        (Unit.Days, true) => Texts.Generic_TimeFormat_D_Medium(value),
        (Unit.Hours, true) => Texts.Generic_TimeFormat_H_Medium(value),
        (Unit.Minutes, true) => Texts.Generic_TimeFormat_M_Medium(value),
        _ => Texts.Generic_TimeFormat_S_Medium(value),
    };
}
