using System.ComponentModel;
using System.Globalization;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>Two whole numbers, written as 1920x1080.</summary>
[TypeConverter(typeof(IntVector2Converter))]
public readonly record struct IntVector2(int X, int Y)
{
    /// <summary>Parses such a text. Returns (0, 0) when it doesn't have two parts, and throws when a part isn't a number.</summary>
    public static IntVector2 ConvertToIntVector2(string configValue)
    {
        string[] parts = configValue.Split('x');
        return parts.Length == 2
            ? new IntVector2(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture))
            : default;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X}x{Y}");
}

/// <summary>Allows settings of type <see cref="IntVector2"/>.</summary>
public sealed class IntVector2Converter : ExpandableObjectConverter
{
    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) =>
        sourceType == typeof(string) || base.CanConvertFrom(context, sourceType);

    public override object? ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) =>
        value is string text ? IntVector2.ConvertToIntVector2(text) : base.ConvertFrom(context, culture, value);
}
