namespace Zarn.Engine.Sound;

/// <summary>A rendered sound, kept as 16-bit numbers; what has no heights, at half the rate.</summary>
public sealed class Recording
{
    private readonly short[] _samples;
    private readonly int _halved;

    internal Recording(ReadOnlySpan<float> samples, bool halved)
    {
        _halved = halved ? 1 : 0;
        // Where nothing is ever moved: what stays for good would be carried about by the collector, and frames would wait for that.
        _samples = GC.AllocateUninitializedArray<short>(samples.Length / (Synthesizer.Channels << _halved) * Synthesizer.Channels, pinned: true);
        for (int i = 0; i < _samples.Length; i++)
        {
            int first = halved ? i / Synthesizer.Channels * 2 * Synthesizer.Channels + i % Synthesizer.Channels : i;
            float sample = halved ? (samples[first] + samples[first + Synthesizer.Channels]) / 2 : samples[first];
            _samples[i] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
        }
    }

    /// <summary>Its length.</summary>
    public int Frames => _samples.Length / Synthesizer.Channels << _halved;

    /// <summary>What it takes.</summary>
    public int Bytes => _samples.Length * sizeof(short);

    /// <summary>Adds what is heard from a frame on, over and over, while its volume goes from one value to another.</summary>
    public void Add(Span<float> chunk, int at, float from, float to)
    {
        float step = (to - from) / (chunk.Length * short.MaxValue), volume = from / short.MaxValue;
        int frame = at % Frames;
        for (int i = 0; i < chunk.Length; i += Synthesizer.Channels)
        {
            int left = (frame >> _halved) * Synthesizer.Channels;
            // Between two frames of half the rate lies their mean.
            int next = (frame & _halved) == 0 ? left : (left + Synthesizer.Channels) % _samples.Length;
            chunk[i] += (_samples[left] + _samples[next]) / 2f * volume;
            chunk[i + 1] += (_samples[left + 1] + _samples[next + 1]) / 2f * volume;
            volume += step * Synthesizer.Channels;
            if (++frame == Frames)
                frame = 0;
        }
    }
}
