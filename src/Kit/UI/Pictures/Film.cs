using Zarn.Engine.Video;
using Zarn.UI.Sounds;

namespace Zarn.UI.Pictures;

/// <summary>A film in a screen. The game is silent for as long as it runs.</summary>
public sealed class Film : VideoPlayer
{
    /// <summary>Opens the film if it must and lets it run. False when it can't be played; the wait always ends.</summary>
    public async Task<bool> PrepareAndPlay(CancellationToken stop = default)
    {
        if (!await Prepare(stop))
            return false;
        Play();
        return true;
    }

    protected override void OnPlayingChanged()
    {
        AudioManager.Current?.SetMuteStatus(IsPlaying);
    }
}
