using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Notices from one player to others, and the league's notices.</summary>
public sealed class PlayerNotificationClient : PlatformClient
{
    private const int LongestWaitInSeconds = 25;

    internal PlayerNotificationClient(ServicesClient services) : base("playerNotification", RequestType.Generic, services)
    {
    }

    /// <summary>Sends a notice to players. They receive type and content unchanged, in their listener for custom notices.</summary>
    public ServicesRequest<EmptyResult> SendNotification(IReadOnlyList<Guid> profileIds, Notification notification) =>
        Write<EmptyResult>("sendNotification", new { ProfileIds = profileIds, Notification = new { notification.Type, notification.Content, Services.SpaceId } });

    /// <summary>
    /// The notices after a certain one. If there are none, the league waits for some seconds before it answers. It also hears from this
    /// whether the player is there.
    /// </summary>
    internal ServicesRequest<Notices> Poll(long after) =>
        Read<Notices>("poll", new { After = after, Wait = LongestWaitInSeconds, Idle = (int)Services.Idleness.Length.TotalSeconds });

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
