namespace Zarn.Online.Sdk;

/// <summary>The result of signing in to an account: the profile to play with, and a ticket for it.</summary>
public sealed record AccountLink
{
    public Guid? RoamingProfileId { get; init; }

    public Guid? VelmoraConnectProfileId { get; init; }

    /// <summary>Opens the account again without its password, so it must be kept as secret as one.</summary>
    public string RememberMeTicket { get; init; } = "";

    public override string ToString() => $"link to profile {RoamingProfileId}";
}
