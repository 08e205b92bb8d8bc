/*
 * Checks how LimitedRosterManager turns the number of cards and slots into a status and a lock on
 * events. Hold feeds both numbers through the Purse, Register on the Contests stands for a
 * registration, and the manager answers through Status, Roster, LockEvents and OnSlotsUpdated. It
 * listens only between Init and Shutdown.
 */
using Zarn.Engine.Devices;
using Zarn.Events;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.Events;

public sealed class LimitedRosterTests : IDisposable
{
    private readonly ClientStage _client = new();
    private readonly Purse _store = new();
    private readonly Contests _events = new();
    private readonly LimitedRosterManager _roster = new();

    /// <summary>
    /// The status goes by the free slots, with 100 in all: below 0 is Overflow, 0 is FullRoster, 1
    /// to 5 is CloseToFull, 6 to 90 is PlanAhead, and from 91 on it is Void. Only Overflow locks
    /// the events.
    /// </summary>
    [Theory]
    [InlineData(101, RosterStatus.Overflow)]
    [InlineData(100, RosterStatus.FullRoster)]
    [InlineData(99, RosterStatus.CloseToFull)]
    [InlineData(95, RosterStatus.CloseToFull)]
    [InlineData(94, RosterStatus.PlanAhead)]
    [InlineData(10, RosterStatus.PlanAhead)]
    [InlineData(9, RosterStatus.Void)]
    public void The_roster_status_follows_from_the_free_slots(int cards, RosterStatus expected)
    {
        Hold(cards, slots: 100);
        _roster.Init(_store, _events);
        Assert.Equal(expected, _roster.Status.Value);
        Assert.Equal(cards > 100, _roster.LockEvents);
    }

    [Fact]
    public void Slots_that_are_read_for_the_first_time_do_not_count_as_bought()
    {
        _roster.Init(_store, _events);
        _roster.OnSlotsUpdated += static (_, _) => Assert.Fail("Nobody has bought any.");
        Hold(20, slots: 100);
        Assert.Equal((20, 100), _roster.Roster.Value);
    }

    [Fact]
    public void Advice_is_given_once_and_bought_slots_open_registration_again()
    {
        Hold(20, slots: 100);
        _roster.Init(_store, _events);
        // The inventory is often read again before anybody has seen the advice.
        Hold(20, slots: 100);
        Assert.Equal(RosterStatus.PlanAhead, _roster.Status.Value);
        _events.Register();
        Assert.Equal(RosterStatus.Void, _roster.Status.Value);
        LiteLocalStorageManager.Clear();
        // Counted once, although the inventory was read twice.
        Assert.Equal(1, Preferences.GetInt("BannerPlanAheadShown"));

        List<string> told = [];
        _roster.Status.Changed += () => told.Add($"locked {_roster.LockEvents}");
        _roster.OnSlotsUpdated += (before, now) => told.Add($"{before} to {now}");
        // 110 cards in 100 slots lock the events. With 120 slots the purchase is told first, and
        // only then the unlocking.
        Hold(110, slots: 100);
        _store.Give(new PlayerCurrencies { CollectionCardSlotQuantity = 120 });
        Assert.Equal(["locked True", "100 to 120", "locked False"], told);

        // The league may lift the limit while somebody has too many.
        Hold(130, slots: 120);
        // Shutdown lifts the lock that 130 cards in 120 slots had set. What follows it must not be
        // heard any more.
        _roster.Shutdown();
        Hold(200, slots: 100);
        _events.Register();
        Assert.Equal(["locked True", "locked False"], told[3..]);
        Assert.Equal((0, 0), _roster.Roster.Value);
    }

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// Replaces both totals and adds nothing to them. The slots go first, so that new cards aren't
    /// measured against the old limit.
    /// </summary>
    private void Hold(int cards, int slots)
    {
        _store.Give(new PlayerCurrencies { CollectionCardSlotQuantity = slots });
        _store.Give(new CardValue { Quantity = cards });
    }
}
