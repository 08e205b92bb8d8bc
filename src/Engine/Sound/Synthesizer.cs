namespace Zarn.Engine.Sound;

/// <summary>Renders the sounds of a book.</summary>
public static class Synthesizer
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 48_000;

    /// <summary>The samples of a frame: left and right.</summary>
    public const int Channels = 2;

    private const float Inaudible = 0.00178f, FadeSeconds = 0.02f, HalfWidth = 0.7f;

    /// <summary>Buffers for rendering. They grow to the longest sound so far, and are freed with the rendering thread.</summary>
    [ThreadStatic]
    private static float[]? _heard, _room, _stroke;

    /// <summary>Renders one take of a sound.</summary>
    public static Recording Render(SoundBook book, SoundRecipe sound, int take = 0)
    {
        Part[] parts = [.. Parts(book, sound, take)];
        int longest = parts.Max(static part => part.Stroke.Samples), tail = (int)(sound.Tail * Rate);
        int frames = sound.Loop > 0 ? (int)(sound.Loop * Rate) : parts.Max(static part => part.At + part.Stroke.Samples) + tail;
        Span<float> mix = Take(ref _heard, frames * Channels), echo = Take(ref _room, frames), scratch = Take(ref _stroke, longest);
        mix.Clear();
        echo.Clear();
        foreach (Part part in parts)
            part.Play(scratch, mix, echo);
        Bowl bowl = new(sound.Tail);
        // For a loop, the echo of its end must be there at its beginning.
        if (sound.Loop > 0)
            for (int i = -tail; i < 0; i++)
                bowl.Next(echo[(i % frames + frames) % frames]);
        for (int i = 0; i < frames; i++)
        {
            (float left, float right) = bowl.Next(echo[i]);
            mix[i * Channels] += left;
            mix[i * Channels + 1] += right;
        }
        return new Recording(sound.Loop > 0 ? mix : End(mix), halved: sound.Music);
    }

    private static Span<float> Take(ref float[]? buffer, int length)
    {
        if (buffer is null || buffer.Length < length)
            buffer = GC.AllocateUninitializedArray<float>(length);
        return buffer.AsSpan(0, length);
    }

    private static IEnumerable<Part> Parts(SoundBook book, SoundRecipe sound, int take)
    {
        Chance chance = new(take + 1);
        float pitch = MathF.Pow(2, sound.Takes[take] / 12);
        foreach (Note note in sound.Notes)
            foreach (InstrumentLayer layer in book.Instruments[note.Instrument])
                foreach (float hz in note.Pitches)
                    foreach (float side in layer.Width > 0 ? (float[])[-layer.Width, layer.Width] : [0])
                        yield return new Part(new Stroke(layer, hz * pitch, note.Length, chance), (int)((note.At + layer.After) * Rate),
                            sound.Volume * note.Volume * layer.Volume * (side == 0 ? 1 : HalfWidth), Math.Clamp(note.Side + layer.Side + side, -1, 1), layer.Room);
    }

    /// <summary>Cuts off the end of a sound where it is too quiet to be heard.</summary>
    private static Span<float> End(Span<float> mix)
    {
        float loudest = 0;
        foreach (float sample in mix)
            loudest = Math.Max(loudest, Math.Abs(sample));
        int end = mix.Length, fade = (int)(FadeSeconds * Rate);
        while (end > 0 && Math.Abs(mix[end - 1]) < loudest * Inaudible)
            end--;
        mix = mix[..(end / Channels * Channels)];
        for (int i = 0; i < fade * Channels && i < mix.Length; i++)
            mix[^(i + 1)] *= (float)(i / Channels) / fade;
        return mix;
    }

    /// <summary>A rendered layer of a note, with its time, volume and place in the sound.</summary>
    private readonly record struct Part(Stroke Stroke, int At, float Volume, float Side, float Room)
    {
        public void Play(Span<float> scratch, Span<float> mix, Span<float> echo)
        {
            Span<float> samples = scratch[..Stroke.Samples];
            Stroke.Play(samples);
            float left = Volume * MathF.Sqrt((1 - Side) / 2), right = Volume * MathF.Sqrt((1 + Side) / 2);
            // Notes that last beyond the end of a loop continue at its beginning.
            int frame = (At + echo.Length) % echo.Length;
            foreach (float sample in samples)
            {
                mix[frame * Channels] += sample * left;
                mix[frame * Channels + 1] += sample * right;
                echo[frame] += sample * Volume * Room;
                if (++frame == echo.Length)
                    frame = 0;
            }
        }
    }
}
