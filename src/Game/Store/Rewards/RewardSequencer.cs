using Zarn.Store.Packs;

namespace Zarn.Store.Rewards;

/// <summary>Shows the player's gains in the scene that it is added to, on top of any open page.</summary>
public sealed class RewardSequencer(PackServices services) : Behaviour
{
    /// <summary>The time before the first reward, so that the player sees the scene.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(1);

    private RewardPage? _seen;

    /// <summary>Why packs of the shop are opened in this scene.</summary>
    public PackOpeningContext Context { get; init; } = PackOpeningContext.Shop;

    protected override void OnEnabled() => After(_firstLook, Begin);

    /// <summary>Called when a page covers the scene. The player has seen it then, so rewards needn't wait any longer.</summary>
    protected override void OnDisabled()
    {
        if (Exists)
            Begin();
    }

    protected override void OnDestroyed()
    {
        // The next scene may have set its own already.
        if (services.Rewards.DisplayReward == DisplayReward)
            services.Rewards.DisplayReward = null;
    }

    private void Begin() => services.Rewards.DisplayReward = DisplayReward;

    private async Task DisplayReward(IReward reward)
    {
        bool isNextPack = _seen is PackOpening;
        RewardPage page = reward switch
        {
            CurrencyReward money => new CurrencyObtainedScreen(services.Store, money, isSameGiver: money.Giver is { } giver && _seen is CurrencyObtainedScreen before && before.Giver == giver),
            PackReward { Offers: [var offer, ..] } pack => new PackOpening(services, pack.Cards, offer, Context, isNextPack),
            // Without an offer the cards were won.
            PackReward won => new PackOpening(services, won.Cards, context: PackOpeningContext.Claim, isNext: isNextPack),
            _ => throw new NotSupportedException($"Reward type not supported: {reward}"),
        };
        page.HasNext = () => services.Rewards.Rewards.Count > 0;
        // The last page closes only as the new one opens, so that the scene between them isn't seen.
        _seen?.Close();
        _seen = null;
        Task left = Pages.Open(page);
        // It is cancelled when the player leaves by a button that closes the page below too. Only the end of the scene takes a reward away unseen.
        if (await Task.WhenAny(left, page.Seen) != left)
            _seen = page;
        else if (!Exists)
            await left;
    }
}
