using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Platform.Push;
using Zarn.Storage;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The device's registration for push notifications.</summary>
internal sealed class ImGuiPushNotifications : ImGuiBaseDebugWindow
{
    private static readonly TimeSpan _delay = TimeSpan.FromMinutes(1);

    /// <summary>When the last scheduled notification appears.</summary>
    private TimeSpan _comes;

    public override string GetDebugName() => "Push Notifications";

    protected override void ShowDebugUI()
    {
        PushNotificationsManager push = World.Platform.Push;
        Gui.Text($"Tavrish Server: {(push.UseProdTavrishServer() ? "prod" : "dev")}");
        Gui.Text($"Device ID: {DeviceId.Get()}");
        Gui.Text($"Push Notifcation Token: {push.Token}");
        Gui.Text($"Federated Id: {push.FederatedId}");
        Gui.Text($"Permission: {push.HasPermission()}");
        using (Gui.Disabled(!push.HasPermission()))
        {
            using (Gui.Disabled(push.IsRegistering))
                if (Gui.Button("Re-register Device"))
                    Background.Observe(push.RegisterDeviceAsync());
            if (Gui.Button("Schedule Push Notification (1min.)"))
            {
                push.SendLocalNotifications("We missed you for 1 minute...", "Come back!", _delay);
                _comes = Time.Real + _delay;
            }
        }
        Gui.Text(Time.Real < _comes ? $"It comes in {(_comes - Time.Real).TotalSeconds:0} s, unless the game is left and opened again before" : "");
        Gui.Text(!push.HasPermission() ? "The player hasn't allowed notices" : push.IsRegistering ? "…" : push.Failure, Gui.Red);
    }
}
