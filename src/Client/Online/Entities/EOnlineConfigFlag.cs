namespace Zarn.Online.Entities;

/// <summary>The groups of the remote configuration. An entity belongs to a group when it is tagged with its name.</summary>
[Flags]
public enum EOnlineConfigFlag
{
    Connectivity = 1,
    AdsConfig = 2,
    EventConfig = 4,
    CraftConfig = 8,
    UiInteractionConfig = 16,
}
