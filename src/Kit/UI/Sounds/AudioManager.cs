using Zarn.Online;

namespace Zarn.UI.Sounds;

/// <summary>Mutes the game while an advertisement or a film runs.</summary>
/// <param name="staysSilent">Whether the league has switched off all sound. Then nothing unmutes it.</param>
public sealed class AudioManager(Func<bool> staysSilent) : IOnlineManager
{
    private const string MuteEvent = "MuteAll";
    private const string UnmuteEvent = "UnmuteAll";

    static AudioManager() => Statics.OnReset(static () => Current = null);

    /// <summary>The manager of the player who is signed in, for films.</summary>
    internal static AudioManager? Current { get; private set; }

    public void Init() => Current = this;

    public void Shutdown()
    {
        if (Current == this)
            Current = null;
    }

    /// <summary>Sets the sound again, as the league's setting is known only now.</summary>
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
