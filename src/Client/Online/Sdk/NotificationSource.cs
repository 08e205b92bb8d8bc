namespace Zarn.Online.Sdk;

/// <summary>The part of the platform that a notice comes from. Two of them may use the same type for different contents.</summary>
public enum NotificationSource
{
    Authentication,
    Parameters,
    Persona,
    Battlepass,
    PlayerInventory,
    Groups,
    GroupsInvitations,
    Custom,
}
