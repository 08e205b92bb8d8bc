/*
 * Checks the whole life of a player's line-up against the league inside an OnlinePlay:
 * registering, withdrawing, playing and getting the cards back. The tests come in, choose an event
 * and a team through Team, act through IEventManager, and then compare the managers' values with
 * the league's answers. Some act past the managers, by a direct request or a disturbance, so that
 * game and league disagree until the next fetch. Restart replaces the managers, so they have to be
 * looked up again after it. PassUntil moves time on for the tests that follow games, and
 * HelpAthletes adds the changes that are possible while an event is live.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.Game.Tests.Online;
using Zarn.League;
using Zarn.League.Testing;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;

namespace Zarn.Game.Tests.Events;

/// <summary>The player's line-ups, in the real league.</summary>
public sealed class LineupTests
{
    [Fact]
    public void However_fast_a_player_presses_the_league_ends_with_what_the_screen_shows()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play);
        // Another choice gives a second team, so that the final line-up shows which press has won.
        List<Guid> first = Team.OfFreeAgents(play, zarnEvent), second = Team.OfFreeAgents(play, zarnEvent, choice: 1);

        // All are started without waiting for one another, so the requests overlap with each other
        // and with a fetch. The last press has to win: the second team on the field, and the first
        // card of the first team on the bench.
        Task[] presses =
        [
            events.RegisterLineup(zarnEvent, first, []),
            events.RegisterLineup(zarnEvent, second, []),
            events.UnregisterLineup(zarnEvent),
            events.RegisterLineup(zarnEvent, first, second[..1]),
            events.FetchCurrentWeeks(CancellationToken.None),
            events.RegisterLineup(zarnEvent, second, first[..1]),
        ];
        play.Wait(Task.WhenAll(presses));

        Assert.Equal([.. second, first[0]], events.GetEventFromId(zarnEvent.Id)!.Lineup!.GetAllCardsFromLineup());
        // Up to here the game might only show its own opinion. After a fetch the same line-up has
        // to come from the league.
        play.Wait(events.FetchCurrentWeeks(CancellationToken.None));
        Assert.Equal([.. second, first[0]], events.GetEventFromId(zarnEvent.Id)!.Lineup!.GetAllCardsFromLineup());
        Assert.All(events.GetEventFromId(zarnEvent.Id)!.Lineup!.Slots, slot => Assert.NotNull(slot.CardValue));
        // The random id belongs to nobody with a line-up, so exactly one comes back, the player's
        // own.
        EventLineup seen = Assert.Single(play.Wait(events.GetOtherPlayersLineupForEvent(zarnEvent.Id, [play.Online.ProfileId, Guid.NewGuid()], CancellationToken.None)).Result!.PlayerLineups);
        Assert.Equal((first[0], play.Online.ProfileId), (seen.BenchedSlots[0].CardValue!.Id, seen.ProfileId));
    }

    /// <summary>The player registers a line-up while an answer from before that is still on its way.</summary>
    [Fact]
    public void Line_ups_that_were_read_before_a_change_do_not_undo_it()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play);
        using ManualResetEventSlim isRead = new(), isChanged = new();
        // Holds back one answer that was made before the registration. The wait ends after 30
        // seconds at the latest, so a failing test doesn't hang here for ever.
        play.League.Disturbances.Rewrite("lineups/weekly", answer =>
        {
            isRead.Set();
            isChanged.Wait(TimeSpan.FromSeconds(30));
            return answer;
        }, times: 1);

        Task reading = events.FetchCurrentWeeks(CancellationToken.None);
        // Without this wait the registration could come first, and the held answer would already
        // contain it.
        play.Until(() => isRead.IsSet);
        Assert.True(play.Wait(events.RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [])).IsSuccess);
        // Only now does the old answer, which knows of no line-up, reach the game. It must not
        // remove the one registered in the meantime.
        isChanged.Set();
        play.Wait(reading);
        Assert.NotNull(events.GetEventFromId(zarnEvent.Id)!.Lineup);
    }

    [Fact]
    public void A_refused_withdrawal_changes_nothing_and_one_from_elsewhere_is_noticed()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ISecondaryStoreManager store = play.Online.Get<ISecondaryStoreManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play, ZarnEventType.Rookie);
        Guid owned = play.Online.Get<CardManager>().GetCardIdsByZarnId(zarnEvent.Players[0].ZarnId)[0];
        // The player must own the card for the league to accept it on the bench, and only an owned
        // card shows whether locking and returning work.
        play.Wait(play.League.Give(play.Online.ProfileId, [owned]));
        Assert.True(play.Wait(events.RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [owned])).IsSuccess);

        // One refusal only, so the withdrawal at the end of the test gets through.
        play.League.Disturbances.Refuse("lineups/register", times: 1, status: 409);
        Assert.True(play.Wait(events.UnregisterLineup(zarnEvent)).Failed);
        // Gives a late reaction to the refusal the chance to do harm before the line-up and the
        // locked card are checked.
        play.Step(50);
        Assert.NotNull(events.GetEventFromId(zarnEvent.Id)!.Lineup);
        Assert.Equal(owned, Assert.Single(store.LockedCards.Value[zarnEvent.Id]).Id);

        // The player empties the line-up on another device.
        ZarnHttpRequest elsewhere = ZarnHttpRequest.Post(
            $"{play.Online.Urls.Service(1, "events")}/events/{zarnEvent.Id}/lineups/register", """{"activeSlots":[],"benchedSlots":[]}""");
        // Sent past IEventManager, so the game learns of the empty line-up only from the fetch
        // that follows.
        Assert.True(play.Wait(play.Online.RegisterCustomAsyncRequest(elsewhere)).IsSuccess);
        Assert.True(play.Wait(events.FetchCurrentWeeks(CancellationToken.None)).IsSuccess);
        Assert.Null(events.GetEventFromId(zarnEvent.Id)!.Lineup);
        Assert.Empty(store.LockedCards.Value);
        // The lock is gone at once, but the card may take a while to appear in the inventory
        // again.
        play.Until(() => store.CardsInInventory.Value.ContainsKey(owned));
        // It is gone, as is wished here too.
        Assert.True(play.Wait(events.UnregisterLineup(zarnEvent)).IsSuccess);
    }

    /// <summary>The card was recycled on another device. After the refusal the player chooses among the remaining ones.</summary>
    [Fact]
    public void A_card_that_is_gone_is_named_as_the_reason_and_goes_from_the_collection()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        ISecondaryStoreManager store = play.Online.Get<ISecondaryStoreManager>();
        // The offer for the card is looked up below, which works only once the delayed offers are
        // there.
        play.Until(() => store.DelayedOffersReady);
        ZarnEvent zarnEvent = Team.NextEvent(play, ZarnEventType.Rookie);
        Guid owned = play.Online.Get<CardManager>().GetCardIdsByZarnId(zarnEvent.Players[0].ZarnId)[0];
        play.Wait(play.League.Give(play.Online.ProfileId, [owned]));
        // The card was given by the league directly; without this request the inventory wouldn't
        // contain it yet.
        play.Wait(store.RequestInventoryAsync());
        StoreOffer dust = store.Offers.Value[store.CardsInInventory.Value[owned].DustId];
        // Recycles the card by the bare service call. The store isn't told, so the game goes on
        // believing that the card is there, and the registration below is refused by the league.
        Assert.True(play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PlayerInventory.ApplyOffer(dust.Id, dust.Revision))).IsSuccess);

        Code refusal = play.Wait(play.Online.Get<IEventManager>().RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [owned])).Error!;
        Assert.Equal(Texts.Register_Popup_Failed_CardGone, LineupRefusals.GetSaveFailure(refusal));
        // The refusal also makes the game drop the card, without a request for the inventory from
        // here.
        play.Until(() => !store.CardsInInventory.Value.ContainsKey(owned));
    }

    [Fact]
    public void An_event_of_several_games_follows_their_status_and_its_line_up_can_be_changed_while_they_run()
    {
        using OnlinePlay play = new();
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play, which: one => one.IsMultiGameEvent());
        List<Guid> team = Team.OfFreeAgents(play, zarnEvent);
        // The reserve must be able to replace somebody later: neither QB nor K, not yet in the
        // team, and cheap enough. The pattern also turns down an athlete without a salary.
        CardValue reserve = play.Online.Get<CardManager>().FreeAgentCards.Values
            .First(card => card.Position is not (CardPosition.QB or CardPosition.K) && !team.Contains(card.Id) && zarnEvent.GetSalaryForPlayer(card) is < 3000);
        Assert.True(play.Wait(events.RegisterLineup(zarnEvent, team, [reserve.Id])).IsSuccess);
        List<EventStatus> statuses = [];
        events.AvailableEvents.Changed += WriteDown;

        PassUntil(play, () => statuses.Contains(EventStatus.Live));
        play.Pass(TimeSpan.FromSeconds(10));
        HelpAthletes(play, events.GetEventFromId(zarnEvent.Id)!);

        // The restart in the middle of the games shows that a running event is recognised again
        // from the league's data alone.
        play.Restart();
        play.ComeIn(device);
        events = play.Online.Get<IEventManager>();
        // Waits before listening again, so that a status seen during loading isn't written down as
        // a step backwards.
        play.Until(() => events.GetEventFromId(zarnEvent.Id)!.EventStatus == EventStatus.Live);
        // The new manager needs its own subscription. WriteDown reads the variable events, which
        // by now holds that manager.
        events.AvailableEvents.Changed += WriteDown;
        PassUntil(play, () => events.GetEventFromId(zarnEvent.Id) is { EventStatus: EventStatus.Past, Lineup.Redeemed: true });

        // Each status is reached once and in this order, even across the restart.
        Assert.Equal([EventStatus.Upcoming, EventStatus.Live, EventStatus.Past], statuses);
        Assert.All(events.GetEventFromId(zarnEvent.Id)!.ScheduleList, game => Assert.Equal(ScheduleStatus.Ended, game.Status));

        void WriteDown()
        {
            EventStatus now = events.GetEventFromId(zarnEvent.Id)!.EventStatus;
            // Changed also comes for other reasons, so a status is noted only if it differs from
            // the last one. For an empty list Invalid stands in, and the first status gets noted.
            if (statuses.LastOrDefault(EventStatus.Invalid) != now)
                statuses.Add(now);
        }
    }

    [Fact]
    public void An_event_runs_until_the_last_of_its_games_is_over()
    {
        using OnlinePlay play = new();
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        ZarnEvent zarnEvent = Team.NextEvent(play, which: static one => one.Games.Count >= 3);
        Assert.True(play.Wait(Events().RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [])).IsSuccess);
        // The scripts are fetched before the kick-off, so that the test itself decides when each
        // game ends.
        GameScript[] games = [.. zarnEvent.Games.Select(game => play.Wait(play.League.Script($"{game.Id}")))];
        Assert.Equal(EventPanelLocation.MyEventsRegistered, Place());

        play.Wait(play.League.Jump(zarnEvent.GetNextGameSchedule()!.GameTimeUTC));
        PassUntil(play, () => Place() == EventPanelLocation.MyEventsLive);
        foreach (GameScript game in games)
        {
            // Checked before each game is ended: with three games, the event must still be live
            // and unredeemed after the first and after the second.
            Assert.Equal((EventPanelLocation.MyEventsLive, false), (Place(), Events().GetEventFromId(zarnEvent.Id)!.Lineup!.Redeemed));
            play.Wait(game.Tell(game.Book.End()));
            // The next round may begin only when the schedule knows that this game is over.
            // Otherwise its check would pass without having tested anything.
            PassUntil(play, () => play.Universe.Sports.Season.Games.GetGameplayScheduleForGameId(new GameId(game.Book.Game.GameKey))!.Status == ScheduleStatus.Ended);
            if (game != games[0])
                continue;
            // Once only, after the first game: the new start finds one game ended and the others
            // still open, and has to conclude from them that the event is live.
            play.Restart();
            play.ComeIn(device);
            play.Until(() => Place() == EventPanelLocation.MyEventsLive);
        }
        PassUntil(play, () => Place() == EventPanelLocation.Past && Events().GetEventFromId(zarnEvent.Id)!.Lineup!.Redeemed);

        // Looked up on each call, because the restart in the loop replaces the manager.
        IEventManager Events() => play.Online.Get<IEventManager>();

        // The first location that contains the event. The cast to a nullable type makes
        // FirstOrDefault return null if there is none; without it the result would be the enum's
        // zero value, which could pass for a real place.
        EventPanelLocation? Place() => Enum.GetValues<EventPanelLocation>().Cast<EventPanelLocation?>()
            .FirstOrDefault(place => Events().AvailableEvents.Value.At(place!.Value).Contains(zarnEvent));
    }

    /// <summary>The league has returned the cards, and doesn't tell it again. For hours nothing else makes the game look for them.</summary>
    [Fact]
    public void Cards_come_back_from_an_event_even_when_the_answer_about_them_gets_lost()
    {
        using OnlinePlay play = new(pace: Pace.Real);
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ISecondaryStoreManager store = play.Online.Get<ISecondaryStoreManager>();
        // With a single game, its end is also the end of the event.
        ZarnEvent zarnEvent = Team.NextEvent(play, ZarnEventType.Rookie, static one => one.Games.Count == 1);
        Guid owned = play.Online.Get<CardManager>().GetCardIdsByZarnId(zarnEvent.Players[0].ZarnId)[0];
        play.Wait(play.League.Give(play.Online.ProfileId, [owned]));
        Assert.True(play.Wait(events.RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [owned])).IsSuccess);
        GameScript game = play.Wait(play.League.Script($"{zarnEvent.Games[0].Id}"));
        play.Wait(play.League.Jump(zarnEvent.GetNextGameSchedule()!.GameTimeUTC));

        // The answers fail until all other requests after the end of the game are done.
        play.League.Disturbances.Refuse("lineups/redeem");
        play.Wait(game.Tell(game.Book.End()));
        // The condition is never met, so this simply lets five minutes pass while the redeeming is
        // refused.
        PassUntil(play, static () => false, atMost: TimeSpan.FromMinutes(5));
        Assert.Equal(owned, Assert.Single(store.LockedCards.Value[zarnEvent.Id]).Id);
        play.League.Disturbances.Calm();
        // The answers succeed again, but name no events and no cards. The game has to find out
        // from elsewhere that the card is back.
        play.League.Disturbances.Rewrite("lineups/redeem", static _ => """{"EventIds":[],"RedeemedCards":{}}""");

        PassUntil(play, () => store.LockedCards.Value.Count == 0 && store.CardsInInventory.Value.ContainsKey(owned), atMost: TimeSpan.FromHours(2));
        // PassUntil also returns when its time is up, without failing, so the outcome has to be
        // checked here.
        Assert.Equal((true, true), (store.CardsInInventory.Value.ContainsKey(owned), events.GetEventFromId(zarnEvent.Id)!.Lineup!.Redeemed));
    }

    /// <summary>Lets time pass until a condition is met, or for at most this long.</summary>
    private static void PassUntil(OnlinePlay play, Func<bool> holds, TimeSpan? atMost = null)
    {
        // Measured on the game's clock, Time.Real, which play.Pass moves on, not on the clock of
        // the machine.
        TimeSpan end = Time.Real + (atMost ?? TimeSpan.FromDays(1));
        play.Until(() =>
        {
            // Half a second passes before the condition is looked at, so at least one step is made
            // even if it already holds. Small steps keep a short-lived state from being skipped.
            play.Pass(TimeSpan.FromSeconds(0.5));
            play.Online.FixedUpdate();
            return holds() || Time.Real > end;
        });
    }

    /// <summary>
    /// Exchanges an athlete, buys a modifier and uses a coach booster. It needs a live event with a
    /// line-up that has exactly one reserve who can still come in.
    /// </summary>
    private static void HelpAthletes(OnlinePlay play, ZarnEvent zarnEvent)
    {
        IEventManager events = play.Online.Get<IEventManager>();
        EventConfig config = play.Online.Get<EventConfigManager>().Config.Value;

        LineupSwapSelector swap = new(zarnEvent, zarnEvent.Lineup!);
        LineupSlot reserve = Assert.Single(swap.BenchSlots), leaves = swap.GetSwappableTargetsInLineup(reserve)[0];
        // Remembered before the presses, because a swap changes the card in the slot.
        Guid entering = reserve.Card!.Id;
        // The first two presses make a swap and the third takes it back. Afterwards the same swap
        // is made in the opposite order, which must work as well.
        swap.Press(leaves);
        swap.Press(reserve);
        swap.Press(reserve);
        Assert.False(swap.HasSwaps);
        swap.Press(reserve);
        swap.Press(leaves);
        Assert.True(swap.HasSwaps && swap.GetConfirmProblem() is null);
        EventLineup swapped = play.Wait(swap.Confirm(events)).Result!;
        // The reserve now stands in the slot of the one who left, and that one is locked on the
        // bench. A locked athlete can't return, so a new selector offers no bench slots.
        Assert.Equal((entering, true), (swapped.ActiveSlots[leaves.Id].CardId, swapped.BenchedSlots[0].Locked));
        Assert.Empty(new LineupSwapSelector(zarnEvent, swapped).BenchSlots);

        ModifierConfig modifier = config.FreeModifiers.Modifiers.MinBy(one => one.Cost)!;
        int adrenaline = play.Online.Get<ISecondaryStoreManager>().PlayerCurrencies.Value.AdrenalineQuantity;
        // Not waited for, so that the second press comes while the first purchase is still under
        // way.
        Task<OnlineAsyncResult<EventLineup>> bought = events.ApplyFreeModifier(zarnEvent, 0, modifier);
        // A second press doesn't buy a second modifier.
        Task<OnlineAsyncResult<EventLineup>> again = events.ApplyFreeModifier(zarnEvent, 0, modifier);
        // The dictionary is read again below until it is empty, so it has to be the manager's own
        // and not a snapshot.
        IReadOnlyDictionary<Guid, int> pending = ((EventManager)events).PendingModifierRequests;
        Assert.Equal(modifier.Id, Assert.Single(pending).Key);
        play.Wait(again);
        play.Until(() => pending.Count == 0);
        Assert.Equal(modifier.Id, Assert.Single(play.Wait(bought).Result!.Modifiers).ModifierId);
        // Paid for once: if both presses had bought, twice the cost would be missing.
        Assert.Equal(adrenaline - (int)modifier.Cost, play.Online.Get<ISecondaryStoreManager>().PlayerCurrencies.Value.AdrenalineQuantity);

        EventLineup boosted = play.Wait(events.ApplyCoachBooster(zarnEvent, zarnEvent.Games[0].Id)).Result!;
        // One activation has been used, and the line-up in the answer already counts it.
        Assert.Equal(config.CoachBooster.NumberOfActivation - 1, boosted.GetCoachBoostersLeft(config.CoachBooster));
    }
}
