using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>The field and the bench of a line-up that is being changed, checked against the event's rules. Screens listen to its changes.</summary>
public abstract class LineupRows : ILive<LineupRows>
{
    private protected LineupRows(ZarnEvent zarnEvent, IEnumerable<LineupSlot> active, IEnumerable<LineupSlot> bench) =>
        (Event, ActiveSlots, BenchSlots) = (zarnEvent, [.. active], [.. bench]);

    public event Action? Changed;

    public LineupRows Value => this;

    public ZarnEvent Event { get; }

    public IReadOnlyList<LineupSlot> ActiveSlots { get; }

    public IReadOnlyList<LineupSlot> BenchSlots { get; }

    /// <summary>The slot that was pressed last.</summary>
    public LineupSlot? SelectedSlot { get; private protected set; }

    /// <summary>The salary of the active slots. The bench doesn't count.</summary>
    public int Salary => ActiveSlots.Sum(static slot => slot.Salary);

    public bool IsSalaryCapExceeded => Salary > Event.Constraint.SalaryCap;

    public int EmptyActiveSlotsCount => ActiveSlots.Count(static slot => slot.IsEmpty);

    private protected IEnumerable<LineupSlot> Slots => ActiveSlots.Concat(BenchSlots);

    public List<CardValue> GetActiveLineupCards() => [.. ActiveSlots.Select(static slot => slot.Card).OfType<CardValue>()];

    /// <summary>Whether the athlete is on the field and there are more of his position than the rules allow.</summary>
    public bool IsTooMany(LineupSlot slot) => slot is { IsBenchPlayer: false, Card: { } card }
        && Event.Rules.Positions.Any(rule => rule.Max is not null && rule.Position == card.Position && !rule.IsRespected(GetActiveLineupCards(), EmptyActiveSlotsCount));

    /// <summary>Why the league would refuse the line-up, however the empty slots are filled; null when it wouldn't.</summary>
    private protected TextData? GetBrokenRule()
    {
        if (IsSalaryCapExceeded)
            return Texts.Registration_OverSalaryCap;
        return Event.Rules.GetBroken(GetActiveLineupCards(), EmptyActiveSlotsCount) switch
        {
            [] => null,
            [CardTypeRule position, ..] => GetPositionProblem(position),
            [CardRarityRule { Rarity: not CardRarity.FreeAgent, Max: 0 }, ..] => Texts.Collection_Rarity_NoCard_Title,
            [CardRarityRule { Rarity: not CardRarity.FreeAgent } rarity, ..] => rarity.Max is { } most
                ? Texts.Registration_AtMostRarity((int)most, CardLocalizationHelper.GetRarity(rarity.Rarity))
                : Texts.Registration_AtLeastRarity((int)rarity.Min, CardLocalizationHelper.GetRarity(rarity.Rarity)),
            _ => Texts.Registration_RulesNotMet,
        };
    }

    /// <summary>
    /// The position that a slot is reserved for. Rules that need a position reserve the first slots, in their order; the other slots are open
    /// to all.
    /// </summary>
    private protected static CardPosition GetRequiredPosition(ZarnEvent zarnEvent, int activeSlot) => zarnEvent.Rules.Positions
        .Where(static rule => rule.Max is null).SelectMany(static rule => Enumerable.Repeat(rule.Position, (int)rule.Min)).ElementAtOrDefault(activeSlot);

    /// <summary>The hint for a slot that is open to all positions, with the positions of which there may be only a few.</summary>
    private protected TextData GetOpenPlaceText()
    {
        TextData[] limits =
        [
            .. Event.Rules.Positions.Where(rule => rule.Max < ActiveSlots.Count).Select(static rule => rule.Max == 1
                ? Texts.Registration_OnlyOne(CardLocalizationHelper.GetShortPosition(rule.Position))
                : TextData.Markup("[COUNT] [POSITION]").With("[COUNT]", TextData.Value((int)rule.Max!)).With("[POSITION]", CardLocalizationHelper.GetShortPosition(rule.Position))),
        ];
        return limits.Length == 0 ? Texts.Registration_AnyPosition : Texts.Registration_AnyPositionWithin(limits.Aggregate(static (first, second) => Texts.Registration_Both(first, second)));
    }

    /// <summary>Most events allow one quarterback and one kicker, and this message is the only place that says so.</summary>
    private static TextData GetPositionProblem(CardTypeRule broken) => broken.Max != 1 ? Texts.Registration_PositionRulesNotMet : broken.Position switch
    {
        CardPosition.QB => Texts.Registration_AtMostOne_QB,
        CardPosition.RB => Texts.Registration_AtMostOne_RB,
        CardPosition.WR => Texts.Registration_AtMostOne_WR,
        CardPosition.TE => Texts.Registration_AtMostOne_TE,
        _ => Texts.Registration_AtMostOne_K,
    };

    private protected void Tell() => Guard.Raise(Changed);
}
