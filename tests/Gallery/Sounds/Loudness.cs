using Zarn.Engine.Sound;

namespace Zarn.Gallery.Sounds;

/// <summary>How loud samples are to an ear, in LUFS: highs count more, lows less.</summary>
internal static class Loudness
{
    private const int Step = Synthesizer.Rate / 100;

    /// <summary>One value every hundredth of a second, each over so many of them before it.</summary>
    public static double[] Over(ReadOnlySpan<float> samples, int window)
    {
        double[] power = new double[samples.Length / Synthesizer.Channels / Step + 1];
        for (int channel = 0; channel < Synthesizer.Channels; channel++)
        {
            // The two filters of the broadcasters' recommendation BS.1770, for 48 kHz.
            Biquad head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            Biquad body = new(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (int i = channel; i < samples.Length; i += Synthesizer.Channels)
            {
                double heard = body.Next(head.Next(samples[i]));
                power[i / Synthesizer.Channels / Step] += heard * heard / Step;
            }
        }
        double[] loudness = new double[power.Length];
        for (int i = 0; i < power.Length; i++)
            loudness[i] = -0.691 + 10 * Math.Log10(power[Math.Max(0, i + 1 - window)..(i + 1)].Sum() / window + 1e-12);
        return loudness;
    }

    /// <summary>The loudest fifth of a second.</summary>
    public static double Weight(ReadOnlySpan<float> samples) => Over(samples, 20).Max();

    private sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double _x1, _x2, _y1, _y2;

        public double Next(double x)
        {
            double y = b0 * x + b1 * _x1 + b2 * _x2 - a1 * _y1 - a2 * _y2;
            (_x2, _x1, _y2, _y1) = (_x1, x, _y1, y);
            return y;
        }
    }
}
