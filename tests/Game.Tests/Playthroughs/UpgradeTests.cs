/*
 * Brings back a returning player and registers a line-up through the event manager with one
 * athlete whom the store's current free agents no longer include. That athlete is then taken out
 * of a LineupSelector, picked again from the card pool and saved. The store, the selector and the
 * saved result must agree on the same card, which the event still prices.
 */
using Zarn.Accounts.Login;
using Zarn.App;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.EventScreens.Registration;
using Zarn.Online;
using Zarn.Store.Cards;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A player of an earlier version, on the day after the rules have changed.</summary>
public sealed class UpgradeTests
{
    [Fact]
    public void An_event_announced_before_an_upgrade_still_lends_the_athletes_that_it_promised()
    {
        using Playthrough play = Playthrough.Upgrade();
        play.Press("Accept necessary only");
        play.Press("I already have an account");
        FillIn(play, "Veteran", "a long afternoon");
        play.Reaches<MainMenu>();
        play.Sees("Sunday Late Slate");

        ZarnEvent announced = Events.AvailableEvents.Value.First(static one => one is { Type: ZarnEventType.Exhibition, EventStatus: EventStatus.Upcoming, Lineup: null });
        CardManager cards = Playthrough.Universe.Store.Cards;
        // The wider list minus the current free agents leaves the cards that have dropped out, and
        // a salary from this event shows that it still offers the card. If nothing had dropped
        // out, First would throw and the test would stop here.
        CardValue promised = cards.GetFreeAgents(isEverybody: true).Except(cards.FreeAgentCards.Values).First(card => announced.GetSalaryForPlayer(card) is not null);
        // Sorting by salary comes before DistinctBy, which keeps the first card of each position,
        // so the cheapest remains. Leaving out the promised card's position gives the line-up no
        // two cards of one position.
        CardValue[] others = [.. cards.FreeAgentCards.Values.Where(card => announced.GetSalaryForPlayer(card) is not null && card.Position != promised.Position)
            .OrderBy(card => announced.GetSalaryForPlayer(card)).DistinctBy(static card => card.Position).Take(4)];
        Assert.True(play.Wait(Events.RegisterLineup(announced, [.. others.Select(static card => card.Id), promised.Id], [])).IsSuccess);

        // The athlete can be removed and put back.
        GameplayUniverse player = Playthrough.Universe;
        EventScreenServices services = EventScreenServices.Of(player.Basics, player.Sports, player.Store, player.Events, new EventSignposts());
        LineupSelector lineup = new(announced, announced.Lineup);
        lineup.RemovePlayer(promised);
        Assert.False(lineup.CanSaveLineup);
        // Single also checks the pool: the promised card must be in it exactly once, so both a
        // missing and a doubled copy fail.
        lineup.Pick(CardPool.Gather(announced, services.Store, services.FreeAgents(announced)).Single(copy => copy.Card == promised));
        OnlineAsyncResult<EventLineup> saved = play.Wait(lineup.Save(Events));
        Assert.True(saved.IsSuccess, $"{saved.Error}");
        Assert.Contains(saved.Result.ActiveSlots, slot => slot.CardValue == promised);
    }

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    private static void FillIn(Playthrough play, params string[] texts)
    {
        // Texts go to the fields in the order in which they are found. Zip ends with the shorter
        // side, so surplus fields stay untouched.
        foreach ((TextField field, string text) in play.Reaches<SignInPopup>().FindAll<TextField>().Zip(texts))
        {
            field.Focus();
            play.Stage.Input.TextTyped(text);
            play.Step();
        }
        play.Press(Key.Enter);
    }
}
