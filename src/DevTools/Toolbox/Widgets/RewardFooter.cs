using Material.Icons;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens;
using Zarn.Online.Parameters;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>The rewards for the first place of an event: an amount of money, and a number of cards or packs.</summary>
public sealed class RewardFooter : Row
{
    private readonly EventScreenServices _services;
    private readonly Icon _coins;
    private readonly LocalizedText _rewardCashText = new(TextStyle.Number), _rewardCardText = new(TextStyle.Number);

    public RewardFooter(EventScreenServices services)
    {
        CurrencySymbol usual = CurrencyTypeMap.Currencies[CurrencyType.MainCurrency];
        _services = services;
        _coins = new Icon(usual.TypeIcon, usual.Color);
        Gap = 12;
        Children = [_coins, _rewardCashText, new Element { Width = 28 }, new Icon(MaterialIconKind.Cards, Palette.TextDiamond2), _rewardCardText];
    }

    /// <summary>Shows the rewards of an event: of several currencies the last one. If it has no rewards, the former ones stay.</summary>
    public void SetRewards(ZarnEvent zarnEvent)
    {
        PrizePool pool = PrizePool.Of(zarnEvent, _services.Config.Value, _services.Switches.GetFeatureSwitch(FeatureSwitch.RewardsEventType));
        if (pool.Places.FirstOrDefault(static places => places.RankStart == 1) is not { } first)
            return;
        foreach (Prize prize in _services.FindPrizes(first.Rewards))
        {
            (prize is CurrencyPrize ? _rewardCashText : _rewardCardText).TextData = TextData.Value(prize.Quantity);
            if (prize is CurrencyPrize money)
                (_coins.Kind, _coins.Color) = (CurrencyTypeMap.Currencies[money.Currency].TypeIcon, CurrencyTypeMap.Currencies[money.Currency].Color);
        }
    }
}
