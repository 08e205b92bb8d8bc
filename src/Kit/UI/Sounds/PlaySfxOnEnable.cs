namespace Zarn.UI.Sounds;

/// <summary>Plays a sound whenever its element appears: <c>panel.Add(new PlaySfxOnEnable(Sfx.LevelUp))</c></summary>
/// <param name="sound">The name of the sound.</param>
/// <param name="haptic">How the device vibrates with it.</param>
public sealed class PlaySfxOnEnable(string sound, HapticPattern haptic = HapticPattern.None) : Behaviour
{
    protected override void OnEnabled()
    {
        Owner.PlaySfx(sound);
        if (haptic != HapticPattern.None)
            Haptics.Play(haptic);
    }
}
