using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>
/// Makes a line-up for an event, or changes the registered one. It decides which card may go into which slot, what each press does, and why
/// the line-up can't be saved. Screens only show the result.
/// </summary>
public sealed class LineupSelector : LineupRows
{
    private readonly EventLineup? _registered;
    private LineupSlot? _previousSlot;

    /// <summary>Begins with the registered line-up, or with empty slots.</summary>
    public LineupSelector(ZarnEvent zarnEvent, EventLineup? registered)
        : base(
            zarnEvent,
            Enumerable.Range(0, zarnEvent.Constraint.ActiveSlots).Select(place => new LineupSlot(place, isBenchPlayer: false, GetRequiredPosition(zarnEvent, place))),
            Enumerable.Range(0, zarnEvent.Constraint.BenchedSlots).Select(static place => new LineupSlot(place, isBenchPlayer: true)))
    {
        _registered = registered;
        Fill(ActiveSlots, registered?.ActiveSlots);
        Fill(BenchSlots, registered?.BenchedSlots);
        SelectedSlot = Slots.FirstOrDefault(static slot => slot.IsEmpty) ?? Slots.FirstOrDefault();
    }

    /// <summary>Whether nothing is wrong with the line-up, and it only misses athletes of whatever position.</summary>
    public bool TakesAnyPosition => !IsRuleBroken && ActiveSlots.FirstOrDefault(static slot => slot.IsEmpty) is { RequiredPosition: CardPosition.None };

    /// <summary>How often the player has exceeded the salary cap, for analytics.</summary>
    public int TimesSalaryCapExceeded { get; private set; }

    /// <summary>Whether the line-up differs from the registered one.</summary>
    public bool HasLineupChanged => !IsIn(_registered);

    /// <summary>Whether the league would accept the line-up.</summary>
    public bool CanSaveLineup => GetSaveProblem() is null;

    /// <summary>Whether the league would refuse the line-up, however the empty slots are filled.</summary>
    public bool IsRuleBroken => GetBrokenRule() is not null;

    /// <summary>Whether an athlete on the bench is so expensive that he can't come in even for the most expensive one on the field.</summary>
    public bool IsBenchTooExpensive
    {
        get
        {
            int highest = ActiveSlots.Max(static slot => slot.Salary);
            return BenchSlots.Any(slot => slot.Salary - highest > Math.Abs(Event.Constraint.SalaryCap - Salary));
        }
    }

    /// <summary>
    /// Whether an athlete on the bench can never come in, whoever else is on the field: none of his rarity may play, or the whole field must be of
    /// another.
    /// </summary>
    public bool IsBenchOfOtherRarity =>
        BenchSlots.Any(slot => slot.Card is { } card && !Event.Rules.Rarities.TrueForAll(rule => rule.IsRespected([card], ActiveSlots.Count - 1)));

    /// <summary>Why the line-up can't be saved; null when it can.</summary>
    public TextData? GetSaveProblem()
    {
        if (GetBrokenRule() is { } broken)
            return broken;
        return ActiveSlots.FirstOrDefault(static slot => slot.IsEmpty)?.RequiredPosition switch
        {
            null => null,
            CardPosition.QB => Texts.Registration_Pick_QB,
            CardPosition.RB => Texts.Registration_Pick_RB,
            CardPosition.WR => Texts.Registration_Pick_WR,
            CardPosition.TE => Texts.Registration_Pick_TE,
            CardPosition.K => Texts.Registration_Pick_K,
            _ => GetOpenPlaceText(),
        };
    }

    /// <summary>How many copies of a card are in the line-up.</summary>
    public int GetCopiesInUse(Guid cardId) => Slots.Count(slot => slot.Card?.Id == cardId);

    /// <summary>Why a card can't go into the selected slot; null when it can.</summary>
    public CardObstacle? GetObstacle(CardValue card) => SelectedSlot is { } slot ? GetObstacle(card, slot) : CardObstacle.WrongPosition;

    /// <summary>Whether there is a slot for a card in which it breaks no rule and can be paid.</summary>
    public bool HasPlaceFor(CardValue card)
    {
        LineupSlot? place = SelectedSlot?.Fits(card.Position) == true ? SelectedSlot : Slots.FirstOrDefault(slot => slot.IsEmpty && slot.Fits(card.Position));
        if (place is null || GetObstacle(card, place) is not null)
            return false;
        CardValue[] others = [.. ActiveSlots.Where(slot => slot != place).Select(static slot => slot.Card).OfType<CardValue>()];
        return place.IsBenchPlayer
            || (Event.GetSalaryForPlayer(card) <= place.Salary + Math.Max(0, Event.Constraint.SalaryCap - Salary) && Event.Rules.Allow(card, others, ActiveSlots.Count - others.Length));
    }

    /// <summary>Handles a press on a slot. If the result is a question, the screen has to ask it.</summary>
    public SlotPress Press(LineupSlot slot)
    {
        if (slot == SelectedSlot)
            return slot.IsEmpty ? SlotPress.Selected : SlotPress.AskToRemove;
        (_previousSlot, SelectedSlot) = (SelectedSlot, slot);
        Tell();
        // A press on an athlete on the field, then on one on the bench, offers to swap them.
        if (_previousSlot is not { IsBenchPlayer: false, Card: { } leaving } field || slot is not { IsBenchPlayer: true, Card: { } entering }
            || !field.Fits(entering.Position))
            return SlotPress.Selected;
        return GetObstacle(leaving, slot) == CardObstacle.FreeAgentOnBench ? SlotPress.FreeAgentCantSit : SlotPress.AskToSwap;
    }

    /// <summary>Swaps the athletes in the two slots that were pressed last.</summary>
    public void SwapSlots()
    {
        if (_previousSlot is null || SelectedSlot is null)
            return;
        _previousSlot.Exchange(SelectedSlot);
        Change();
    }

    /// <summary>Puts a card into the selected slot, and selects the next empty one.</summary>
    public void Place(CardValue card)
    {
        if (GetObstacle(card) is not null)
            return;
        SelectedSlot!.SetPlayerCard(card, Event.GetSalaryForPlayer(card) ?? 0);
        SelectNextEmptySlot();
        Change();
    }

    /// <summary>Empties the selected slot.</summary>
    public void RemovePlayer()
    {
        SelectedSlot?.SetPlayerCard(null);
        Change();
    }

    /// <summary>Removes a card from the line-up, and selects its slot.</summary>
    public void RemovePlayer(CardValue card)
    {
        if (Slots.FirstOrDefault(slot => slot.Card?.Id == card.Id) is not { } slot)
            return;
        (_previousSlot, SelectedSlot) = (null, slot);
        RemovePlayer();
    }

    /// <summary>
    /// Removes cards that the player no longer has. If the card was levelled up meanwhile, the new one takes its place; otherwise the slot is
    /// emptied and selected.
    /// </summary>
    /// <param name="copies">Every copy that may play in the event.</param>
    /// <returns>The cards that were removed.</returns>
    public IReadOnlyList<CardValue> KeepTo(IEnumerable<CardValue> copies)
    {
        List<CardValue> left = [.. copies], gone = [];
        LineupSlot[] outdated = [.. Slots.Where(slot => slot.Card is { } card && !Take(left.Find(copy => copy.Id == card.Id)))];
        foreach (LineupSlot slot in outdated)
        {
            CardValue before = slot.Card!;
            CardValue? now = left.Where(copy => copy.ZarnId == before.ZarnId && copy.CardType == before.CardType).MaxBy(static copy => copy.Ability?.Value);
            Take(now);
            slot.SetPlayerCard(now, now is null ? 0 : Event.GetSalaryForPlayer(now) ?? 0);
            if (now is not null)
                continue;
            gone.Add(before);
            (_previousSlot, SelectedSlot) = (null, slot);
        }
        if (outdated.Length > 0)
            Change();
        return gone;

        bool Take(CardValue? copy) => copy is not null && left.Remove(copy);
    }

    /// <summary>
    /// Selects the next empty slot, or the first one for a position, because the slots that demand it lie before those that take any. Slots on the
    /// field come before the bench, even if they lie further back.
    /// </summary>
    public void SelectNextEmptySlot(CardPosition position = CardPosition.None)
    {
        List<LineupSlot> slots = [.. Slots];
        int start = position == CardPosition.None ? slots.IndexOf(SelectedSlot!) + 1 : 0;
        LineupSlot? next = slots.Skip(start).Concat(slots.Take(start))
            .OrderBy(slot => slot.IsBenchPlayer != SelectedSlot?.IsBenchPlayer)
            .FirstOrDefault(slot => slot.IsEmpty && (position == CardPosition.None || slot.Fits(position)));
        if (next is null || next == SelectedSlot)
            return;
        (_previousSlot, SelectedSlot) = (null, next);
        Tell();
    }

    /// <summary>Registers the line-up.</summary>
    public Task<OnlineAsyncResult<EventLineup>> Save(IEventManager events) => events.RegisterLineup(Event, CardsOf(ActiveSlots), CardsOf(BenchSlots));

    /// <summary>Whether a registered line-up has the same cards in the same order.</summary>
    public bool IsIn(EventLineup? registered) => IsSame(ActiveSlots, registered?.ActiveSlots) && IsSame(BenchSlots, registered?.BenchedSlots);

    private static List<Guid> CardsOf(IEnumerable<LineupSlot> slots) => [.. slots.Select(static slot => slot.Card?.Id).OfType<Guid>()];

    // Empty slots of the bench aren't saved, so only the order of the cards counts.
    private static bool IsSame(IEnumerable<LineupSlot> slots, List<LineupPlayer>? registered) =>
        CardsOf(slots).SequenceEqual((registered ?? []).Select(static player => player.CardId));

    private void Fill(IReadOnlyList<LineupSlot> slots, List<LineupPlayer>? players)
    {
        foreach ((LineupSlot slot, LineupPlayer player) in slots.Zip(players ?? []))
        {
            if (player.CardValue is { } card)
                slot.SetPlayerCard(card, Event.GetSalaryForPlayer(card) ?? 0, player.HashCode);
        }
    }

    private CardObstacle? GetObstacle(CardValue card, LineupSlot slot)
    {
        if (Event.GetSalaryForPlayer(card) is null)
            return CardObstacle.NotInEvent;
        if (!slot.Fits(card.Position))
            return CardObstacle.WrongPosition;
        return slot.IsBenchPlayer && card.CardType == CardRarity.FreeAgent && !Event.Rules.AllowBenchingFreeAgent ? CardObstacle.FreeAgentOnBench : null;
    }

    private void Change()
    {
        if (IsSalaryCapExceeded)
            TimesSalaryCapExceeded++;
        Tell();
    }
}

/// <summary>The result of a press on a slot.</summary>
public enum SlotPress
{
    /// <summary>The slot is selected.</summary>
    Selected,

    /// <summary>The slot was selected already: ask whether to remove its athlete.</summary>
    AskToRemove,

    /// <summary>An athlete on the field and one on the bench were pressed: ask whether to swap them.</summary>
    AskToSwap,

    /// <summary>They can't be swapped, because free agents may not sit on the bench.</summary>
    FreeAgentCantSit,
}

/// <summary>Why a card can't go into a slot.</summary>
public enum CardObstacle
{
    NotInEvent,
    WrongPosition,
    FreeAgentOnBench,
}
