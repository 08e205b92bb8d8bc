namespace Zarn.Online.Sdk;

/// <summary>Who may ask to join a group, and who decides.</summary>
public sealed record JoinRequestsConfig
{
    /// <summary>Who may ask: 0 is anybody, nothing is nobody.</summary>
    public List<int> AuthorizedRequesters { get; init; } = [];

    public List<JoinRequestValidator> AuthorizedValidators { get; init; } = [];
}

/// <summary>Who lets a player into a group.</summary>
public enum JoinRequestValidator
{
    Automatic = 0,
    Member = 1,
    Owner = 2,
}
