namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Smooths noisy measurements. Each one changes the estimate, more or less depending on how reliable it is.</summary>
public sealed class KalmanFilter
{
    /// <summary>The noise of the measured quantity itself.</summary>
    public float Q { get; set; } = 0.000001f;

    /// <summary>The noise of the measurements.</summary>
    public float R { get; set; } = 0.01f;

    /// <summary>Variance of the estimate.</summary>
    public float P { get; set; } = 1;

    /// <summary>The estimate.</summary>
    public float X { get; set; }

    /// <summary>The share of the last measurement's difference that was added to the estimate, from 0 to 1.</summary>
    public float K { get; set; }

    /// <summary>Adds a measurement and returns the new estimate.</summary>
    public float Update(float measurement)
    {
        float variance = P + Q;
        K = variance / (variance + R);
        P = R * K;
        return X += K * (measurement - X);
    }
}
