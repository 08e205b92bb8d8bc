/*
 * Lists the player's gameplay and profile settings as on or off, without a way to change them.
 * ShowDebugUI reads the current values on each draw and passes them in two groups to Show, which
 * prints a title and one line per setting.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Toolbox;
using Zarn.Storage;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The player's settings.</summary>
internal sealed class ImGuiGameplaySettings : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Gameplay Settings";

    protected override void ShowDebugUI()
    {
        Show("Gameplay Settings",
            ("Music", GameplaySettingsManager.Music.IsOn),
            ("Sound FX", GameplaySettingsManager.SoundFX.IsOn),
            ("Haptic Feedback", GameplaySettingsManager.HapticFeedback.IsOn),
            ("Event Notifications", GameplaySettingsManager.EventNotifications.IsOn));
        Show("Profile Settings",
            ("Essential Cookies", ProfileSettingsManager.EssentialCookies),
            ("Personalized Offers Cookies", ProfileSettingsManager.PersonalizedOffersCookies),
            ("Marketing Purposes Cookies", ProfileSettingsManager.MarketingPurposesCookies));
    }

    /// <summary>
    /// Takes any number of name and value pairs, so a new setting needs just one more argument at
    /// the call. The indent ends with the method, which puts the next title back at the left edge.
    /// </summary>
    private static void Show(string title, params ReadOnlySpan<(string Name, bool IsOn)> settings)
    {
        Gui.Text(title);
        Gui.Separator();
        using Scope indent = Gui.Indent();
        foreach ((string name, bool isOn) in settings)
            Gui.Text($"{name} -> {isOn}");
    }
}
