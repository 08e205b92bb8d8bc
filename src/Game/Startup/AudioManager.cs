using Zarn.Engine;

namespace Zarn.Startup;

/// <summary>Silences the game while an advertisement or a video has the word.</summary>
/// <param name="staysSilent">Whether the league has switched all sound off; then nothing brings it back.</param>
public sealed class AudioManager(Func<bool> staysSilent)
{
    private const string MuteEvent = "MuteAll";
    private const string UnmuteEvent = "UnmuteAll";

    private bool _initialized;

    public void Init() => _initialized = true;

    public void ShutDown() => _initialized = false;

    /// <summary>Once online, the league's wish about sound is known.</summary>
    public void OnlineChange(bool online)
    {
        if (online)
            SetMuteStatus(false);
    }

    public void SetMuteStatus(bool mute)
    {
        if (_initialized)
            Stage.Current.Sounds?.Post(mute || staysSilent() ? MuteEvent : UnmuteEvent, Stage.Current.Root);
    }
}
