/*
 * Checks how the events of a week are fetched, kept and refreshed through IEventManager, played
 * against the league inside an OnlinePlay. Whatever concerns the start, a switch or a disturbance,
 * is set before ComeIn, because coming in already loads the weeks. After that the tests call Fetch
 * or FetchCurrentWeeks, or let time pass, and compare AvailableEvents with what was known before.
 * A refusal given without a number of times stays in force until Calm lifts it.
 */
using Zarn.Events;
using Zarn.Game.Tests.Online;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.Events;

/// <summary>The events of a week, from all of the league's services.</summary>
public sealed class EventWeekTests
{
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(false, false, true)]
    public void Events_and_line_ups_are_found_wherever_the_switches_say_that_they_are(bool areFiles, bool areGrouped, bool areLineupsByWeek)
    {
        using OnlinePlay play = new();
        play.Switches["EventsCDNV2"] = areFiles;
        play.Switches["EventWeekGrouped"] = areGrouped;
        play.Switches["LineupsByWeek"] = areLineupsByWeek;
        // The same device comes in again after the restart. With a new one the player would be
        // another, and the line-up registered below could not be found.
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        IReadOnlyList<ZarnEvent> events = play.Online.Get<IEventManager>().AvailableEvents.Value;

        ZarnEvent next = Team.NextEvent(play);
        Assert.Equal(4, events.Count(one => one.GroupId == next.GroupId));
        // Equal counts mean that no event is listed twice, however its week was put together.
        Assert.Equal(events.Count, events.Select(one => one.Id).Distinct().Count());
        Assert.All(events, one => Assert.True(one is { Players.Count: > 0, TargetThresholds.Count: 3, Dates.Availability: not null, Constraint.ActiveSlots: 5 }));

        play.Wait(play.Online.Get<IEventManager>().RegisterLineup(next, Team.OfFreeAgents(play, next), []));
        play.Restart();
        play.ComeIn(device);
        Assert.NotNull(play.Online.Get<IEventManager>().GetEventFromId(next.Id)!.Lineup);
    }

    [Fact]
    public void The_league_may_let_other_weeks_be_kept_longer_than_the_current_one()
    {
        using OnlinePlay play = new();
        play.Switches["EventsCDNV2"] = false;
        // The index is the number of the week, so the first entry stays 0. The rewrite below
        // returns each page unchanged and only counts the weeks named in it; a page with both
        // weeks adds one to each.
        int[] answers = new int[3];
        play.League.Disturbances.Rewrite("/entities", page =>
        {
            for (int week = 1; week < answers.Length; week++)
                answers[week] += page.Contains($"\"Week{week}\"", StringComparison.Ordinal) ? 1 : 0;
            return page;
        });
        play.League.Disturbances.Rewrite("", static answer => answer.Replace("\"EventsFetch\":5", "\"EventsFetch\":0", StringComparison.Ordinal));
        play.ComeIn();
        Assert.True(play.Wait(play.Online.Get<IEventManager>().FetchCurrentWeeks(CancellationToken.None)).IsSuccess);
        // Week 1, the current one, is read again by the explicit fetch. Week 2 is still kept from
        // the start and has been answered exactly once.
        Assert.True(answers is [0, > 1, 1], string.Join(' ', answers));
    }

    [Fact]
    public void Events_that_failed_to_load_at_the_start_are_fetched_later()
    {
        using OnlinePlay play = new();
        // Refused only once: without the line-ups no events are shown, and the next attempt, due
        // within the minute that passes below, gets its answer.
        play.League.Disturbances.Refuse("/lineups/weekly", times: 1, status: 400);
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        Assert.Empty(events.AvailableEvents.Value);
        play.Pass(TimeSpan.FromMinutes(1));
        play.Until(() => events.AvailableEvents.Value.Count > 0);
    }

    [Fact]
    public void A_week_without_events_is_empty_and_one_that_cannot_be_fetched_is_a_failure()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        WeekInfos later = play.Online.Get<SportManager>().GetWeekInfosByWeek(14, Season.REG)!;
        int known = events.AvailableEvents.Value.Count;

        Assert.Empty(play.Wait(events.Fetch([later], CancellationToken.None)).Result!);
        // Both addresses are refused, so the fetch fails whichever of them the events come from.
        play.League.Disturbances.Refuse("/EventV2/", status: 400);
        play.League.Disturbances.Refuse("/entities", status: 400);
        Assert.True(play.Wait(events.Fetch([later], CancellationToken.None)).Failed);
        // A failed fetch leaves the events that were already known in place.
        Assert.Equal(known, events.AvailableEvents.Value.Count);

        // Without an answer it isn't known whether the player has line-ups, so the weeks must not count as read.
        play.League.Disturbances.Calm();
        play.League.Disturbances.Refuse("/lineups/weekly", status: 400);
        Assert.True(play.Wait(events.FetchCurrentWeeks(CancellationToken.None)).Failed);
        Assert.False(events.AreCurrentWeeksNew);
        play.League.Disturbances.Calm();
        Assert.True(play.Wait(events.FetchCurrentWeeks(CancellationToken.None)).IsSuccess);
        Assert.True(events.AreCurrentWeeksNew);
        // The weeks count as new for less than a minute after a successful fetch.
        play.Pass(TimeSpan.FromMinutes(1));
        Assert.False(events.AreCurrentWeeksNew);
    }
}
