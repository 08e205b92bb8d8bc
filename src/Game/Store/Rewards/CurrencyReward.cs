using Zarn.Store;

namespace Zarn.Store.Rewards;

/// <summary>An amount of one currency.</summary>
public sealed record CurrencyReward(CurrencyType CurrencyType, int Quantity) : IReward
{
    public int Priority => 0;
}
