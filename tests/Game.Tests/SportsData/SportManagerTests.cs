/*
 * Tests the client's schedule handling against a scripted league. Each test puts functions into
 * play.League.Answers, keyed by a piece of the request, and then lets LivePlay run until
 * SportManager shows the effect. A schedule takes two requests: the entities answer gives a
 * revision and a storage URL, and schedule.json behind that URL gives the rows. Entities and Row
 * write these two payloads, so a new schedule needs both answers changed.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.SportsData;

public sealed class SportManagerTests
{
    [Fact]
    public void A_schedule_that_was_not_to_be_had_is_fetched_later_and_broken_rows_cost_only_themselves()
    {
        using LivePlay play = new();
        SportManager season = play.Online.Get<SportManager>();
        List<Code> outcomes = [];
        season.OnSchedulesReady += (outcome, _) => outcomes.Add(outcome);
        Assert.False(season.SchedulesReceived);

        play.League.Answers["entities?"] = () => Entities(play.League, revision: 1);
        // Only rows 1 and 5 can be read. LON is no team code, "soon" is no date, and row 4 has
        // neither a kickoff nor a week.
        play.League.Answers["schedule.json"] = () => $$"""
            {"Schedule":[
             {{Row("1", "GB", "2024-09-08T17:00:00Z")}},
             {{Row("2", "LON", "2024-09-08T17:00:00Z")}},
             {{Row("3", "SF", "soon")}},
             {"GameKey":"4","HomeTeam":"SF","AwayTeam":"CHI"},
             {{Row("5", "SEA", "2024-09-09T22:00:00Z")}}]}
            """;
        play.Until(() => outcomes.Contains(Code.Ok));

        Assert.Equal(["1", "5"], season.ScheduleList.Select(game => game.GameKey.Value));
        Assert.Equal(Code.Ok, outcomes[^1]);
        // On 12 September week 1 is over but no later week is known, so it is still the current
        // one. GetWeekSchedule is stricter and gives null for the same date.
        Assert.Equal("2024REG Week1 2024-09-03 - 2024-09-09", $"{season.GetWeekInfosCurrent(new DateTime(2024, 9, 12, 0, 0, 0, DateTimeKind.Utc))}");
        Assert.Equal(TeamId.SEA, season.Games.GetGameplayScheduleForGameId(new GameId("5"))!.HomeTeam);

        Assert.Equal(2, season.GetWeekSchedule(new DateTime(2024, 9, 5, 0, 0, 0, DateTimeKind.Utc))!.Count);
        Assert.Null(season.GetWeekSchedule(new DateTime(2024, 9, 12, 0, 0, 0, DateTimeKind.Utc)));

        // A newer schedule that is unreadable doesn't replace the known one.
        play.League.Answers["schedule.json"] = () => """{"Schedule":null}""";
        // The higher revision announces a change. The outcome of the fetch then reports the
        // failure, while ScheduleList keeps its two games.
        play.League.Answers["entities?"] = () => Entities(play.League, revision: 2);
        play.Pass(TimeSpan.FromMinutes(6));
        play.Wait(season.FetchOnlineSchedule(CancellationToken.None));

        Assert.NotEqual(Code.Ok, outcomes[^1]);
        Assert.Equal(2, season.ScheduleList.Count);
    }

    [Fact]
    public void After_the_last_game_the_next_season_is_there_at_once()
    {
        using LivePlay play = new();
        SportManager season = play.Online.Get<SportManager>();
        Announce(revision: 1, Row("1", "GB", "2024-09-08T17:00:00Z"));
        play.Until(() => season.SchedulesReceived);

        // Announced only after the first schedule has arrived, so finding game 2 proves that there
        // was a second fetch.
        Announce(revision: 2, Row("2", "GB", "2099-09-08T17:00:00Z"));
        play.League.Answers["clock/player/now"] = () => $"{-TimeSpan.TicksPerDay}";
        play.Wait(play.Online.Get<ServerTimeManager>().SyncAsync(CancellationToken.None));

        play.Until(() => season.ScheduleList[0].GameKey.Value == "2");

        void Announce(int revision, string game)
        {
            play.League.Answers["entities?"] = () => Entities(play.League, revision);
            play.League.Answers["schedule.json"] = () => $$"""{"Schedule":[{{game}}]}""";
        }
    }

    /// <summary>
    /// GetUrl leads back to the scripted league, so the second request ends at the schedule.json
    /// answer. The space between the closing braces is needed: in a $$ raw string two in a row
    /// would count as the end of an interpolation.
    /// </summary>
    private static string Entities(LiveChannel league, int revision) => $$"""
        {"Entities":[{"EntityId":"867532f7-4028-4931-8cf3-cdf53ab90ace","Revision":{{revision}},
         "ExtendedStorage":{"Provider":"s3","GetUrl":"http://{{league.Url.Authority}}/schedule.json"} }]}
        """;

    /// <summary>
    /// The key goes in without quotes, so GameKey is a JSON number here, yet it is read as the text
    /// "1". The week is the same for each row, from 3 to 9 September.
    /// </summary>
    private static string Row(string key, string home, string kickoff) => $$"""
        {"GameKey":{{key}},"Season":2024,"SeasonType":1,"Week":1,"HomeTeam":"{{home}}","AwayTeam":"CHI","Status":"Final","Closed":true,
         "DateTimeUTC":"{{kickoff}}","WeekStartDate":"2024-09-03T00:00:00Z","WeekEndDate":"2024-09-09T00:00:00Z"}
        """;
}
