using Zarn.Ftue.Tutorials;
using Zarn.Shop;
using Zarn.Shop.Details;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Offers the starter pack to a new player. The result is true when he has bought it.</summary>
/// <param name="shop">The shop that sells it.</param>
public sealed class IntroductionOfferTutorial(ShopServices shop) : FtueTutorial<bool>("Introduction Offer")
{
    protected override async Task<bool> Run()
    {
        if (!shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable || shop.FirstRewards.GetIntroductionPackFTUEOffer() is not { } pack)
            return false;
        SetStep("Introduction Offer Panel");
        TaskCompletionSource closed = new();
        PackDetailsPanel offer = new(shop, new ShopOffers(pack)) { LeadsToAnswer = false };
        offer.Closed += closed.SetResult;
        offer.Open();
        await closed.Task;
        bool isBought = !shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable;
        if (!isBought)
            SetStep("Introduction Offer Panel Closed");
        return isBought;
    }
}
