namespace Zarn.Online.Sdk;

/// <summary>Who can ask to join a group, and who decides.</summary>
public sealed record JoinRequestsConfig
{
    /// <summary>Who can ask: 0 means everybody, an empty list nobody.</summary>
    public List<int> AuthorizedRequesters { get; init; } = [];

    public List<JoinRequestValidator> AuthorizedValidators { get; init; } = [];
}

/// <summary>Who decides whether a player may join a group.</summary>
public enum JoinRequestValidator
{
    Automatic = 0,
    Member = 1,
    Owner = 2,
}
