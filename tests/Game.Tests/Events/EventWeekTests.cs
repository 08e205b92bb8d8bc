using Zarn.Events;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.Events;

/// <summary>The events of a week, wherever the league has them.</summary>
public class EventWeekTests
{
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void Events_are_found_wherever_the_switches_say_that_they_are(bool areFiles, bool areGrouped)
    {
        using OnlinePlay play = new();
        play.Switches["EventsCDNV2"] = areFiles;
        play.Switches["EventWeekGrouped"] = areGrouped;
        play.ComeIn();
        IReadOnlyList<ZarnEvent> events = play.Online.Get<IEventManager>().AvailableEvents.Value;

        ZarnEvent next = Team.NextEvent(play);
        Assert.Equal(4, events.Count(one => one.GroupId == next.GroupId));
        Assert.Equal(events.Count, events.Select(one => one.Id).Distinct().Count());
        Assert.All(events, one => Assert.True(one is { Players.Count: > 0, TargetThresholds.Count: 3, Dates.Availability: not null, Constraint.ActiveSlots: 5 }));
    }

    [Fact]
    public void A_week_without_events_is_empty_and_one_that_is_not_to_be_had_is_a_failure()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        WeekInfos later = play.Online.Get<ISportManager>().GetWeekInfosByWeek(14, Season.REG)!;
        int known = events.AvailableEvents.Value.Count;

        Assert.Empty(play.Wait(events.Fetch([later], CancellationToken.None)).Result!);
        play.League.Disturbances.Refuse("/EventV2/", status: 400);
        play.League.Disturbances.Refuse("/entities", status: 400);
        Assert.True(play.Wait(events.Fetch([later], CancellationToken.None)).Failed);
        Assert.Equal(known, events.AvailableEvents.Value.Count);

        // Nobody must take the player for one without line-ups.
        play.League.Disturbances.Calm();
        play.League.Disturbances.Refuse("/lineups/weekly", status: 400);
        Assert.True(play.Wait(events.FetchCurrentWeeks(CancellationToken.None)).Failed);
    }
}
