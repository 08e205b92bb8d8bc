namespace Zarn.Engine.Sound;

/// <summary>Where samples become audible.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>Samples that wait to be heard.</summary>
    int Waiting { get; }

    /// <summary>How many samples it takes at once. When fewer are waiting then, there is a gap.</summary>
    int Gulp { get; }

    /// <summary>Adds samples, left and right in turn.</summary>
    void Play(ReadOnlySpan<float> samples);

    /// <summary>Rests, or goes on. A resting device costs nothing.</summary>
    void Rest(bool rest);
}
