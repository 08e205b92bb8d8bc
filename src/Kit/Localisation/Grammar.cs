namespace Zarn.Localisation;

/// <summary>What numbers do to the words around them.</summary>
internal static class Grammar
{
    private const int FirstForm = 0;
    private const int OtherForm = 3;

    /// <summary>The fitting one of "card|cards"; a form without a bar serves for all. No number counts as several.</summary>
    public static ReadOnlySpan<char> Choose(ReadOnlySpan<char> forms, Quantity? count, LanguageID language)
    {
        int separator = forms.IndexOf('|');
        if (separator < 0)
            return forms;
        return count?.IsSingular(language) == true ? forms[..separator] : forms[(separator + 1)..];
    }

    /// <summary>Which of four endings an ordinal takes: that of 1st, 2nd, 3rd or all others.</summary>
    public static int OrdinalForm(long number, LanguageID language)
    {
        // Only English goes by the last digit, so that 21 ends like 1. Everywhere else 21 is one of the others.
        long deciding = language != LanguageID.English ? number : number % 100 is >= 11 and <= 13 ? 0 : number % 10;
        return deciding is >= 1 and <= 3 ? FirstForm + (int)deciding - 1 : OtherForm;
    }
}

/// <summary>A number as it is written: 1.0 isn't 1 to the words around it.</summary>
internal readonly record struct Quantity(decimal Value, bool HasDecimals)
{
    /// <summary>Whether one speaks of so many as of one.</summary>
    public bool IsSingular(LanguageID language) => HasDecimals
        ? language is LanguageID.French or LanguageID.Brazilian && Math.Abs(Value) < 2
        : Value is 1 or -1 || (Value == 0 && language == LanguageID.French);
}
