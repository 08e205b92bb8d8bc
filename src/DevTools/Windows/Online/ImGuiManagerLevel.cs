using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online.Parameters;
using Zarn.Results;
using Zarn.Results.Levels;
using Zarn.Store;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The manager's level, and the rewards of all levels.</summary>
internal sealed class ImGuiManagerLevel : ImGuiBaseDebugWindow
{
    private readonly Answer<ManagerProgression> _refreshed = new();
    private readonly Answer<IReadOnlyList<SecondaryStoreItem>> _banked = new();

    public override string GetDebugName() => "ManagerLevel";

    protected override void ShowDebugUI()
    {
        if (!World.Basics.Switches.GetFeatureSwitch(FeatureSwitch.ManagerXP))
        {
            Gui.Text("ManagerXP disabled by feature switch");
            return;
        }
        ManagerLevelManager levels = World.Results.Levels;
        ManagerProgression? progression = levels.Progression.Value;
        Gui.Text($"Manager Level: {progression?.CurrentLevel ?? 0}");
        Gui.Text($"Remaining XP to Level UP: {progression?.RemainingXPToReachNextLevel ?? 0}");
        Gui.NewLine();
        Gui.Text($"TotalXPNeededCurrentLevel: {progression?.TotalXPNeededCurrentLevel ?? 0}");
        Gui.Text($"Current: {progression?.ScoreTotal ?? 0}");
        Gui.Text($"TotalXPNeededNextLevel: {progression?.TotalXPNeededNextLevel ?? 0}");
        Gui.NewLine();
        if (Gui.Button("Refresh Season Progression"))
            _refreshed.Take(levels.GetSeasonProgression());
        _refreshed.Show();
        Gui.NewLine();
        Gui.Text($"Have Tiers to bank: {(progression?.HaveTiersToBank == true ? "YES" : "NO")}");
        if (Gui.Button("Bank Tiers"))
            _banked.Take(levels.BankTiers());
        _banked.Show();
        if (_banked.Result is not { Count: > 0 } rewards)
            return;
        Gui.Text("Last Rewards Banked:");
        // All rewards belong to the free track, because there is no other one.
        foreach (SecondaryStoreItem reward in rewards)
            Gui.Text($"Item ID: {reward.ItemId} - Quantity: {reward.Quantity} - Track: {Track.Free}");
    }
}
