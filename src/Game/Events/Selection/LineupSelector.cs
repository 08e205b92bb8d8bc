using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>
/// Makes a line-up for an event, or changes the registered one: which card may go where, what each press does and why the line-up can't be
/// saved. Screens only show it.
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

    /// <summary>How often the player has put together more than may be paid.</summary>
    public int TimesSalaryCapExceeded { get; private set; }

    /// <summary>Whether there is something to save.</summary>
    public bool HasLineupChanged => !IsIn(_registered);

    /// <summary>Whether the league would accept the line-up.</summary>
    public bool CanSaveLineup => GetSaveProblem() is null;

    /// <summary>Whether the league would refuse it, however the empty places are filled.</summary>
    public bool IsRuleBroken => GetBrokenRule() is not null;

    /// <summary>Whether somebody on the bench costs so much that he can't come in even for the most expensive athlete.</summary>
    public bool IsBenchTooExpensive
    {
        get
        {
            int highest = ActiveSlots.Max(static slot => slot.Salary);
            return BenchSlots.Any(slot => slot.Salary - highest > Math.Abs(Event.Constraint.SalaryCap - Salary));
        }
    }

    /// <summary>Whether somebody on the bench can never come in, because all on the field must be of another rarity.</summary>
    public bool IsBenchOfOtherRarity => Event.Rules.Rarities is [{ Max: null } only, ..] && only.Min == ActiveSlots.Count
        && BenchSlots.Any(slot => slot.Card is { } card && card.CardType != only.Rarity);

    /// <summary>What the player reads instead of saving; absent when nothing is in the way.</summary>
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

    /// <summary>How many copies of a card stand in the line-up.</summary>
    public int GetCopiesInUse(Guid cardId) => Slots.Count(slot => slot.Card?.Id == cardId);

    /// <summary>Why a card can't go into the selected slot; absent when it can.</summary>
    public CardObstacle? GetObstacle(CardValue card) => SelectedSlot is { } slot ? GetObstacle(card, slot) : CardObstacle.WrongPosition;

    /// <summary>Whether there is a place for a card, in which it doesn't break a rule that was kept without it.</summary>
    public bool HasPlaceFor(CardValue card)
    {
        LineupSlot? place = SelectedSlot?.Fits(card.Position) == true ? SelectedSlot : Slots.FirstOrDefault(slot => slot.IsEmpty && slot.Fits(card.Position));
        if (place is null || GetObstacle(card, place) is not null)
            return false;
        CardValue[] others = [.. ActiveSlots.Where(slot => slot != place).Select(static slot => slot.Card).OfType<CardValue>()];
        return place.IsBenchPlayer || Event.Rules.Allow(card, others, ActiveSlots.Count - others.Length);
    }

    /// <summary>Answers a press on a slot. What the answer asks for is up to the player.</summary>
    public SlotPress Press(LineupSlot slot)
    {
        if (slot == SelectedSlot)
            return slot.IsEmpty ? SlotPress.Selected : SlotPress.AskToRemove;
        (_previousSlot, SelectedSlot) = (SelectedSlot, slot);
        Tell();
        // From the field to the bench, both with an athlete: they may change places.
        if (_previousSlot is not { IsBenchPlayer: false, Card: { } leaving } field || slot is not { IsBenchPlayer: true, Card: { } entering }
            || !field.Fits(entering.Position))
            return SlotPress.Selected;
        return GetObstacle(leaving, slot) == CardObstacle.FreeAgentOnBench ? SlotPress.FreeAgentCantSit : SlotPress.AskToSwap;
    }

    /// <summary>Lets the two athletes that were pressed last change places.</summary>
    public void SwapSlots()
    {
        if (_previousSlot is null || SelectedSlot is null)
            return;
        _previousSlot.Exchange(SelectedSlot);
        Change();
    }

    /// <summary>Puts a card into the selected slot and goes on to the next empty one.</summary>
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

    /// <summary>Takes a card out, wherever it stands, and selects its slot.</summary>
    public void RemovePlayer(CardValue card)
    {
        if (Slots.FirstOrDefault(slot => slot.Card?.Id == card.Id) is not { } slot)
            return;
        (_previousSlot, SelectedSlot) = (null, slot);
        RemovePlayer();
    }

    /// <summary>
    /// Holds every place against the cards that the player has now. One that has risen a level steps in for the card that it was before; where
    /// there is none, the place is empty and selected.
    /// </summary>
    /// <param name="copies">Every copy that can play here.</param>
    /// <returns>Those who have gone.</returns>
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

    /// <summary>Selects the next slot that takes an athlete of the position. The field is filled before the bench, even where a place was left out.</summary>
    public void SelectNextEmptySlot(CardPosition position = CardPosition.None)
    {
        List<LineupSlot> slots = [.. Slots];
        int start = slots.IndexOf(SelectedSlot!) + 1;
        LineupSlot? next = slots.Skip(start).Concat(slots.Take(start))
            .OrderBy(slot => slot.IsBenchPlayer != SelectedSlot?.IsBenchPlayer)
            .FirstOrDefault(slot => slot.IsEmpty && (position == CardPosition.None || slot.Fits(position)));
        if (next is null || next == SelectedSlot)
            return;
        (_previousSlot, SelectedSlot) = (null, next);
        Tell();
    }

    /// <summary>Registers the line-up as it is.</summary>
    public Task<OnlineAsyncResult<EventLineup>> Save(IEventManager events) => events.RegisterLineup(Event, CardsOf(ActiveSlots), CardsOf(BenchSlots));

    /// <summary>Whether a registered line-up is the same.</summary>
    public bool IsIn(EventLineup? registered) => IsSame(ActiveSlots, registered?.ActiveSlots) && IsSame(BenchSlots, registered?.BenchedSlots);

    private static List<Guid> CardsOf(IEnumerable<LineupSlot> slots) => [.. slots.Select(static slot => slot.Card?.Id).OfType<Guid>()];

    // Empty slots of the bench aren't saved, so only who sits there counts.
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

/// <summary>What a press on a slot leads to.</summary>
public enum SlotPress
{
    /// <summary>The slot is selected.</summary>
    Selected,

    /// <summary>It was selected already. Should its athlete go?</summary>
    AskToRemove,

    /// <summary>An athlete on the field and one on the bench were pressed. Should they change places?</summary>
    AskToSwap,

    /// <summary>They can't, because free agents may not sit on the bench.</summary>
    FreeAgentCantSit,
}

/// <summary>Why a card can't go into a slot.</summary>
public enum CardObstacle
{
    NotInEvent,
    WrongPosition,
    FreeAgentOnBench,
}
