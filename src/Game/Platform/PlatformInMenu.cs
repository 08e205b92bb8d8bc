using Zarn.Platform.Support;
using Zarn.Results.Notifications;

namespace Zarn.Platform;

/// <summary>Adds the support desk's answers to the bell in the main menu.</summary>
internal static class PlatformInMenu
{
    public static void Add(Bell bell, PlatformManagers platform) => bell.Add(new SupportNotificationHandler(platform.Support));
}
