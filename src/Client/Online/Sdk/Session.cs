namespace Zarn.Online.Sdk;

/// <summary>A player's open session. Its ticket proves who asks, so it never goes into a log.</summary>
public sealed record Session
{
    public Guid SessionId { get; init; }

    public Guid ProfileId { get; init; }

    /// <summary>The account that the profile belongs to; a guest has none.</summary>
    public Guid? UserId { get; init; }

    public string Ticket { get; init; } = "";

    /// <summary>In real UTC, not in the league's time.</summary>
    public DateTime TicketExpiresAt { get; init; }

    public string Environment { get; init; } = "";

    public Guid SpaceId { get; init; }

    public Dictionary<string, ParametersGroupInfo> ParametersGroups { get; init; } = [];

    public List<ResourceUrl> ResourceUrls { get; init; } = [];

    /// <summary>The last notice of the time before this session.</summary>
    public long NotificationSeq { get; init; }

    public override string ToString() => $"session {SessionId} of profile {ProfileId}";
}

/// <summary>Who wants a session: a user of this device, who may open a profile elsewhere with the ticket of an earlier sign-in.</summary>
public sealed record PlayerCredentials(Guid MobileUserId, Guid? RoamingProfileId = null, string? RememberMeTicket = null)
{
    public override string ToString() => $"credentials for profile {RoamingProfileId}";
}
