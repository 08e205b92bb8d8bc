namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Smooths a noisy measurement: each one moves the estimate by as much as it can be trusted.</summary>
public sealed class KalmanFilter
{
    /// <summary>Noise of what is measured.</summary>
    public float Q { get; set; } = 0.000001f;

    /// <summary>Noise of the measuring.</summary>
    public float R { get; set; } = 0.01f;

    /// <summary>Variance of the estimate.</summary>
    public float P { get; set; } = 1;

    /// <summary>The estimate.</summary>
    public float X { get; set; }

    /// <summary>How much of the last measurement's difference was taken over, from 0 to 1.</summary>
    public float K { get; set; }

    /// <summary>Takes a measurement in and answers the new estimate.</summary>
    public float Update(float measurement)
    {
        float variance = P + Q;
        K = variance / (variance + R);
        P = R * K;
        return X += K * (measurement - X);
    }
}
