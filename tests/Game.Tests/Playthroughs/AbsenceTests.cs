/*
 * Plays long absences against a running league: one player leaves the game open overnight, another
 * closes it for three weeks. Both cases act through a Playthrough and then compare the events or
 * the club with the time that has gone by for the league.
 */
using Zarn.Clans;
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.League;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A player leaves the game open, or closes it for weeks.</summary>
public sealed class AbsenceTests
{
    private static readonly TimeSpan _watching = TimeSpan.FromMinutes(50), _night = TimeSpan.FromHours(10), _longestWait = TimeSpan.FromMinutes(8);

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    private static DateTime Now => OnlineSDK.Instance.Get<ServerTimeManager>().UtcNow;

    /// <summary>For who only watches, the next kick-off stays near. After an hour without a touch the season goes by the clock.</summary>
    [Fact]
    public void After_a_night_the_season_is_a_night_older_and_the_first_touch_brings_the_next_kick_off()
    {
        using Playthrough play = Playthrough.Start(pace: Pace.Lively);
        play.ComeIn();
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        ZarnEvent first = play.NextEvent();
        // The latest contest of the same type and week, so that one event is over after the night
        // while the other is still to come.
        ZarnEvent last = Events.AvailableEvents.Value.Where(one => one.Type == first.Type && one.Week.Infos.IsSameWeek(first.Week.Infos)).MaxBy(static one => one.GetKickoff())!;
        (DateTime firstKickoff, DateTime lastKickoff) = (first.GetKickoff(), last.GetKickoff());
        foreach (ZarnEvent contest in (ZarnEvent[])[first, last])
            Assert.True(play.Wait(Events.RegisterLineup(contest, Team.OfFreeAgents(OnlineSDK.Instance, contest), [])).IsSuccess);
        play.Press("My events");

        play.StayAway(_watching);
        // Fifty minutes of watching have moved the season by over two days, since the waits
        // between kick-offs are shortened.
        Assert.True(Now - firstKickoff > TimeSpan.FromDays(2), "He has waited for the second kick-off");
        // Ten minutes and ten seconds more, which takes the absence just past the hour after which
        // the clock counts as it is.
        play.StayAway(TimeSpan.FromHours(1) - _watching + TimeSpan.FromSeconds(10));
        DateTime left = Now;
        play.StayAway(_night);
        // The game's clock may be half a second off.
        Assert.InRange(Now - left, _night - TimeSpan.FromSeconds(1), _night + TimeSpan.FromMinutes(1));
        Assert.Equal(EventStatus.Past, Events.GetEventFromId(first.Id)!.EventStatus);
        Assert.Equal(EventStatus.Upcoming, Events.GetEventFromId(last.Id)!.EventStatus);
        Assert.True(lastKickoff - Now > TimeSpan.FromHours(1));

        play.Press("Upcoming");
        play.Run(TimeSpan.FromSeconds(2));
        // The touch has brought the kick-off, over an hour away before, to at most eight minutes.
        // The five seconds allow for the time since the press.
        Assert.InRange(lastKickoff - Now, _longestWait - TimeSpan.FromSeconds(5), _longestWait);
        Assert.True(play.Wait(Events.RegisterLineup(last, Team.OfFreeAgents(OnlineSDK.Instance, last, choice: 1), [])).IsSuccess);
    }

    [Fact]
    public void After_weeks_away_the_chest_that_the_others_have_filled_can_be_claimed()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        IClanManager clans = Playthrough.Universe.Clans.Clans;
        Assert.True(play.Wait(clans.CreateClan(new ClanForm("Late Snacks", "", "sofa", "0DA8A3", true, ClanPrivacyType.Public))).IsSuccess);
        // Gives others time to join the public club, as the chest depends on them.
        play.Rest(TimeSpan.FromMinutes(3));
        Assert.True(clans.Clan.Value.Clan!.Members.Count > 1, "Nobody has joined");
        WatchingTests.Register(play);
        // The league jumps 21 days ahead before the game starts again, so the new start finds the
        // weeks already gone.
        play.InLeague(league => league.Jump(league.Now.AddDays(21)));
        play.StartAgain();
        play.LeaveStarterPack();
        Playthrough.Ways.GoToClan();
        play.Press("Claim");
        play.LeaveRewards();
    }
}
