using Zarn.Store.Packs;

namespace Zarn.Store.Rewards;

/// <summary>Shows what the player gains over the scene that it is added to, whatever page is open there.</summary>
public sealed class RewardSequencer(PackServices services) : Behaviour
{
    /// <summary>The scene itself is to be seen before anything covers it.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(1);

    private RewardPage? _seen;

    /// <summary>What packs of the store are opened for here.</summary>
    public PackOpeningContext Context { get; init; } = PackOpeningContext.Shop;

    protected override void OnEnabled() => After(_firstLook, Begin);

    /// <summary>Whoever has opened a page already has looked enough.</summary>
    protected override void OnDisabled()
    {
        if (Exists)
            Begin();
    }

    protected override void OnDestroyed()
    {
        // The next scene may have taken over.
        if (services.Rewards.DisplayReward == DisplayReward)
            services.Rewards.DisplayReward = null;
    }

    private void Begin() => services.Rewards.DisplayReward = DisplayReward;

    private async Task DisplayReward(IReward reward)
    {
        bool isNextPack = _seen is PackOpening;
        RewardPage page = reward switch
        {
            CurrencyReward money => new CurrencyObtainedScreen(services.Store, money),
            PackReward { Offers: [var offer, ..] } pack => new PackOpening(services, pack.Cards, offer, Context, isNextPack),
            // Cards that no offer has brought were won.
            PackReward won => new PackOpening(services, won.Cards, context: PackOpeningContext.Claim, isNext: isNextPack),
            _ => throw new NotSupportedException($"Reward type not supported: {reward}"),
        };
        page.HasNext = () => services.Rewards.Rewards.Count > 0;
        // What is left and covered at the same moment stays in sight until then.
        _seen?.Close();
        _seen = null;
        Task left = Pages.Open(page);
        if (await Task.WhenAny(left, page.Seen) == left)
            await left;
        else
            _seen = page;
    }
}
