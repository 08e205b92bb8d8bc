using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Engine.Sound;

/// <summary>One note of an instrument: its time, instrument, pitches in Hz, volume, length, and place from -1 for left to 1 for right.</summary>
[JsonConverter(typeof(LineFormat<Note>))]
public readonly record struct Note(float At, string Instrument, IReadOnlyList<float> Pitches, float Volume = 1, float Length = 0, float Side = 0) : ILine<Note>
{
    private const float A4 = 440;
    private const string Names = "C D EF G A B";

    /// <summary>
    /// Reads a line such as "0.12 lamp D5+A5 0.8 1.5 -0.3". The last three numbers may be missing, and "-" stands for no pitch.
    /// </summary>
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

/// <summary>Something that the sound book writes as a line of text instead of an object.</summary>
public interface ILine<out T>
{
    /// <summary>Reads the line. Throws when it can't be read.</summary>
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
