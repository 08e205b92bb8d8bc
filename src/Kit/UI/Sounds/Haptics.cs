namespace Zarn.UI.Sounds;

/// <summary>The patterns in which a device can vibrate.</summary>
public enum HapticPattern
{
    None = -1,
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
    Default = 7,
}

/// <summary>Lets the device vibrate.</summary>
public static class Haptics
{
    /// <summary>Does nothing, because computers can't vibrate. A version for devices that can has its place here.</summary>
    public static void Play(HapticPattern pattern) => _ = pattern;
}
