namespace Zarn.Engine.Sound;

/// <summary>The echo of a stadium, made of eight delays that feed each other.</summary>
internal sealed class Bowl
{
    private const float Softness = 0.45f, BelowVoices = 0.02f;

    private static readonly int[] _lengths = [1559, 1907, 2281, 2593, 2969, 3313, 3719, 4177];

    private readonly float[][] _delays = [.. _lengths.Select(static length => new float[length])];
    private readonly float[] _gains;
    private readonly float[] _soft = new float[_lengths.Length];
    private readonly int[] _at = new int[_lengths.Length];
    private float _deep;

    /// <param name="tail">Seconds until the echo has died away.</param>
    public Bowl(float tail) =>
        _gains = [.. _lengths.Select(length => MathF.Pow(0.001f, length / (Synthesizer.Rate * tail)) / MathF.Sqrt(_lengths.Length))];

    /// <summary>Takes the next sample, and returns the echo for the left and the right.</summary>
    public (float Left, float Right) Next(float x)
    {
        Span<float> mixed = stackalloc float[8];
        for (int i = 0; i < mixed.Length; i++)
            mixed[i] = _soft[i] += Softness * (_delays[i][_at[i]] - _soft[i]);
        (float, float) heard = (mixed[0] + mixed[2] - mixed[4] - mixed[6], mixed[1] + mixed[3] - mixed[5] - mixed[7]);
        for (int half = 1; half < mixed.Length; half *= 2)
            for (int i = 0; i < mixed.Length; i++)
                if ((i & half) == 0)
                    (mixed[i], mixed[i + half]) = (mixed[i] + mixed[i + half], mixed[i] - mixed[i + half]);
        _deep += BelowVoices * (x - _deep);
        for (int i = 0; i < mixed.Length; i++)
        {
            _delays[i][_at[i]] = (x - _deep) / 2 + mixed[i] * _gains[i];
            if (++_at[i] == _lengths[i])
                _at[i] = 0;
        }
        return heard;
    }
}
