namespace Zarn.Online;

/// <summary>What must be settled before the player comes into the main menu. Each is set by the manager that settles it.</summary>
[Flags]
public enum OnlineRequiredConfig
{
    None = 0,
    Persona = 1,
    FeatureSwitches = 2,
    Playtime = 4,
    Store = 8,
    PrimaryStore = 16,
    Events = 32,
    All = Persona | FeatureSwitches | Playtime | Store | PrimaryStore | Events,
}
