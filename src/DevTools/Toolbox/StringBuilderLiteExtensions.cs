using System.Globalization;

namespace Zarn.DevTools.Toolbox;

/// <summary>Writes values of any type. That makes strings, so it isn't for texts that change in every frame.</summary>
public static class StringBuilderLiteExtensions
{
    /// <summary>Replaces the text by all values, one after another. Null is left out.</summary>
    public static StringBuilderLite Set(this StringBuilderLite builder, params object?[] values) => builder.Clear().Append(values);

    /// <summary>Appends all values, one after another. Null is left out.</summary>
    public static StringBuilderLite Append(this StringBuilderLite builder, params object?[] values)
    {
        foreach (object? value in values)
            builder.Append(Convert.ToString(value, CultureInfo.InvariantCulture));
        return builder;
    }

    public static StringBuilderLite Append(this StringBuilderLite builder, DateTime value) => builder.Append(value.ToString(CultureInfo.InvariantCulture));
}
