/*
 * Draws the Cheats menu and the popup that edits the stored review data, and holds the toggle that
 * the Debug menu uses too. The code runs once per frame, and a button returns true in the frame of
 * its click. Deleting the inventory alone outlasts the frame: it awaits the store's answer, then
 * reports in a popup. The review data is read from local storage in each frame, so a button's
 * change shows in the next one.
 */
using System.Globalization;
using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.DevTools.Menu;

// Entries that change the player's game.
internal sealed partial class ImGuiMenu
{
    /// <summary>
    /// The popup's name links the button that opens it in the Debug menu to the method that draws
    /// it, so both use this constant.
    /// </summary>
    private const string LastReviewKey = "last_time_reviewed", ClaimsKey = "rewards_claimed", RewardsPopup = "debug_rewards_popup";

    private static void AddCheatsMenu()
    {
        using Scope menu = Gui.Menu("Cheats");
        if (!menu.IsOpen)
            return;
        if (OnlineBuildSettings.Env == OnlineServiceEnv.uat)
        {
            Gui.Text("Consider using the CPE instead");
            using (Gui.Disabled(ImGuiBaseDebugWindow.Game is null))
                if (Gui.Button("Delete player Inventory"))
                    Background.Observe(DeleteInventory());
        }
        // The button stands last in the condition, so it is only drawn when the menu exists, a
        // game is loaded and the switch is on.
        if (MainMenu.Instance is not null && ImGuiBaseDebugWindow.Game is { } game && game.Universe.Basics.Switches.GetFeatureSwitch(FeatureSwitch.ApplicationRating)
            && Gui.Button("Ask for rating"))
        {
            new App.Menu.MenuWays(game).Claims.Rating.RateAndReview(force: true);
        }
    }

    /// <summary>Resets the player's inventory to that of a new player, and shows the result.</summary>
    internal static async Task DeleteInventory()
    {
        if (ImGuiBaseDebugWindow.Game is not { } game)
            return;
        OnlineAsyncResult deleted = await game.Universe.Store.Inventory.RequestDeleteInventoryAsync();
        if (deleted.Failed)
        {
            ErrorPopup.Show(deleted.Error);
            return;
        }
        new GenericModalPopup(Texts.Inventory_Deleted_Title, Texts.Inventory_Deleted_Description).AddConfirmAction(Texts.Popup_Ok).Open();
    }

    /// <summary>Shows when the game asks for a review, with buttons that let time pass.</summary>
    private static void ShowRewardsPopup()
    {
        using Scope popup = Gui.Popup(RewardsPopup);
        if (!popup.IsOpen)
            return;
        AddToggle("ActuallyClaimRewards Toggle", DebugSettings.ActuallyClaimRewards);
        AddToggle("ActuallyClaimAdsReward Toggle", DebugSettings.ActuallyClaimAdRewards);
        DateTime now = Time.UtcNow;
        // A missing or unreadable date counts as now, which gives 0 days. RoundtripKind keeps the
        // UTC mark that Remember saved with the "O" format.
        if (!DateTime.TryParse(LiteLocalStorageManager.GetString(LastReviewKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime last))
            last = now;
        int claims = LiteLocalStorageManager.GetInt(ClaimsKey);
        // The cast cuts off the fraction: 47 hours show as 1 day.
        Gui.Text($"Days since last application rating : {(int)(now - last).TotalDays}");
        Gui.Text($"Days with at least a reward collected : {claims}");
        // The next frame then shows 1 day and 0 rewards.
        if (Gui.Button("Reset application's reviews"))
            Remember(now.AddDays(-1), 0);
        if (Gui.Button("Add a day for application's rating"))
            Remember(last.AddDays(1).AddMinutes(30), claims);
        if (Gui.Button("Add a day where you collected a reward"))
            Remember(now, claims + 1);

        static void Remember(DateTime last, int claims)
        {
            LiteLocalStorageManager.SaveString(LastReviewKey, last.ToString("O", CultureInfo.InvariantCulture));
            LiteLocalStorageManager.SaveInt(ClaimsKey, claims);
        }
    }

    private static void AddToggle(string label, DebugSetting setting)
    {
        // The label carries the current value, such as "SkipAds (False)", and a click flips it.
        if (Gui.MenuItem($"{label} ({setting.Value})"))
            setting.Value = !setting.Value;
    }
}
