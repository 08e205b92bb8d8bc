using Zarn.Store;

namespace Zarn.Store.Rewards;

/// <summary>A pack that the player opens.</summary>
/// <param name="Cards">What is in it.</param>
/// <param name="Offers">What it was bought as.</param>
public sealed record PackReward(IReadOnlyList<CardValue> Cards, IReadOnlyList<StoreOffer> Offers) : IReward
{
    public int Priority => 1;
}
