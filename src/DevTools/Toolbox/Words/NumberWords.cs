namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Helps to write numbers that the game's own formats don't cover.</summary>
public static class NumberWords
{
    private const string NoCents = ".00";

    /// <summary>The power of a thousand by which a number is shortened: 1 for thousands, 2 for millions; 0 for small numbers.</summary>
    public static int GetNumberMagnitude(double number) => (int)Math.Max(0, Math.Log10(Math.Abs(number)) / 3);

    /// <summary>"10" for "10.00". Other decimals are kept.</summary>
    public static string RemoveTrailingZeros(string formattedNumber) =>
        formattedNumber.EndsWith(NoCents, StringComparison.Ordinal) ? formattedNumber[..^NoCents.Length] : formattedNumber;
}
