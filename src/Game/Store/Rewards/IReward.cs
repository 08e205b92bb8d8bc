using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>A gain that is presented to the player on a page of its own.</summary>
public interface IReward
{
    /// <summary>Rewards with a lower value are shown first.</summary>
    int Priority { get; }
}

/// <summary>An amount of one currency.</summary>
public sealed record CurrencyReward(CurrencyType CurrencyType, int Quantity) : IReward
{
    /// <summary>The club whose chest has given it; null if it came from anywhere else.</summary>
    public ChestGiver? Giver { get; init; }

    public int Priority => 0;

    /// <summary>Describes it for the log.</summary>
    public override string ToString() => $"{CurrencyType}: {Quantity}";
}

/// <summary>A pack that the player opens.</summary>
/// <param name="Cards">The cards in it.</param>
/// <param name="Offers">The offers that it came from.</param>
public sealed record PackReward(IReadOnlyList<CardValue> Cards, IReadOnlyList<StoreOffer> Offers) : IReward
{
    public int Priority => 1;

    /// <summary>Describes it for the log: what it held, and where it came from.</summary>
    public override string ToString() =>
        $"Pack: {Cards.Count} cards\n Linked Offers:{string.Concat(Offers.Select(static offer => $"\n   {offer.Name} - {offer.Id} "))}"
        + $"\n Cards:{string.Concat(Cards.Select(static card => $"\n   {card.CardType} - {card.Name}"))}";
}
