namespace Zarn.Online.Sdk;

/// <summary>A player's open session. Its ticket gives access to the player's data, so it must never be logged.</summary>
public sealed record Session
{
    public Guid SessionId { get; init; }

    public Guid ProfileId { get; init; }

    /// <summary>The account of the profile; null for guests.</summary>
    public Guid? UserId { get; init; }

    public string Ticket { get; init; } = "";

    /// <summary>In real UTC, not in league time.</summary>
    public DateTime TicketExpiresAt { get; init; }

    public string Environment { get; init; } = "";

    public Guid SpaceId { get; init; }

    public Dictionary<string, ParametersGroupInfo> ParametersGroups { get; init; } = [];

    public List<ResourceUrl> ResourceUrls { get; init; } = [];

    /// <summary>The number of the last notice before this session.</summary>
    public long NotificationSeq { get; init; }

    public override string ToString() => $"session {SessionId} of profile {ProfileId}";
}

/// <summary>
/// The data to open a session with: a user of this device and, to open an account's profile, the ticket from an earlier sign-in.
/// </summary>
public sealed record PlayerCredentials(Guid MobileUserId, Guid? RoamingProfileId = null, string? RememberMeTicket = null)
{
    public override string ToString() => $"credentials for profile {RoamingProfileId}";
}
