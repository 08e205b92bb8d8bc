namespace Zarn.Online.Requests;

/// <summary>Which part of the services platform a request is for; each takes only so many at once.</summary>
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
