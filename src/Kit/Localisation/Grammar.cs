namespace Zarn.Localisation;

/// <summary>Chooses the forms of words that depend on a number.</summary>
internal static class Grammar
{
    private const int FirstForm = 0;
    private const int OtherForm = 3;

    /// <summary>Chooses the form of "card|cards" that fits a number, the plural without one. A text without a bar has only one form.</summary>
    public static ReadOnlySpan<char> Choose(ReadOnlySpan<char> forms, Quantity? count, LanguageID language)
    {
        int separator = forms.IndexOf('|');
        if (separator < 0)
            return forms;
        return count?.IsSingular(language) == true ? forms[..separator] : forms[(separator + 1)..];
    }

    /// <summary>Which of four endings an ordinal takes: that of 1st, 2nd, 3rd or of all others.</summary>
    public static int OrdinalForm(long number, LanguageID language)
    {
        // Only English goes by the last digit, so that 21 ends like 1. In other languages 21 ends like most numbers.
        long deciding = language != LanguageID.English ? number : number % 100 is >= 11 and <= 13 ? 0 : number % 10;
        return deciding is >= 1 and <= 3 ? FirstForm + (int)deciding - 1 : OtherForm;
    }
}

/// <summary>A number as it is written. It matters whether that is "1" or "1.0", since "1.0" may take the plural.</summary>
internal readonly record struct Quantity(decimal Value, bool HasDecimals)
{
    /// <summary>Whether the number takes the singular.</summary>
    public bool IsSingular(LanguageID language) => HasDecimals
        ? language is LanguageID.French or LanguageID.Brazilian && Math.Abs(Value) < 2
        : Value is 1 or -1 || (Value == 0 && language == LanguageID.French);
}
