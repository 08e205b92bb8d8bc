/*
 * Shows one milestone's pack with a text and a claim button, taking its state from the milestone
 * each time. Refresh decides whether the banner is visible and what it says. The owner must call
 * it when the player's steps or offers change, because the banner itself follows just the packs
 * that are on their way.
 */
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;

namespace Zarn.EventScreens.Hub;

/// <summary>Offers a new player a pack for a first step, and gives it when the step is done. After that it is hidden.</summary>
internal sealed class MilestoneBanner : Panel
{
    private const float PackWidth = 56;

    private readonly EventScreenServices _services;
    private readonly Milestone _milestone;
    private readonly Row _pack = new();
    private readonly LocalizedText _text = new(TextStyle.Lead) { Grow = 1, MaxLines = 2 };
    private readonly Button _claim = new(Texts.Button_Claim, size: ButtonSize.Small);

    public MilestoneBanner(EventScreenServices services, Milestone milestone)
    {
        (_services, _milestone) = (services, milestone);
        _claim.Pressed += () => Forget(Claim());
        Padding = new Insets(32, 24);
        Children = [new Row { Gap = 28, Children = [_pack, _text, _claim] }];
        Follow(services.Store.OnTheirWay, _ => ShowButton());
    }

    /// <summary>Shows the offer or the reward, or hides the banner.</summary>
    public void Refresh()
    {
        StoreOffer? offer = _milestone.FindPack(_services);
        Active = offer is not null;
        if (offer is null)
            return;
        // Pictures the first pack among the offer's prizes, or the offer itself if there is none.
        StoreOffer pack = _services.PrizesOf(offer).OfType<PackPrize>().FirstOrDefault()?.Pack ?? offer;
        _pack.Children = [new Pack(pack.GetLook(), PackWidth)];
        _claim.Active = _milestone.IsReached(_services.FirstSteps.Value);
        _text.TextData = _claim.Active ? _milestone.Reward : _milestone.Offer;
        ShowButton();
    }

    /// <summary>
    /// While the pack of a reached milestone is on its way, the button stays visible but can't be
    /// pressed. Before the step is done, Refresh hides the button, so its text doesn't matter.
    /// </summary>
    private void ShowButton()
    {
        _claim.Interactable = _milestone.IsToTake(_services);
        _claim.Text = _claim.Interactable ? Texts.Button_Claim : Texts.OnItsWay;
    }

    private async Task Claim()
    {
        if (_milestone.FindPack(_services) is not { } offer)
            return;
        OnlineAsyncResult<InventoryChange> claimed;
        using (Waiting.Show())
            claimed = await _services.FirstRewards.ClaimFTUEReward(offer);
        // Comes before the message, so that the banner is up to date when the player reads it.
        Refresh();
        await PrimaryStoreUiHelper.Tell(claimed);
    }
}
