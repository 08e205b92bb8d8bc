namespace Zarn.Online.Sdk;

/// <summary>Who wants a session: a user of this device, who may open a profile elsewhere with the ticket of an earlier sign-in.</summary>
public sealed record PlayerCredentials(Guid MobileUserId, Guid? RoamingProfileId = null, string? RememberMeTicket = null)
{
    public override string ToString() => $"credentials for profile {RoamingProfileId}";
}
