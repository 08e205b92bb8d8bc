using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.UI.Pennants;

namespace Zarn.Game.Tests.Store;

/// <summary>The pennant over rewards from a club's chest, which must never hang over those of anybody else.</summary>
public sealed class ChestGiverTests
{
    [Fact]
    public void Only_what_the_chest_has_given_is_credited_to_the_club()
    {
        using ClientStage client = new();
        ChestGiver club = new(new PennantLook("ghost", Color.White), "Night Shift", []);
        List<(CurrencyType, int, string?)> shown = [];
        RewardSequencerManager rewards = new()
        {
            DisplayReward = reward =>
            {
                CurrencyReward money = (CurrencyReward)reward;
                shown.Add((money.CurrencyType, money.Quantity, money.Giver?.Name));
                return Task.CompletedTask;
            },
        };

        // A refused claim: nothing waits that could be credited.
        rewards.Credit(club);
        rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 30));

        // Two tiers of the chest pay together.
        rewards.Pause();
        rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 100));
        rewards.Add(new CurrencyReward(CurrencyType.HardCurrency, 5));
        rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 200));
        rewards.Credit(club);
        rewards.Resume();
        client.Run(0.1);

        rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 40));
        client.Run(0.1);
        Assert.Equal(
            [
                (CurrencyType.MainCurrency, 30, null),
                (CurrencyType.MainCurrency, 300, "Night Shift"),
                (CurrencyType.HardCurrency, 5, "Night Shift"),
                (CurrencyType.MainCurrency, 40, null),
            ],
            shown);
    }
}
