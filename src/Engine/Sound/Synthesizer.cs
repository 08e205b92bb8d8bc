namespace Zarn.Engine.Sound;

/// <summary>Turns recipes into samples.</summary>
internal static class Synthesizer
{
    public const int Rate = 48_000, Channels = 2;

    /// <summary>Left and right in turn. What rings beyond the end of a loop goes on at its beginning.</summary>
    public static float[] Render(SoundRecipe recipe)
    {
        float length = recipe.Loops ? recipe.LoopSeconds : recipe.Tones.Count == 0 ? 0 : recipe.Tones.Max(tone => tone.At + tone.Seconds);
        float[] samples = new float[Math.Max(1, (int)(length * Rate)) * Channels];
        foreach (Tone tone in recipe.Tones) Add(tone, samples, recipe.Loops);
        return samples;
    }

    private static void Add(Tone tone, float[] samples, bool wraps)
    {
        int frames = samples.Length / Channels, start = (int)(tone.At * Rate), count = (int)(tone.Seconds * Rate);
        float left = MathF.Sqrt((1 - tone.Side) / 2), right = MathF.Sqrt((1 + tone.Side) / 2);
        Random random = new(start + (int)tone.Hz);
        double phase = 0;
        float low = 0, band = 0;
        for (int i = 0; i < count; i++)
        {
            float share = (float)i / count;
            float hz = tone.Hz + ((tone.ToHz ?? tone.Hz) - tone.Hz) * share;
            phase += hz / Rate;
            float value;
            if (tone.Wave == Wave.Noise)
            {
                // A resonant filter keeps the noise around the pitch.
                float tuned = 2 * MathF.Sin(MathF.PI * Math.Min(hz, Rate / 6f) / Rate);
                low += tuned * band;
                band += tuned * (random.NextSingle() * 2 - 1 - low - 0.6f * band);
                value = band;
            }
            else value = tone.Wave == Wave.Sine ? (float)Math.Sin(phase * Math.Tau) : (float)(4 * Math.Abs(phase - Math.Floor(phase + 0.5)) - 1);
            float time = (float)i / Rate;
            float loudness = Math.Min(1, time / tone.Attack) * (1 - share) * (1 - share) * tone.Volume;
            int frame = start + i;
            if (wraps) frame %= frames;
            else if (frame >= frames) return;
            samples[frame * Channels] += value * loudness * left;
            samples[frame * Channels + 1] += value * loudness * right;
        }
    }
}
