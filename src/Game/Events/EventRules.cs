using System.Globalization;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>Which cards a line-up may hold.</summary>
public sealed record EventRules
{
    public List<CardTypeRule> Positions { get; init; } = [];

    public List<CardRarityRule> Rarities { get; init; } = [];

    /// <summary>Whether free agents may sit on the bench.</summary>
    public bool AllowBenchingFreeAgent { get; init; } = true;

    /// <summary>The rule on the number of free agents; null when there is none.</summary>
    internal CardRarityRule? FreeAgentRule => Rarities.Find(static rule => rule.Rarity == CardRarity.FreeAgent);

    /// <summary>Whether no card of a rarity may play.</summary>
    public bool Forbid(CardRarity rarity) => Rarities.Exists(rule => rule.Rarity == rarity && rule.Max == 0);

    /// <summary>The rules that the cards break, however the empty slots are filled.</summary>
    public IReadOnlyList<MinMaxRule> GetBroken(IReadOnlyCollection<CardValue> cards, int emptyLineupSpots)
    {
        IEnumerable<MinMaxRule> all = [.. Rarities, .. Positions];
        return [.. all.Where(rule => !rule.IsRespected(cards, emptyLineupSpots))];
    }

    /// <summary>
    /// Whether a card may fill one of the empty slots, without breaking a rule that was kept before. When the rules need more cards than there
    /// are empty slots, every card that a rule needs is allowed, so that the player can begin with one.
    /// </summary>
    public bool Allow(CardValue card, IReadOnlyCollection<CardValue> others, int emptyLineupSpots)
    {
        MinMaxRule[] broken = [.. GetBroken([.. others, card], emptyLineupSpots - 1).Except(GetBroken(others, emptyLineupSpots))];
        return broken.Length == 0
            || (broken.All(static rule => rule.Max is null) && GetBroken(others, 0).Any(rule => rule.Max is null && rule.GetInProgressAmount([card]) > 0));
    }
}

/// <summary>
/// Limits how many cards of a kind are on the field: to at most <see cref="Max"/> or, if that is null, to at least <see cref="Min"/>.
/// </summary>
public abstract record MinMaxRule
{
    public uint Min { get; init; }

    /// <summary>When it is set, <see cref="Min"/> doesn't count.</summary>
    public uint? Max { get; init; }

    /// <summary>How many of the cards are of the rule's kind.</summary>
    public int GetInProgressAmount(IEnumerable<CardValue> cards) => cards.Count(IsMeant);

    /// <summary>Whether the cards keep the rule, or still can once the empty slots are filled.</summary>
    /// <param name="cards">The cards on the field.</param>
    /// <param name="emptyLineupSpots">How many slots are still empty.</param>
    public bool IsRespected(IEnumerable<CardValue> cards, int emptyLineupSpots)
    {
        int amount = GetInProgressAmount(cards);
        return Max is { } most ? amount <= most : amount + emptyLineupSpots >= Min;
    }

    /// <summary>The number of cards and the limit, such as "1/2".</summary>
    public string ShowRuleProgression(IEnumerable<CardValue> cards) =>
        string.Create(CultureInfo.InvariantCulture, $"{GetInProgressAmount(cards)}/{Max ?? Min}");

    private protected abstract bool IsMeant(CardValue card);

    private protected RequiredRule? GetRequirement(RuleTag tag, int count) => Max is null && count < Min ? new RequiredRule(tag, (int)Min, count) : null;
}

/// <summary>A rule for a position.</summary>
public sealed record CardTypeRule : MinMaxRule
{
    public CardPosition Position { get; init; }

    internal RequiredRule? GetRequirement(CardCounter cards) =>
        Enum.TryParse($"{Position}", out RuleTag tag) ? GetRequirement(tag, cards.GetCardCountForPosition(Position)) : null;

    private protected override bool IsMeant(CardValue card) => card.Position == Position;
}

/// <summary>A rule for a rarity.</summary>
public sealed record CardRarityRule : MinMaxRule
{
    public CardRarity Rarity { get; init; } = CardRarity.Undefined;

    internal RequiredRule? GetRequirement(CardCounter cards) =>
        Enum.TryParse($"{Rarity}", out RuleTag tag) ? GetRequirement(tag, cards.GetCardCountForRarity(Rarity)) : null;

    private protected override bool IsMeant(CardValue card) => card.CardType == Rarity;
}

/// <summary>A rule for which the player doesn't have enough cards.</summary>
public sealed record RequiredRule(RuleTag RuleTag, int RequiredAmount, int CurrentAmount);

/// <summary>The position or rarity that a rule is about.</summary>
public enum RuleTag
{
    QB = 1,
    RB = 2,
    WR = 3,
    TE = 4,
    K = 5,
    Common = 6,
    Premium = 7,
    Legendary = 8,
    NumberOfCard = 9,
    FreeAgent = 10,
}
