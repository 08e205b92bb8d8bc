using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>Something that the player has got and that is shown with some ceremony.</summary>
public interface IReward
{
    /// <summary>Lower ones are shown first.</summary>
    int Priority { get; }
}

/// <summary>An amount of one currency.</summary>
public sealed record CurrencyReward(CurrencyType CurrencyType, int Quantity) : IReward
{
    public int Priority => 0;
}

/// <summary>A pack that the player opens.</summary>
/// <param name="Cards">What is in it.</param>
/// <param name="Offers">What it was bought as.</param>
public sealed record PackReward(IReadOnlyList<CardValue> Cards, IReadOnlyList<StoreOffer> Offers) : IReward
{
    public int Priority => 1;
}
