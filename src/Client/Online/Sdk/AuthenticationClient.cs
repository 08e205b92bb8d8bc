using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Extends the session. Only the services client itself uses it.</summary>
public sealed class AuthenticationClient : PlatformClient
{
    public const string SessionExtensionFailed = nameof(SessionExtensionFailed);
    public const string OpenedElsewhere = "SessionTerminatedDueToConcurrentConnectDetected";

    internal AuthenticationClient(ServicesClient services) : base("authentication", RequestType.Authentication, services)
    {
    }

    public ServicesRequest<TicketExtension> ExtendSession() => Write<TicketExtension>("extendSession", new { });

    /// <summary>A new ticket for the same session.</summary>
    public sealed record TicketExtension
    {
        public string Ticket { get; init; } = "";

        public DateTime TicketExpiresAt { get; init; }

        public override string ToString() => $"ticket until {TicketExpiresAt:O}";
    }
}
