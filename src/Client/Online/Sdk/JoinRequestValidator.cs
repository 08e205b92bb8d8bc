namespace Zarn.Online.Sdk;

/// <summary>Who lets a player into a group.</summary>
public enum JoinRequestValidator
{
    Automatic = 0,
    Member = 1,
    Owner = 2,
}
