using Zarn.Ftue.Tutorials;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Offers the starter pack to a new player. The result is true when he has bought it, and then it ends after he has opened it.</summary>
/// <param name="shop">The shop that sells it.</param>
/// <param name="rewards">Lets him open it.</param>
public sealed class IntroductionOfferTutorial(ShopServices shop, RewardSequencerManager rewards) : FtueTutorial<bool>("Introduction Offer")
{
    protected override async Task<bool> Run()
    {
        if (FindOffer() is not { } pack)
            return false;
        SetStep("Introduction Offer Panel");
        TaskCompletionSource closed = new();
        PackDetailsPanel offer = new(shop, new ShopOffers(pack)) { LeadsToAnswer = false };
        offer.Closed += closed.SetResult;
        offer.Open();
        await closed.Task;
        bool isBought = !shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable;
        if (isBought)
            await rewards.ShowAllThatWait(CancellationToken.None);
        else
            SetStep("Introduction Offer Panel Closed");
        return isBought;
    }

    private StoreOffer? FindOffer()
    {
        StoreOffer? pack = shop.FirstRewards.GetIntroductionPackFTUEOffer();
        string? trouble = pack is null ? "not be null" : shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable ? null : "be applicable";
        if (trouble is null)
            return pack;
        Logger.WarningAll(LogCategory.Ftue, "FtueIntroductionOfferPanel: FTUE Introduction pack offer should {0}, skipping the introduction pack claim.", trouble);
        return null;
    }
}
