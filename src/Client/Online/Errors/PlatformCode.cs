namespace Zarn.Online.Errors;

/// <summary>Who reports the failure: the game and its own services, or the services platform.</summary>
public enum PlatformCode
{
    Zarn = 0,
    VelServices = 1,
}
