/*
 * Lists the FTUE offers and lets a developer claim one or reset them all. When the feature switch
 * is off, it shows only a notice. Each click hands a task to _reset or _claimed, and both outcomes
 * are drawn above the offers' header, so they can be seen while it is closed.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The one-time rewards, and a button that makes them available again.</summary>
internal sealed class ImGuiFTUERewards : ImGuiBaseDebugWindow
{
    private readonly Answer<Nothing> _reset = new();
    private readonly Answer<InventoryChange> _claimed = new();

    public override string GetDebugName() => "FTUE Rewards";

    protected override void ShowDebugUI()
    {
        if (!World.Basics.Switches.GetFeatureSwitch(FeatureSwitch.Ftue))
        {
            Gui.Text("FTUE disabled by feature switch.");
            return;
        }
        Gui.Text("Reset all FTUE offers, this will delete all player inventory :");
        if (Gui.Button("Reset FTUE offers"))
            _reset.Take(Nothing.Of(ResetFTUEOffers(World.Store.Inventory)));
        _reset.Show();
        _claimed.Show();
        if (!Gui.Header("Offers :"))
            return;
        using Scope indent = Gui.Indent();
        FTUERewardsManager rewards = World.Store.FirstRewards;
        // No return is needed: the loop below has nothing to draw for an empty list.
        if (rewards.FTUEOffers.Count == 0)
            Gui.Text("No FTUE offers available.");
        // The offer's Id is the header's identity, so two offers of the same name open separately.
        foreach (StoreOffer offer in rewards.FTUEOffers)
            if (Gui.Header($"{offer.Name}###{offer.Id}"))
                using (Gui.Id($"{offer.Id}"))
                using (Gui.Indent())
                    DisplayOffer(rewards, offer);
    }

    /// <summary>Deletes the inventory, because a one-time reward counts as claimed by an item there.</summary>
    private static async Task<OnlineAsyncResult> ResetFTUEOffers(SecondaryStoreManager store)
    {
        // The deletion must succeed before the inventory is requested again. A failed deletion is
        // returned as the outcome, without a reload; otherwise the reload's result is the outcome,
        // so a failure there is reported too.
        OnlineAsyncResult deleted = await store.RequestDeleteInventoryAsync();
        return deleted.Failed ? deleted : await store.RequestInventoryAsync();
    }

    private void DisplayOffer(FTUERewardsManager rewards, StoreOffer offer)
    {
        EFTUEOfferType type = offer.BundleData.FTUEOfferType;
        Gui.Text($"Id: {offer.Id}");
        Gui.Text($"Name: {offer.Name}");
        Gui.Text($"Is Applicable: {rewards.IsApplicable(offer)}");
        Gui.Text($"Type: {type}");
        if (type == EFTUEOfferType.TrainingCamp)
            Gui.Text($"Training camp event linked: {offer.BundleData.TrainingCampEventId}");
        // All offers share _claimed, whose outcome appears above the list rather than beside the
        // button.
        if (Gui.Button($"Claim {offer.Name}"))
            _claimed.Take(rewards.ClaimFTUEReward(offer));
    }
}
