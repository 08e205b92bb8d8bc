/*
 * Lists the notifications held by the main menu's bell, along with its handlers and the hash codes
 * of what has been read, and creates test notifications. ShowDebugUI looks up the bell on each
 * draw and passes its Bell object to the helpers. The helpers find a handler by type, change it
 * and then call InvokeNewNotifications. The support reply goes through World.Platform.Support
 * instead.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Results.Notifications;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The notifications behind the bell, and buttons that add some.</summary>
internal sealed class ImGuiNotifications : ImGuiBaseDebugWindow
{
    /// <summary>
    /// The entries for the mock claim, kept between frames because the fields edit them in place.
    /// Both start at 1.
    /// </summary>
    private int _weekNumber = 1, _weekSeason = 1;

    public override string GetDebugName() => "Notifications";

    protected override void ShowDebugUI()
    {
        // Fails both without a main menu and when its header has no bell.
        if (MainMenu.Instance?.Header.Get<NotificationBell>() is not { Notifications: var notifications })
        {
            Gui.Text("There is no bell here");
            return;
        }
        Gui.Text("Notifications Info");
        Gui.Separator();
        CreateWeekClaim(notifications);
        CreateLevelUpReward(notifications);
        CreateSupportNotification();
        DisplayNotificationHandlers(notifications);
        Title("Notifications:");
        foreach (Notification one in notifications.Value)
            Gui.Text($"{one}");
        Gui.Text("Read Notifications Hashcodes:");
        Gui.Separator();
        foreach (object key in notifications.ReadNotifications)
            Gui.Text($"{key.GetHashCode()}");
    }

    private void CreateWeekClaim(Bell notifications)
    {
        Gui.Text("Mock Claim In Week");
        Gui.Separator();
        Gui.Field("Week number:", ref _weekNumber);
        Gui.Field("Week season:", ref _weekSeason);
        if (!Gui.Button("Create"))
            return;
        // The season number is cast without a check, so it may be one that the enum doesn't name.
        // Without the handler no week is added, though the next line still runs.
        Find<WeekClaimNotificationHandler>(notifications)?.DebugAddWeek(_weekNumber, (Season)_weekSeason);
        notifications.InvokeNewNotifications();
    }

    private static void CreateLevelUpReward(Bell notifications)
    {
        // Without this handler the section, title included, is left out.
        if (Find<ManagerRankingNotificationHandler>(notifications) is not { } levels)
            return;
        Gui.Text("Mock Level Up");
        Gui.Separator();
        // The radio gets the value as a plain argument and can't change it, so a click is answered
        // by flipping the property below. That way a second click turns it off again.
        if (!Gui.Radio("Toggle Force Notification Override", levels.ForceNotificationOverride))
            return;
        levels.ForceNotificationOverride = !levels.ForceNotificationOverride;
        // Has to follow the change, so that the new value is in place when the bell is told.
        notifications.InvokeNewNotifications();
    }

    // Not added here: the simulated help desk adds its notification itself.
    private static void CreateSupportNotification()
    {
        Gui.Text("Mock customer service reply");
        Gui.Separator();
        if (Gui.Button("Add"))
            World.Platform.Support.DebugAddUnreadMessage();
    }

    private static void DisplayNotificationHandlers(Bell notifications)
    {
        Title("Notification Handlers:");
        foreach (NotificationHandlerBase handler in notifications.NotificationHandlers)
        {
            // The handler's class name serves as the header.
            if (!Gui.Header(handler.GetType().Name))
                continue;
            using Scope indent = Gui.Indent();
            Gui.Text(string.Join(", ", handler.GetAssociatedNotifications()));
        }
    }

    private static void Title(string text)
    {
        Gui.Separator();
        Gui.Text(text);
        Gui.Separator();
    }

    /// <summary>
    /// The first handler of type T, or of a type derived from it; null when the bell has none.
    /// </summary>
    private static T? Find<T>(Bell notifications) where T : NotificationHandlerBase => notifications.NotificationHandlers.OfType<T>().FirstOrDefault();
}
