/*
 * Keeps a Color in JSON as hex text with eight bits for each part, so one read back can differ
 * slightly.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>Writes colours as "#RRGGBBAA". It reads what <see cref="Color.Parse"/> does; anything else, and null, is transparent.</summary>
internal sealed class ColorConverter : JsonConverter<Color>
{
    public override bool HandleNull => true;

    /// <summary>
    /// Unreadable text doesn't stop the loading, but a number, object or boolean does.
    /// </summary>
    public override Color Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.Null => Color.Clear,
        JsonTokenType.String => Color.Parse(reader.GetString()) ?? Color.Clear,
        _ => throw new JsonException($"Expected a string, got a {reader.TokenType}"),
    };

    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options)
    {
        // The conversion clamps and rounds each part: 0.5 becomes 128, written as 80, and 1.2
        // becomes FF.
        SKColor color = value;
        writer.WriteStringValue(string.Create(CultureInfo.InvariantCulture, $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}{color.Alpha:X2}"));
    }
}
