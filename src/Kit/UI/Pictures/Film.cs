using Zarn.Engine.Video;
using Zarn.UI.Sounds;

namespace Zarn.UI.Pictures;

/// <summary>A film in a screen. The game's own sounds are muted while it runs.</summary>
public sealed class Film : VideoPlayer
{
    /// <summary>Opens the film if necessary, and plays it. False if it can't be played.</summary>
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
