using System.Globalization;

namespace Zarn.DevTools.Toolbox;

/// <summary>Writes values of any type. That makes strings, so it isn't for texts that change in every frame.</summary>
public static class StringBuilderLiteExtensions
{
    /// <summary>Replaces the text by all values, one after another, each as it describes itself. Null is left out.</summary>
    public static StringBuilderLite Set(this StringBuilderLite builder, params object?[] values) => builder.Set(string.Concat(values.Select(TextOf)));

    /// <summary>Appends all values, one after another, and the elements of arrays. Null is left out.</summary>
    public static StringBuilderLite Append(this StringBuilderLite builder, params object?[]? values)
    {
        foreach (object? value in values ?? [])
            builder.AppendAny(value);
        return builder;
    }

    /// <summary>Appends a whole number whose sign is given apart from it.</summary>
    public static StringBuilderLite Append(this StringBuilderLite builder, ulong value, bool isNegative) => builder.Append(isNegative ? "-" : "").Append(value);

    public static StringBuilderLite Append(this StringBuilderLite builder, DateTime value) => builder.Append(value.ToString(CultureInfo.InvariantCulture));

    private static StringBuilderLite AppendAny(this StringBuilderLite builder, object? value) => value switch
    {
        bool truth => builder.Append(truth),
        float number => builder.Append(number),
        Array elements => builder.Append([.. elements.Cast<object?>()]),
        _ => builder.Append(TextOf(value)),
    };

    private static string? TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture);
}
