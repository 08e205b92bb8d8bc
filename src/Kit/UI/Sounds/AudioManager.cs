using Zarn.Online;

namespace Zarn.UI.Sounds;

/// <summary>Silences the game while an advertisement or a video has the word.</summary>
/// <param name="staysSilent">Whether the league has switched all sound off; then nothing brings it back.</param>
public sealed class AudioManager(Func<bool> staysSilent) : IOnlineManager
{
    private const string MuteEvent = "MuteAll";
    private const string UnmuteEvent = "UnmuteAll";

    static AudioManager() => Statics.OnReset(static () => Current = null);

    /// <summary>The one that listens, for whoever has a film to show.</summary>
    internal static AudioManager? Current { get; private set; }

    public void Init() => Current = this;

    public void Shutdown()
    {
        if (Current == this)
            Current = null;
    }

    /// <summary>Once online, the league's wish about sound is known.</summary>
    public void OnlineChange(bool online)
    {
        if (online)
            SetMuteStatus(false);
    }

    public void SetMuteStatus(bool mute)
    {
        if (Current == this)
            Stage.Current.Sounds?.Post(mute || staysSilent() ? MuteEvent : UnmuteEvent, Stage.Current.Root);
    }
}
