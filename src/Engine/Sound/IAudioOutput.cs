namespace Zarn.Engine.Sound;

/// <summary>A device that plays samples.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>The number of samples that haven't been played yet.</summary>
    int Waiting { get; }

    /// <summary>How many samples the device takes at once. If fewer are waiting then, there is a gap.</summary>
    int Gulp { get; }

    /// <summary>Whether the device is gone, as after the system's sound server was started anew. Then only a new output is heard.</summary>
    bool IsLost => false;

    /// <summary>Adds samples, left and right alternately.</summary>
    void Play(ReadOnlySpan<float> samples);

    /// <summary>Pauses or continues. A paused device needs no processor time.</summary>
    void Rest(bool rest);
}
