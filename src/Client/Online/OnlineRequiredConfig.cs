namespace Zarn.Online;

/// <summary>What must be finished before the main menu can open. Each flag is set by the manager that is responsible for it.</summary>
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
