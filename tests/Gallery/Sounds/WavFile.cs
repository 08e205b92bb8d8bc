/*
 * Writes interleaved samples as 16-bit PCM: a header of 44 bytes, whose sizes are worked out
 * beforehand, and then the data.
 */
using Zarn.Engine.Sound;

namespace Zarn.Gallery.Sounds;

/// <summary>Samples as a file that anything plays.</summary>
internal static class WavFile
{
    public static void Write(string path, ReadOnlySpan<float> samples)
    {
        const short pcm = 1, bits = 16, frame = Synthesizer.Channels * bits / 8;
        using BinaryWriter file = new(File.Create(path));
        int bytes = samples.Length * bits / 8;
        file.Write("RIFF"u8);
        // Counts what follows this field: the other 36 bytes of the header and the data.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(pcm);
        file.Write((short)Synthesizer.Channels);
        file.Write(Synthesizer.Rate);
        file.Write(Synthesizer.Rate * frame);
        file.Write(frame);
        file.Write(bits);
        file.Write("data"u8);
        file.Write(bytes);
        // A sample of 1 becomes 32767; the cast drops the fraction.
        foreach (float sample in samples)
            file.Write((short)(sample * short.MaxValue));
    }
}
