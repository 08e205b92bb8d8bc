/*
 * Runs samples through two integrators whose state lives in the struct, so a copy filters on
 * separately.
 */
namespace Zarn.Engine.Sound;

/// <summary>Lets only the frequencies below, around or above a given one through.</summary>
internal struct Filter(FilterKind kind, float q, float hz)
{
    private readonly float _k = 1 / q;
    private float _g = Gain(hz), _a, _b;

    public void Tune(float pitch) => _g = Gain(pitch);

    public float Next(float x)
    {
        // Solves the feedback in one go, since band and low themselves depend on high.
        float high = (x - (_g + _k) * _a - _b) / (1 + _g * (_g + _k));
        float band = _g * high + _a;
        float low = _g * band + _b;
        _a = _g * high + band;
        _b = _g * band + low;
        return kind switch { FilterKind.Low => low, FilterKind.High => high, _ => band * _k };
    }

    /// <summary>
    /// Needs hz below half the rate, where the tangent has its pole.
    /// </summary>
    private static float Gain(float hz) => MathF.Tan(MathF.PI * hz / Synthesizer.Rate);
}
