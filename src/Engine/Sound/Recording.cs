namespace Zarn.Engine.Sound;

/// <summary>A rendered sound, saved as 16-bit samples. Music has no high frequencies, so half the sample rate is enough for it.</summary>
public sealed class Recording
{
    private readonly short[] _samples;
    private readonly int _halved;

    internal Recording(ReadOnlySpan<float> samples, bool halved)
    {
        _halved = halved ? 1 : 0;
        // Pinned, so that the garbage collector never moves it. It stays for good, and frames would have to wait for the move.
        _samples = GC.AllocateUninitializedArray<short>(samples.Length / (Synthesizer.Channels << _halved) * Synthesizer.Channels, pinned: true);
        for (int i = 0; i < _samples.Length; i++)
        {
            int first = halved ? i / Synthesizer.Channels * 2 * Synthesizer.Channels + i % Synthesizer.Channels : i;
            float sample = halved ? (samples[first] + samples[first + Synthesizer.Channels]) / 2 : samples[first];
            _samples[i] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
        }
    }

    /// <summary>Its length in frames.</summary>
    public int Frames => _samples.Length / Synthesizer.Channels << _halved;

    /// <summary>The memory that its samples take.</summary>
    public int Bytes => _samples.Length * sizeof(short);

    /// <summary>
    /// Adds its samples from a frame on to the chunk, starting again at its end, while the volume changes from one value to another.
    /// </summary>
    public void Add(Span<float> chunk, int at, float from, float to)
    {
        float step = (to - from) / (chunk.Length * short.MaxValue), volume = from / short.MaxValue;
        int frame = at % Frames;
        for (int i = 0; i < chunk.Length; i += Synthesizer.Channels)
        {
            int left = (frame >> _halved) * Synthesizer.Channels;
            // With half the rate, every second frame is the mean of its neighbours.
            int next = (frame & _halved) == 0 ? left : (left + Synthesizer.Channels) % _samples.Length;
            chunk[i] += (_samples[left] + _samples[next]) / 2f * volume;
            chunk[i + 1] += (_samples[left + 1] + _samples[next + 1]) / 2f * volume;
            volume += step * Synthesizer.Channels;
            if (++frame == Frames)
                frame = 0;
        }
    }
}
