using Zarn.Engine;
using Zarn.SceneLoading;
using Zarn.Store.Packs;
using Zarn.UI;

namespace Zarn.Store.Rewards;

/// <summary>Shows what the player gains over the scene that it is added to, whatever page is open there.</summary>
public sealed class RewardSequencer(PackServices services) : Behaviour
{
    /// <summary>The scene itself is to be seen before anything covers it.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(1);

    /// <inheritdoc/>
    protected override void OnEnabled() => After(_firstLook, () => services.Rewards.DisplayReward = DisplayReward);

    /// <inheritdoc/>
    protected override void OnDestroyed()
    {
        // The next scene may have taken over.
        if (services.Rewards.DisplayReward == DisplayReward) services.Rewards.DisplayReward = null;
    }

    private Task DisplayReward(IReward reward) => reward switch
    {
        CurrencyReward money => Pages.Open(new CurrencyObtainedScreen(services.Store, money)),
        PackReward pack => Pages.Open(new PackOpening(services, pack.Cards, pack.Offers is [var offer, ..] ? offer : null)),
        _ => throw new NotSupportedException($"Reward type not supported: {reward}"),
    };
}
