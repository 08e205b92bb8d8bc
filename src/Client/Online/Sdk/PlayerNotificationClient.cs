using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Notices from one player to others.</summary>
public sealed class PlayerNotificationClient : PlatformClient
{
    private const int LongestWaitInSeconds = 25;

    internal PlayerNotificationClient(ServicesClient services) : base("playerNotification", RequestType.Generic, services)
    {
    }

    /// <summary>Delivers type and content unchanged to the custom listeners of the players named.</summary>
    public ServicesRequest<EmptyResult> SendNotification(IReadOnlyList<Guid> profileIds, Notification notification) =>
        Write<EmptyResult>("sendNotification", new { ProfileIds = profileIds, Notification = new { notification.Type, notification.Content, Services.SpaceId } });

    /// <summary>The notices after one, or the next to come within the league's patience.</summary>
    internal ServicesRequest<Notices> Poll(long after) => Read<Notices>("poll", new { After = after, Wait = LongestWaitInSeconds });

    internal sealed record Notices
    {
        public List<Notice> Notifications { get; init; } = [];

        public long Last { get; init; }
    }

    internal sealed record Notice
    {
        public long Seq { get; init; }

        public NotificationSource Listener { get; init; }

        public string Type { get; init; } = "";

        public string Content { get; init; } = "";
    }
}
