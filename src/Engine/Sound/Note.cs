using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>One stroke of an instrument: when, what, which pitches in Hz, how loud, how long, where from -1 to 1.</summary>
[JsonConverter(typeof(LineFormat<Note>))]
public readonly record struct Note(float At, string Instrument, IReadOnlyList<float> Pitches, float Volume = 1, float Length = 0, float Side = 0) : ILine<Note>
{
    private const float A4 = 440;
    private const string Names = "C D EF G A B";

    /// <summary>Reads "0.12 lamp D5+A5 0.8 1.5 -0.3"; the last three may be missing, and "-" is no pitch.</summary>
    public static Note Parse(string line)
    {
        string[] parts = line.Split(' ');
        return new Note(Number(0, 0), parts[1], [.. parts[2].Split('+').Select(Hz)], Number(3, 1), Number(4, 0), Number(5, 0));

        float Number(int part, float otherwise) => part < parts.Length ? float.Parse(parts[part], CultureInfo.InvariantCulture) : otherwise;
    }

    private static float Hz(string pitch)
    {
        if (pitch == "-")
            return A4;
        int semitone = Names.IndexOf(pitch[0]) + (pitch[1] == '#' ? 1 : 0), octave = pitch[^1] - '0';
        return A4 * MathF.Pow(2, (semitone - 9) / 12f + octave - 4);
    }
}

/// <summary>What the book says in a line instead of an object.</summary>
public interface ILine<out T>
{
    /// <summary>Reads the line, or fails like the parsers of numbers do.</summary>
    static abstract T Parse(string line);
}

internal sealed class LineFormat<T> : JsonConverter<T> where T : ILine<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        string line = reader.GetString() ?? "";
        try { return T.Parse(line); }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException) { throw new JsonException($"“{line}” makes no sense.", error); }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
}
