namespace Zarn.Online.Requests;

/// <summary>The area of the services platform that a request is for. Each has a limit of its own.</summary>
public enum RequestType
{
    Generic = 0,
    Entity = 1,
    Group = 2,
    GroupInvitation = 3,
    Parameters = 4,
    Persona = 5,
    PlayerInventory = 6,
    Catalog = 7,
    MobileUserStorage = 8,
    Authentication = 9,
    Stats = 10,
    Profile = 11,
    User = 12,
    News = 13,
    Population = 14,
    Privilege = 15,
}
