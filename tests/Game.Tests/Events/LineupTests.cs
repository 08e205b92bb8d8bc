using Zarn.Events;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.Events;

/// <summary>The player's line-ups, in the real league.</summary>
public class LineupTests
{
    [Fact]
    public void However_fast_a_player_presses_the_league_ends_with_what_the_screen_shows()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play);
        List<Guid> first = Team.OfFreeAgents(play, zarnEvent), second = Team.OfFreeAgents(play, zarnEvent, choice: 1);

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
        play.Wait(events.FetchCurrentWeeks(CancellationToken.None));
        Assert.Equal([.. second, first[0]], events.GetEventFromId(zarnEvent.Id)!.Lineup!.GetAllCardsFromLineup());
        Assert.All(events.GetEventFromId(zarnEvent.Id)!.Lineup!.Slots, slot => Assert.NotNull(slot.CardValue));
    }

    [Fact]
    public void A_refused_withdrawal_changes_nothing_and_an_accepted_one_with_a_lost_answer_happens()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play);
        Assert.True(play.Wait(events.RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [])).IsSuccess);

        play.League.Disturbances.Refuse("lineups/register", times: 1, status: 409);
        Assert.True(play.Wait(events.UnregisterLineup(zarnEvent)).Failed);
        play.Step(50);
        Assert.NotNull(events.GetEventFromId(zarnEvent.Id)!.Lineup);

        play.League.Disturbances.CutOff("lineups/register", times: 1);
        Assert.True(play.Wait(events.UnregisterLineup(zarnEvent)).IsSuccess);
        Assert.Null(events.GetEventFromId(zarnEvent.Id)!.Lineup);
        Assert.Equal(LineupRefusal.NoLineup, (LineupRefusal)play.Wait(events.UnregisterLineup(zarnEvent)).Error!.PlatformSpecificCode);
    }

    [Fact]
    public void An_event_of_several_games_is_where_its_games_are_until_the_cards_come_back()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play, one => one.IsMultiGameEvent());
        Assert.True(play.Wait(events.RegisterLineup(zarnEvent, Team.OfFreeAgents(play, zarnEvent), [])).IsSuccess);
        List<EventStatus> statuses = [];
        events.AvailableEvents.Changed += () =>
        {
            EventStatus now = events.GetEventFromId(zarnEvent.Id)!.EventStatus;
            if (statuses.LastOrDefault(EventStatus.Invalid) != now) statuses.Add(now);
        };

        play.Until(() =>
        {
            play.Pass(TimeSpan.FromSeconds(0.5));
            return events.GetEventFromId(zarnEvent.Id)!.Lineup!.Redeemed;
        });
        Assert.Equal([EventStatus.Upcoming, EventStatus.Live, EventStatus.Past], statuses);
        Assert.All(events.GetEventFromId(zarnEvent.Id)!.ScheduleList, game => Assert.Equal(ScheduleStatus.Ended, game.Status));
    }
}
