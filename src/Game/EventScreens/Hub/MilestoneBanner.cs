using Zarn.Online;
using Zarn.Online.Parameters;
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
        Follow(services.Store.OnTheirWay, _ => Refresh());
    }

    private StoreOffer? Offer => _services.Switches.GetFeatureSwitch(FeatureSwitch.FtueIncentiveBanners) && _services.FirstRewards.IsTrainingCampFTUEOfferApplicable(_milestone.TrainingCampId)
        ? _services.FirstRewards.GetTrainingCampFTUEOffer(_milestone.TrainingCampId)
        : null;

    /// <summary>Shows the offer or the reward, or hides the banner.</summary>
    public void Refresh()
    {
        // Without this a player who has done the step would see the offer until the league answers.
        StoreOffer? offer = _services.FirstSteps.Value.AreKnown ? Offer : null;
        Active = offer is not null;
        if (offer is null)
            return;
        StoreOffer pack = _services.PrizesOf(offer).OfType<PackPrize>().FirstOrDefault()?.Pack ?? offer;
        _pack.Children = [new Pack(pack.GetLook(), PackWidth)];
        bool isReached = _milestone.IsReached(_services.FirstSteps.Value);
        _text.TextData = isReached ? _milestone.Reward : _milestone.Offer;
        _claim.Active = isReached;
        _claim.Interactable = !_services.Store.OnTheirWay.Value.Contains(offer.Id);
        _claim.Text = _claim.Interactable ? Texts.Button_Claim : Texts.OnItsWay;
    }

    private async Task Claim()
    {
        if (Offer is not { } offer)
            return;
        OnlineAsyncResult<InventoryChange> claimed;
        using (Waiting.Show())
            claimed = await _services.FirstRewards.ClaimFTUEReward(offer);
        Refresh();
        await PrimaryStoreUiHelper.Tell(claimed);
    }
}
