using System.Globalization;

namespace Zarn.DevTools.Toolbox;

/// <summary>Writes anything, where it doesn't matter that this makes strings.</summary>
public static class StringBuilderLiteExtensions
{
    /// <summary>All values one after the other, in place of what was there. Absent ones are left out.</summary>
    public static StringBuilderLite Set(this StringBuilderLite builder, params object?[] values)
    {
        builder.Clear();
        foreach (object? value in values)
            builder.Append(Convert.ToString(value, CultureInfo.InvariantCulture));
        return builder;
    }

    public static StringBuilderLite Append(this StringBuilderLite builder, DateTime value) => builder.Append(value.ToString(CultureInfo.InvariantCulture));
}
