using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Notices from one player to others.</summary>
public sealed class PlayerNotificationClient : PlatformClient
{
    internal PlayerNotificationClient(ServicesClient services) : base("playerNotification", RequestType.Generic, services)
    {
    }

    /// <summary>Delivers type and content unchanged to the custom listeners of the players named.</summary>
    public ServicesRequest<EmptyResult> SendNotification(IReadOnlyList<Guid> profileIds, Notification notification) =>
        Write<EmptyResult>("sendNotification", new { ProfileIds = profileIds, Notification = new { notification.Type, notification.Content, Services.SpaceId } });
}
