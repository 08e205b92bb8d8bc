/*
 * Signs in, starts the gameplay and checks what the client then knows of the season: its games,
 * the current and next week, and the standings. The order matters, since the schedule must be
 * there once StartGameplay has finished, while the statuses of the games may come later and are
 * waited for.
 */
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.SportsData;

/// <summary>The client with the league's own season.</summary>
public sealed class LeagueSeasonTests
{
    [Fact]
    public void The_client_knows_the_season_when_the_menu_opens()
    {
        using OnlinePlay play = new();
        play.SignIn();
        play.Wait(play.Universe.StartGameplay());
        SportManager season = play.Online.Get<SportManager>();
        DateTime now = play.Online.Get<ServerTimeManager>().UtcNow;

        Assert.True(season.SchedulesReceived);
        Assert.All(season.ScheduleList, game => Assert.NotNull(season.Games.GetGameplayScheduleForGameId(game.GameKey)));
        WeekInfos week = season.GetWeekInfosCurrent(now)!;
        Assert.InRange(now, week.StartDate, week.StartDate.AddDays(7));
        Assert.Equal([week, season.GetWeekInfosNext(now)!], season.GetCurrentAndNextWeek(now));
        play.Until(() => season.Games.AreGameplaySchedulesStatusReady);

        List<Standing> table = play.Wait(play.Online.Get<ILeagueInfoManager>().GetStandings(week.SeasonYear, week.Season, CancellationToken.None)).Result!;
        // Both sides are sorted, so the table's order is left open, but each team must appear
        // exactly once.
        Assert.Equal(TeamsDatas.TeamsDatabase.Select(team => $"{team.TeamId}").Order(), table.Select(row => row.Team).Order());
    }
}
