namespace Zarn.Online.Sdk;

/// <summary>What signing in to an account brought: the profile to play with and the ticket to open it.</summary>
public sealed record AccountLink
{
    public Guid? RoamingProfileId { get; init; }

    public Guid? VelmoraConnectProfileId { get; init; }

    /// <summary>Opens the account again without its password; kept secret like one.</summary>
    public string RememberMeTicket { get; init; } = "";

    public override string ToString() => $"link to profile {RoamingProfileId}";
}
