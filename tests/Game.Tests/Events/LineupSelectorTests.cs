/*
 * Checks the rules by which LineupSelector fills, changes and judges a line-up before it is saved.
 * A selector starts from an event and, optionally, a registered line-up; Press moves the
 * selection, Place and Pick put cards in, and GetSaveProblem or CanSaveLineup tell whether the
 * result may be saved. Most answers depend on the selected slot, so the order of presses and
 * placements matters in these tests. The cards are shared by the tests, while the event and the
 * selectors are made anew for each.
 */
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens.Registration;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Events;

public sealed class LineupSelectorTests
{
    /// <summary>
    /// Static, because the initialiser of _event reads them, and an instance field can't be
    /// initialised from another one. Each has its own ids, so _runner and _other are different
    /// athletes in the same position.
    /// </summary>
    private static readonly CardValue _passer = Card(CardPosition.QB), _runner = Card(CardPosition.RB), _other = Card(CardPosition.RB),
        _catcher = Card(CardPosition.WR), _lent = Card(CardPosition.WR, CardRarity.FreeAgent);

    /// <summary>
    /// Two common cards at 100 leave 80 of the cap of 280, which is too little for a third. The
    /// demand for a QB reserves the first slot. The rule for K has a Min of 1 too, but reserves
    /// none: it acts as a limit, and a team without a K can be saved.
    /// </summary>
    private readonly ZarnEvent _event = new()
    {
        // The cap fits two athletes and a free agent.
        Constraint = new Constraint { ActiveSlots = 3, BenchedSlots = 2, SalaryCap = 280 },
        Rules = new EventRules
        {
            Positions = [new CardTypeRule { Position = CardPosition.QB, Min = 1 }, new CardTypeRule { Position = CardPosition.K, Max = 1, Min = 1 }],
            Rarities = [new CardRarityRule { Rarity = CardRarity.FreeAgent, Max = 1 }],
            AllowBenchingFreeAgent = false,
        },
        Players = [.. new[] { _passer, _runner, _other, _catcher, _lent }.Select(card => new Player(card.ZarnId, 100))],
    };

    [Fact]
    public void Cards_go_where_they_fit_until_the_line_up_can_be_saved()
    {
        LineupSelector selector = new(_event, registered: null);
        Assert.Equal([CardPosition.QB, CardPosition.None, CardPosition.None], selector.ActiveSlots.Select(slot => slot.RequiredPosition));
        Assert.Equal(CardObstacle.WrongPosition, selector.GetObstacle(_runner));
        // The position would fit the selected slot, but this new athlete isn't among the event's
        // players. That obstacle is reported although the position is right.
        Assert.Equal(CardObstacle.NotInEvent, selector.GetObstacle(Card(CardPosition.QB)));
        Assert.Equal(Texts.Registration_Pick_QB, selector.GetSaveProblem());
        Assert.False(selector.TakesAnyPosition);

        // A runner must not land in the slot that is reserved for the QB, even though it is the
        // selected one.
        selector.Place(_runner);
        Assert.True(selector.ActiveSlots[0].IsEmpty);
        selector.Place(_passer);
        selector.Place(_runner);
        // The rules are shown before the player breaks them.
        Assert.Equal(Texts.Registration_AnyPositionWithin(Texts.Registration_OnlyOne(Texts.Position_Short_K)), selector.GetSaveProblem());
        Assert.True(selector.TakesAnyPosition);
        // The free place takes any position, but still only athletes who belong to the event.
        Assert.False(selector.HasPlaceFor(Card(CardPosition.WR)));
        // Only the free agent can still be paid.
        Assert.Equal((false, true), (selector.HasPlaceFor(_catcher), selector.HasPlaceFor(_lent)));
        selector.Place(_lent);
        Assert.True(selector.CanSaveLineup && selector.HasLineupChanged);
        // The field is full, so the next place is on the bench. There the catcher fits although
        // the rest of the cap wouldn't pay for him: reserves don't count towards the salary. The
        // free agent is kept off the bench by AllowBenchingFreeAgent.
        Assert.True(selector.HasPlaceFor(_catcher));
        Assert.False(selector.HasPlaceFor(_lent));
        Assert.Equal(CardObstacle.FreeAgentOnBench, selector.GetObstacle(_lent));

        // The same athlete on a dearer card. Place lets it in although the salary becomes 300
        // against a cap of 280; the cap then stops the saving, not the placing.
        CardValue better = _runner with { Id = Guid.NewGuid(), CardType = CardRarity.Premium };
        selector.RemovePlayer(_runner);
        selector.Place(better);
        Assert.Equal((300, 1), (selector.Salary, selector.TimesSalaryCapExceeded));
        Assert.Equal(Texts.Registration_OverSalaryCap, selector.GetSaveProblem());
        selector.Press(selector.ActiveSlots[1]);
        // Over the cap, an athlete may still give way to one who costs no more.
        Assert.True(selector.HasPlaceFor(_other) && selector.HasPlaceFor(better));
        selector.RemovePlayer(better);
        // The emptied slot stays selected, so the next card would go there.
        Assert.Equal((selector.ActiveSlots[1], 0), (selector.SelectedSlot, selector.GetCopiesInUse(better.Id)));
    }

    [Fact]
    public void A_card_goes_into_the_place_that_demands_its_position_wherever_the_player_was()
    {
        // Two demands reserve the first two slots, for WR and TE in this order. The TE slot is
        // pressed, yet the WR goes into slot 0, and the selection stays where the player left it.
        CardTypeRule[] rules = [.. new[] { CardPosition.WR, CardPosition.TE }.Select(static position => new CardTypeRule { Position = position, Min = 1 })];
        LineupSelector selector = new(_event with { Rules = new EventRules { Positions = [.. rules] } }, registered: null);
        selector.Press(selector.ActiveSlots[1]);
        Assert.True(selector.Pick(new CardDetails(_catcher, Copy: 0, Salary: 100)).IsNullOrEmpty);
        Assert.Equal([_catcher], selector.GetActiveLineupCards());
        Assert.Equal((false, selector.ActiveSlots[1]), (selector.ActiveSlots[0].IsEmpty, selector.SelectedSlot));
    }

    [Fact]
    public void A_levelled_up_card_replaces_its_predecessor_and_a_missing_card_leaves_an_empty_slot()
    {
        LineupSelector selector = new(_event, Lineup([_passer, _runner, _lent], [_other]));
        // A new id with the same athlete and the same rarity counts as the successor. With another
        // rarity it is a different card, so premium doesn't stand in for _other.
        CardValue risen = _runner with { Id = Guid.NewGuid() }, premium = _other with { Id = Guid.NewGuid(), CardType = CardRarity.Premium };
        // KeepTo gets the cards that are there now and returns those it had to take out. The
        // runner is exchanged silently, while _other is lost and leaves its bench slot empty and
        // selected.
        Assert.Equal([_other], selector.KeepTo([_passer, risen, _lent, premium]));
        Assert.Equal([_passer, risen, _lent], selector.GetActiveLineupCards());
        Assert.Equal((selector.BenchSlots[0], true), (selector.SelectedSlot, selector.BenchSlots[0].IsEmpty));
        Assert.True(selector.CanSaveLineup);
        // The second call has nothing left to take out.
        Assert.Empty(selector.KeepTo([_passer, risen, _lent, premium]));
    }

    [Fact]
    public void A_broken_rule_names_its_demand_and_the_surplus_cards_are_marked()
    {
        // Two rules are broken at once: there is no Premium card, and there is an RB where none is
        // allowed. The text names the missing rarity, while the marks show the surplus runner.
        LineupSelector selector = new(_event with
        {
            Rules = new EventRules { Positions = [new CardTypeRule { Position = CardPosition.RB, Max = 0 }], Rarities = [new CardRarityRule { Rarity = CardRarity.Premium, Min = 1 }] },
        }, Lineup([_passer, _runner, _lent], []));
        Assert.Equal(Texts.Registration_AtLeastRarity(1, Texts.Rarity_Premium), selector.GetSaveProblem());
        Assert.Equal([false, true, false], selector.ActiveSlots.Select(selector.IsTooMany));

        // A Max of 0 for the rarity of the passer forbids it altogether and has a text of its own.
        EventRules strict = new() { Rarities = [new CardRarityRule { Rarity = _passer.CardType, Max = 0 }] };
        Assert.Equal(Texts.Collection_Rarity_NoCard_Title, new LineupSelector(_event with { Rules = strict }, Lineup([_passer, _runner, _lent], [])).GetSaveProblem());
    }

    [Fact]
    public void A_card_that_one_rule_demands_is_allowed_while_another_rule_is_still_broken()
    {
        // The high cap keeps the salary out of the decision. Neither rule is met, and one slot
        // can't satisfy both, so a card is let in if it meets at least one of them. A Common card
        // meets neither.
        LineupSelector selector = new(_event with
        {
            Constraint = _event.Constraint with { SalaryCap = 1000 },
            Rules = new EventRules { Rarities = [new CardRarityRule { Rarity = CardRarity.Premium, Min = 1 }, new CardRarityRule { Rarity = CardRarity.Legendary, Min = 1 }] },
        }, Lineup([_passer, _runner, _lent], []));
        selector.Press(selector.ActiveSlots[1]);
        Assert.Equal([false, true, true], new[] { CardRarity.Common, CardRarity.Premium, CardRarity.Legendary }.Select(rarity => selector.HasPlaceFor(_other with { CardType = rarity })));
    }

    /// <summary>
    /// Three Common cards are on the field and a Legendary one is on the bench. It can never come
    /// in if its rarity has a Max of 0, or if all three Common cards are demanded, since a change
    /// would leave two. With a Max of 1, or a Min of 2, it can.
    /// </summary>
    [Theory]
    [InlineData(CardRarity.Legendary, 0u, 0u, true)]
    [InlineData(CardRarity.Legendary, 0u, 1u, false)]
    [InlineData(CardRarity.Common, 3u, null, true)]
    [InlineData(CardRarity.Common, 2u, null, false)]
    public void A_reserve_whose_rarity_can_never_come_in_is_noticed_but_can_be_saved(CardRarity rarity, uint least, uint? most, bool isNoticed)
    {
        EventRules rules = new() { Rarities = [new CardRarityRule { Rarity = CardRarity.Premium, Max = 2 }, new CardRarityRule { Rarity = rarity, Min = least, Max = most }] };
        LineupSelector selector = new(
            _event with { Constraint = _event.Constraint with { SalaryCap = 300 }, Rules = rules }, Lineup([_passer, _runner, _other], [_catcher with { CardType = CardRarity.Legendary }]));
        Assert.Equal((isNoticed, true), (selector.IsBenchOfOtherRarity, selector.CanSaveLineup));
    }

    [Fact]
    public void An_athlete_on_the_field_can_change_places_with_one_on_the_bench()
    {
        LineupSelector selector = new(_event, Lineup([_passer, _runner, _lent], [_other]));
        Assert.False(selector.HasLineupChanged);
        (LineupSlot runner, LineupSlot lent, LineupSlot bench) = (selector.ActiveSlots[1], selector.ActiveSlots[2], selector.BenchSlots[0]);

        // The reserve is an RB and can't take the place of the QB, so pressing him only selects
        // him.
        selector.Press(selector.ActiveSlots[0]);
        Assert.Equal(SlotPress.Selected, selector.Press(bench));
        selector.Press(lent);
        Assert.Equal(SlotPress.FreeAgentCantSit, selector.Press(bench));
        selector.Press(runner);
        // Pressing the selected slot again asks about removal and keeps it selected, which is why
        // the next press on the bench can ask about a swap.
        Assert.Equal(SlotPress.AskToRemove, selector.Press(runner));
        Assert.Equal(SlotPress.AskToSwap, selector.Press(bench));
        selector.SwapSlots();

        // The hash travels with the card: the runner had 2 and the reserve 4. Only because of that
        // does the second swap restore a line-up that counts as unchanged.
        Assert.Equal((_other, 4, _runner, 2), (runner.Card, runner.CardHash, bench.Card, bench.CardHash));
        Assert.True(selector.HasLineupChanged);
        selector.SwapSlots();
        Assert.False(selector.HasLineupChanged);
    }

    /// <summary>
    /// New ids on each call, so a card made inside a test is unknown to _event.
    /// </summary>
    private static CardValue Card(CardPosition position, CardRarity rarity = CardRarity.Common) =>
        new() { Id = Guid.NewGuid(), ZarnId = Guid.NewGuid(), Position = position, CardType = rarity };

    private static EventLineup Lineup(CardValue[] active, CardValue[] bench)
    {
        // The hashes run on from the field to the bench, while the ids, taken from the index,
        // start at 0 in both. For three cards and one reserve the hashes are 1, 2, 3 and 4.
        int hash = 1;
        return new EventLineup { ActiveSlots = [.. active.Select(Slot)], BenchedSlots = [.. bench.Select(Slot)] };

        LineupPlayer Slot(CardValue card, int place) => new() { Id = place, CardId = card.Id, CardValue = card, HashCode = hash++ };
    }
}
