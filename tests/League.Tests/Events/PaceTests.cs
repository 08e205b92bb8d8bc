/*
 * Checks how league time moves: when it jumps ahead to the next kick-off, when it waits for a
 * player, and what survives restarts, wrong clocks and failing writes. The tests advance the
 * league's clock by hand and call CatchUp, which lets the server do what is due. They then read
 * Server.Now or ask the league as a client would. Signing in, polling with a short idle time and
 * having a line-up count as presence, and much here depends on their order. Where work runs in the
 * background, a test waits in real time while league time stands still.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Zarn.League.Chests;
using Zarn.League.Clans;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Pacing;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.Tests.Clans;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

/// <summary>How the season passes, with and without players.</summary>
public sealed class PaceTests
{
    /// <summary>
    /// The season's first game, late on Thursday, 4 September in American time and already Friday
    /// in UTC.
    /// </summary>
    private static readonly DateTime _firstKickoff = new(2025, 9, 5, 0, 15, 0, DateTimeKind.Utc);
    /// <summary>
    /// Kick-off of the early games on the first Sunday. Many tests expect time to stop eight
    /// minutes before it.
    /// </summary>
    private static readonly DateTime _sundayEarly = new(2025, 9, 7, 17, 0, 0, DateTimeKind.Utc);

    [Fact]
    public async Task Time_jumps_to_the_next_kickoff_but_over_nothing_that_a_player_waits_for()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        DateTime opening = league.Server.Now;
        await league.Server.CatchUp();
        // Nobody has signed in yet, so catching up leaves the time where it was.
        Assert.Equal(opening, league.Server.Now);

        Player player = await league.SignIn();
        long offset = (long)(await player.Backend("clock", "now")).Json;
        // The clock is sent as a difference in ticks, and the client's time minus that difference
        // is league time. Signing in has brought it to eight minutes before the first kick-off.
        Assert.Equal(_firstKickoff.AddMinutes(-8), league.Time!.GetUtcNow().UtcDateTime.AddTicks(-offset));
        Assert.Contains((await player.Poll())["Notifications"]!.AsArray(), notice => (string)notice!["Type"]! == "SpaceParametersUpdated");

        JsonNode contest = await player.Event("Exhibition");
        // With a line-up the player waits for this game. That is why the newcomer below, who signs
        // in while it runs, doesn't make time jump over the rest of it.
        await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
        league.Time.Advance(TimeSpan.FromMinutes(9));
        await (await league.SignIn()).Event("Exhibition");
        // Nine minutes from eight minutes before the kick-off lead to one minute after it.
        Assert.Equal(_firstKickoff.AddMinutes(1), league.Server.Now);
        // Two ids are asked for, 202510101 and 1. The answer leaves out the one that belongs to no
        // game.
        Assert.Equal("""[{"Id":"202510101","Status":1}]""", (await player.Backend("gamestatus", "games?ids=202510101%2C1")).Json["GameStatus"]!.ToJsonString());
        JsonNode running = (await player.Backend("leagueinfo", "scores/2025REG/1")).Json[0]!;
        Assert.Equal("202510101", (string)running["GlobalGameID"]!);

        // A game takes about a quarter of an hour. Then time jumps to the next one.
        league.Time.Advance(TimeSpan.FromMinutes(20));
        await league.Server.CatchUp();
        Assert.Equal(_sundayEarly.AddMinutes(-8), league.Server.Now);
        Assert.Equal(32, (await player.Backend("leagueinfo", "standings/2025REG")).Json.AsArray().Count);
        JsonNode final = (await player.Backend("leagueinfo", "scores/final/2025")).Json[0]!;
        Assert.True((int)final["HomeScore"]! + (int)final["AwayScore"]! > 0);
        // Each of these files must be there and hold its list once the first game is over.
        foreach ((string file, string list) in ((string, string)[])[("WeeklyProjections/WeeklyProjection_2025REG_1", "Projections"), ("PlayersStatusV2/PlayersStatus-2025REG-1", "Players"), ("NewsV2/latest-news", "News")])
            Assert.NotNull((await player.Get($"cdn/{Player.Space}/{file}.json")).Json[list]);
    }

    [Fact]
    public async Task Games_that_nobody_watches_are_over_when_a_player_signs_in()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        // Five minutes into the early games, with nobody signed in. The sign-in that follows finds
        // them finished and the time at eight minutes before the kick-off of 20:25, which is
        // 20:17.
        await league.Server.Jump(_sundayEarly.AddMinutes(5));
        await league.Server.CatchUp();
        Player player = await league.SignIn();
        JsonNode next = (await player.Events())[0];
        Assert.Equal(_sundayEarly.AddHours(3).AddMinutes(25 - 8), league.Server.Now);
        // Ten games have their final result by then.
        Assert.Equal(10, (await player.Backend("leagueinfo", "scores/final/2025")).Json.AsArray().Count);
        Assert.NotNull(next);
    }

    /// <summary>Whoever comes back waits for the ends of the games, but not for what they brought the others.</summary>
    /// <param name="seconds">So often somebody else signs in, or the menu is open.</param>
    [Theory]
    [InlineData(0, 1, 11)]
    [InlineData(1, 1, 11)]
    [InlineData(0, 5, 4)]
    public async Task Rivals_in_games_that_nobody_watched_are_ranked_when_the_menu_is_open(int daysClosed, int times, int seconds)
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        await league.Server.CatchUp();
        await league.Server.Jump(_sundayEarly.AddMinutes(5));
        await league.Server.CatchUp();
        await (await league.SignIn()).Events();
        // Eight early events are over, but their rivals are still owed and none is ranked. The
        // player got the events without waiting for that.
        Assert.Equal((8, 0), (Early(owed: true), CountRanked()));

        // Closing the league for a day must neither lose the debt nor make the next sign-in wait
        // for it.
        if (daysClosed > 0)
        {
            await league.Close(TimeSpan.FromDays(daysClosed));
            await (await league.SignIn()).Events();
            Assert.Equal((8, 0), (Early(owed: true), CountRanked()));
        }
        league.Time!.Advance(TimeSpan.FromSeconds(seconds));
        // With five times four seconds, four sign-ins interrupt the wait and 20 seconds pass in
        // all. Sign-ins that keep coming must not put the ranking off for good.
        for (int others = 1; others < times; others++)
        {
            await league.SignIn();
            league.Time.Advance(TimeSpan.FromSeconds(seconds));
        }
        // The ranking runs in the background, so this waits by the real clock, for 30 seconds at
        // most. League time isn't advanced meanwhile.
        for (long begun = Stopwatch.GetTimestamp(); Early(owed: true) > 0; await Task.Delay(10))
            Assert.True(Stopwatch.GetElapsedTime(begun) < TimeSpan.FromSeconds(30), "The rivals are never ranked");
        // The same eight events, now with nothing owed, so none was dropped on the way.
        Assert.Equal(8, Early(owed: false));
        Assert.InRange(CountRanked(), 1000, 3000);

        // Counts the events of the early kick-off that are over and weren't missed, split by
        // whether their rivals are still owed.
        int Early(bool owed) => league.Server.Service<ContestBook>().All.Count(contest => contest.Kickoff == _sundayEarly && contest is { Over: true, Missed: false } && contest.Owed == owed);

        long CountRanked() => league.Server.Service<Database>().Read(db => SeasonRanking.Count(db, 2025));
    }

    /// <summary>The other managers get what they have won for it, not their usual points.</summary>
    [Fact]
    public async Task A_club_wins_as_much_when_the_league_is_closed_right_after_each_event()
    {
        // Plays the same week in two separate leagues at once, one of which is closed after each
        // event, and allows only a rounding difference between the club's points.
        double[] points = await Task.WhenAll(PlayWeek(closes: false), PlayWeek(closes: true));
        Assert.Equal(points[0], points[1], 0.01);

        static async Task<double> PlayWeek(bool closes)
        {
            await using TestLeague league = await Fan.Start(Pace.Lively);
            Player player = await league.SignIn();
            Guid clan = await player.Found("Closing Crew", Member.Closed);
            await league.Server.Service<Database>().Write(db =>
            {
                // Fills the club with rivals who have no club yet. One place fewer than the
                // maximum is taken, because the player is a member too.
                foreach (Rival rival in Rival.All.Where(rival => ClanBook.Of(db, rival.ProfileId) is null).Take(Clan.MostMembers - 1))
                    league.Server.Service<ClanBook>().Join(db, ClanBook.Get(db, clan), rival.ProfileId);
            });
            JsonNode chest = (await player.Call("entity/searchEntitiesSpace", new { Filter = new { Type = "zarn.battlepass" } })).Json["Entities"]![0]!;
            // Goes through the Exhibition events of the first week that have yet to kick off, and
            // ends when there are none left.
            while (NextEvent() is { } next)
            {
                JsonNode contest = (await player.Events()).Single(one => one.Id() == next.Id);
                await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
                await Pass(next.Kickoff);
                // The next due end may belong to another event, so this goes from end to end until
                // the player's own event is over.
                while (!league.Server.Service<ContestBook>().Find(next.Id)!.Over)
                {
                    DateTime end = league.Server.Service<DueEnds>().Next!.Value;
                    // Stops five seconds short of each end so that the sign-in falls just before
                    // it. The rivals are then still unranked when the league is closed below.
                    await Pass(end.AddSeconds(-5));
                    // While somebody's game is opening, the rivals aren't ranked.
                    await player.SignIn();
                    await Pass(end);
                }
                // The next week begins with all of them ranked.
                Assert.Equal(NextEvent() is not null, league.Server.Service<DueEnds>().AreRivalsOwed);
                // Either way one minute passes, so both leagues see the same times and differ only
                // in the closing.
                if (closes)
                    await league.Close(TimeSpan.FromMinutes(1));
                else
                    league.Time!.Advance(TimeSpan.FromMinutes(1));
                await player.SignIn();
                await player.Events();
            }
            // One week after the first kick-off the first week has ended, and the chest's scores
            // can be compared.
            await league.Server.Jump(_firstKickoff.AddDays(7));
            await league.Server.CatchUp();
            // The sum over all members of the club, so rivals who got too much or too little show
            // up here.
            return league.Server.Service<Database>().Read(db => ChestBook.Of(db, Guid.Parse((string)chest["EntityId"]!), clan).Scores.Values.Sum());

            // Moves the clock to a given moment of league time and then asks for the events, as an
            // open client would.
            async Task Pass(DateTime until)
            {
                league.Time!.Advance(until - league.Server.Now);
                await player.Events();
            }

            // The first unfinished Exhibition of week 1 with its kick-off still ahead, or null,
            // which ends the loop above.
            Contest? NextEvent() => league.Server.Service<ContestBook>().Unfinished.FirstOrDefault(contest =>
                contest is { Type: Difficulty.Exhibition, Week.Number: 1 } && contest.Kickoff > league.Server.Now);
        }
    }

    [Fact]
    public async Task What_was_missed_is_played_as_soon_as_the_game_of_who_comes_back_asks_for_its_settings()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        await (await league.SignIn()).Events();
        await league.Close(TimeSpan.FromHours(1));
        Database database = league.Server.Service<Database>();
        // The league was closed for an hour and has started again, but no game has been played
        // yet.
        Assert.Equal(0, CountGames());

        // The request comes from somebody who hasn't signed in. It alone must set the missed games
        // going, before any sign-in.
        Assert.Equal(200, (await league.Stranger().Get($"gateway/v2/applications/{Wire.Application}/parameters")).Status);
        // Waits in real time, as the games are played in the background after the answer has been
        // sent.
        for (long begun = Stopwatch.GetTimestamp(); CountGames() == 0; await Task.Delay(10))
            Assert.True(Stopwatch.GetElapsedTime(begun) < TimeSpan.FromSeconds(30), "Nothing happens before somebody signs in");

        // A game counts as played once its plays are stored.
        long CountGames() => database.Read(db => db.Count($"select count(*) from games where plays is not null"));
    }

    /// <summary>Ten hours, in which the client goes on asking for notices and extending its session.</summary>
    [Theory]
    [InlineData(Pace.Lively, 8)]
    [InlineData(Pace.Test, 0.5)]
    public async Task A_game_left_open_finds_the_season_only_as_much_older_as_the_clock(Pace pace, double longestWait)
    {
        await using TestLeague league = await Fan.Start(pace);
        Player player = await league.SignIn();
        JsonNode[] exhibitions = [.. (await player.Events()).Where(contest => (string)contest["Type"]! == "Exhibition")];
        // Line-ups in the first and the last Exhibition of the week, so that there is something to
        // wait for both at once and much later.
        foreach (JsonNode contest in (JsonNode[])[exhibitions[0], exhibitions[^1]])
            Assert.Equal(200, (await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five))).Status);
        DateTime afterAnHour = default;
        for (int minute = 0; minute <= 600; minute++)
        {
            // The client goes on polling, but reports that nobody has touched it for as many
            // minutes as have passed.
            _ = await player.Poll(idle: TimeSpan.FromMinutes(minute));
            await league.Server.CatchUp();
            // The first hour is left out, since time may still jump while the player counts as
            // present.
            if (minute == 61)
                afterAnHour = league.Server.Now;
            // The session is extended every half hour, and later requests need the new ticket.
            if (minute % 30 == 0)
                player.Ticket = (string)(await player.Call("authentication/extendSession", new { })).Json["Ticket"]!;
            league.Time!.Advance(TimeSpan.FromMinutes(1));
        }
        // Minutes 61 to 600 each advance the clock once after the time was noted, which makes 540.
        // League time must have grown by just as much, without a jump.
        Assert.Equal(TimeSpan.FromMinutes(600 - 61 + 1), league.Server.Now - afterAnHour);
        JsonNode own = (await player.Backend("leaderboard", $"events/{exhibitions[0].Id()}/positions/profiles/me", version: 2)).Json;
        Assert.False((bool)own["IsLive"]!);

        // An idle time of zero says that the player is back. Time may then jump again, so that the
        // next change is at most eight minutes away, or half a minute at Pace.Test.
        _ = await player.Poll(idle: TimeSpan.Zero);
        await league.Server.CatchUp();
        DateTime next = league.Server.Service<LeagueSeason>().NextChange()!.Value;
        Assert.InRange((next - league.Server.Now).TotalMinutes, 0, longestWait);
    }

    /// <summary>Its game then signs in by itself. Only one that was closed meanwhile has been started by a player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_machine_that_wakes_at_night_does_not_bring_the_next_kick_off(bool isOpen)
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        Player player = await league.SignIn();
        await league.Server.CatchUp();
        // The last poll reports two idle hours, after which the clock moves on by three more, as
        // it does while a machine sleeps.
        _ = await player.Poll(idle: TimeSpan.FromHours(2));
        league.Time!.Advance(TimeSpan.FromHours(3));
        await league.Server.CatchUp();
        DateTime slept = league.Server.Now;
        // A game that stayed open names the session that it replaces. One that was started anew
        // has none to name.
        await player.SignIn(replaces: isOpen ? (Guid)player.Session["SessionId"]! : null);
        await league.Server.CatchUp();
        // Replacing a session leaves the time alone. A fresh sign-in counts as a player's arrival
        // and brings the next kick-off.
        Assert.Equal(isOpen ? slept : _sundayEarly.AddMinutes(-8), league.Server.Now);

        // With a poll that reports fresh input, the game that was left open brings the kick-off as
        // well. In the other case the time is already there and stays.
        _ = await player.Poll(idle: TimeSpan.Zero);
        await league.Server.CatchUp();
        Assert.Equal(_sundayEarly.AddMinutes(-8), league.Server.Now);
    }

    [Fact]
    public async Task The_season_goes_on_for_those_who_are_there_and_the_others_are_told_the_time()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        Player away = await league.SignIn(), silent = await league.SignIn();
        // One player has been idle for two hours and the other has only signed in. The second is
        // enough for time to go on.
        _ = await away.Poll(idle: TimeSpan.FromHours(2));
        await league.Server.CatchUp();
        Assert.Equal(_firstKickoff.AddMinutes(-8), league.Server.Now);
        // He isn't there to see his line-up, so the next arrival doesn't wait for it.
        JsonNode contest = await away.Event("Exhibition");
        await away.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
        league.Time!.Advance(TimeSpan.FromMinutes(9));
        await league.Server.CatchUp();
        // The sign-in is the arrival that moves the time, although the first player's game is
        // still running.
        await silent.SignIn();
        await league.Server.CatchUp();
        Assert.Equal(_sundayEarly.AddMinutes(-8), league.Server.Now);
        JsonArray told = (await away.Poll(idle: TimeSpan.FromHours(2)))["Notifications"]!.AsArray();
        // One notice for each of the two jumps. The idle player gets them too, or his client would
        // go on with the old time.
        Assert.Equal(2, told.Count(notice => (string)notice!["Type"]! == "SpaceParametersUpdated"));
    }

    [Fact]
    public async Task A_game_goes_on_when_the_clock_is_set_back()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
        league.Time!.Advance(TimeSpan.FromMinutes(1));
        await league.Server.CatchUp();
        // The clock is now an hour behind, but time still passes. Five more minutes must be enough
        // to end the game, instead of an hour and more.
        league.Time.Wrong = -TimeSpan.FromHours(1);
        league.Time.Advance(TimeSpan.FromMinutes(5));
        await league.Server.CatchUp();
        Assert.False((bool)(await player.Backend("leaderboard", $"events/{contest.Id()}/positions/profiles/me", version: 2)).Json["IsLive"]!);
    }

    [Fact]
    public async Task Nothing_is_played_again_when_the_clock_was_set_back_before_a_start()
    {
        await using TestLeague league = await Fan.Start(Pace.Real);
        await league.SignIn();
        await league.Server.Jump(_firstKickoff.AddMinutes(1));
        await league.Server.CatchUp();
        // Nothing is due until the game ends.
        for (int minute = 0; minute < 7; minute++)
            await league.PassMinute();
        // Notes how far the league has come, to compare it with the time after the restart.
        DateTime reached = league.Server.Now;

        // With a clock 20 days behind, the league must start from the time that it had reached.
        // Going by the clock would take it back to before the first game.
        league.Time!.Wrong = -TimeSpan.FromDays(20);
        await league.Restart();
        Assert.Equal(reached, league.Server.Now);

        // An operator may set league time back.
        await league.Server.Jump(_firstKickoff);
        await league.Restart();
        Assert.Equal(_firstKickoff, league.Server.Now);
    }

    [Fact]
    public async Task Signing_in_after_a_kick_off_does_not_mean_waiting_for_the_end_of_the_game()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        await league.Server.Jump(_firstKickoff.AddMinutes(-1));
        await league.SignIn();
        await league.Server.CatchUp();
        // The kick-off is only a minute away, less than the usual eight, so signing in changes
        // nothing.
        Assert.Equal(_firstKickoff.AddMinutes(-1), league.Server.Now);
        // First the kick-off itself and then one second past it. The player has no line-up, so
        // nothing holds the game, and time jumps to Sunday.
        foreach (int seconds in (int[])[60, 1])
        {
            league.Time!.Advance(TimeSpan.FromSeconds(seconds));
            await league.Server.CatchUp();
        }
        Assert.Equal(_sundayEarly.AddMinutes(-8), league.Server.Now);
    }

    [Fact]
    public async Task Registering_for_the_next_game_does_not_mean_waiting_for_one_that_nobody_watches()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        Player player = await league.SignIn();
        await league.Server.CatchUp();
        // Eight minutes and one second from the jump, which is one second after the kick-off. The
        // player stays without a line-up.
        league.Time!.Advance(TimeSpan.FromSeconds(8 * 60 + 1));
        await league.Server.CatchUp();
        // If the league checked in the very second of the kick-off, it jumps at its next check.
        for (int more = 5; more > 0 && league.Server.Now < _sundayEarly.AddMinutes(-8); more--)
        {
            league.Time.Advance(TimeSpan.FromSeconds(1));
            await league.Server.CatchUp();
        }
        Assert.Equal(_sundayEarly.AddMinutes(-8), league.Server.Now);

        // The ten minutes that a newcomer has for a line-up are over, so the early games aren't cut short until the player registers.
        league.Time.Advance(TimeSpan.FromMinutes(9));
        await league.Server.CatchUp();
        Assert.Equal(_sundayEarly.AddMinutes(1), league.Server.Now);
        // Picks an Exhibition of the late games, while the early ones have been running for a
        // minute.
        JsonNode contest = (await player.Events()).First(one => (string)one["Type"]! == "Exhibition" && ((string)one["DebugName"]!).Contains("Sunday Late", StringComparison.Ordinal));
        await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
        await league.Server.CatchUp();
        // The line-up is for a later game, so the early ones needn't be waited for. 17:00 plus
        // 3:25 minus eight minutes is 20:17.
        Assert.Equal(_sundayEarly.AddHours(3).AddMinutes(25 - 8), league.Server.Now);
    }

    [Fact]
    public async Task An_event_that_cannot_be_ended_is_put_aside_and_nothing_waits_for_it()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
        Database database = league.Server.Service<Database>();
        // Saving results fails from here on, so the player's event cannot be ended.
        await database.Write(db => db.Script("create trigger broken before insert on event_results begin select raise(abort, 'broken'); end"));
        // Half an hour in steps of a minute, enough for the game to finish and for the league to
        // try to end the event.
        for (int minute = 0; minute < 30; minute++)
        {
            league.Time!.Advance(TimeSpan.FromMinutes(1));
            await league.Server.CatchUp();
        }
        // Time has moved on to just before the Sunday games, so the failed event doesn't hold it.
        Assert.InRange(league.Server.Now, _sundayEarly.AddMinutes(-8), _sundayEarly);
        Assert.Contains(league.Log, line => line.Contains("Ending 2025REG week 1 Thursday Night Exhibition failed", StringComparison.Ordinal));
        Assert.Single((await player.Backend("events", "events/lineups/redeem", new { })).Json["EventIds"]!.AsArray());

        await database.Write(db => db.Script("drop trigger broken"));
        // The restart, with the trigger gone, ends the event after all: its ranking can be read
        // and the player holds 60 of the experience item.
        await league.Restart();
        await league.Server.CatchUp();
        Assert.Equal(200, (await player.Backend("leaderboard", $"events/{contest.Id()}/positions/profiles/me", version: 2)).Status);
        Assert.Equal(60, await player.Held(EventStore.Content.Items.Single(item => item.Type == ItemType.Experience).ItemId));
    }

    /// <summary>Otherwise a moment without memory would take the other managers' points from an event for good.</summary>
    [Fact]
    public async Task What_lacked_memory_is_tried_again()
    {
        // Try must pass this exception on, also when it is wrapped in an AggregateException,
        // instead of giving it to the handler as an ordinary failure.
        await Assert.ThrowsAsync<AggregateException>(() => Dispensable.Try("Ranking", () => throw new AggregateException(new InsufficientMemoryException()), _ => { }));

        await using TestLeague league = await Fan.Start();
        await league.Server.CatchUp();
        RivalField rivals = league.Server.Service<RivalField>();
        Contest contest = league.Server.Service<ContestBook>().All[0];
        WeekForecast forecast = league.Server.Service<Database>().Read(db => league.Server.Service<Forecasts>().Of(db, contest.Week))!;
        // A copy of the event without players makes the calculation fail. The next call, with the
        // event as it is, must give rivals, so the failure may not be remembered as the event's
        // result.
        Assert.Throws<AggregateException>(() => rivals.Of(contest with { Players = null! }, forecast));
        Assert.NotEmpty(rivals.Of(contest, forecast));
    }

    [Fact]
    public async Task While_the_disk_is_full_players_read_on_and_the_season_waits()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
        Database database = league.Server.Service<Database>();
        // SQLite doesn't go below the present size, so a limit of one page means that the database
        // can't grow any more, as on a full disk.
        await database.Write(db => db.Script("pragma max_page_count = 1"));
        league.Time!.Advance(TimeSpan.FromMinutes(9));
        Assert.Equal(200, (await player.Backend("clock", "now")).Status);
        // The kick-off was a minute ago, but its game still has status 0. The season doesn't go on
        // without saving, while reading works as before.
        Assert.Equal("""[{"Id":"202510101","Status":0}]""", (await player.Backend("gamestatus", "games?ids=202510101")).Json["GameStatus"]!.ToJsonString());

        // With room again, the next catch-up starts the game that was due.
        await database.Write(db => db.Script("pragma max_page_count = 1000000"));
        await league.Server.CatchUp();
        Assert.Equal("""[{"Id":"202510101","Status":1}]""", (await player.Backend("gamestatus", "games?ids=202510101")).Json["GameStatus"]!.ToJsonString());
    }

    /// <summary>Otherwise nobody would be paid for the week that has ended.</summary>
    [Fact]
    public async Task A_week_begins_only_once_the_end_of_the_last_one_is_saved()
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        await league.SignIn();
        await league.Server.CatchUp();
        LeagueSeason season = league.Server.Service<LeagueSeason>();
        SeasonWeek week = season.Week;
        // Plays the games up to six days after the first kick-off, so that only the step into the
        // next week is left.
        Assert.True(await season.PlayUntil(_firstKickoff.AddDays(6)));

        // GoOn runs inside the write, which then fails and takes everything back. The week in
        // memory has to stay the old one too, or it would be ahead of what is saved.
        await Assert.ThrowsAsync<IOException>(() => league.Server.Service<Database>().Write(db =>
        {
            season.GoOn(db);
            throw new IOException("The disk is full.");
        }));
        Assert.Equal(week, season.Week);
        // The same step in a write that succeeds moves the week on.
        await league.Server.Service<Database>().Write(season.GoOn);
        Assert.NotEqual(week, season.Week);
    }

    /// <summary>A league that nobody visits for a year and a half plays on all the same.</summary>
    [Fact]
    public async Task One_season_follows_the_other()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode first = await player.Event("Exhibition");
        await player.Register(first, first.Choose(ItemType.FreeAgent, Fan.Five));
        // One jump over the rest of this season and nearly all of the next one, with a line-up
        // still open in the first week.
        await league.Server.Jump(new DateTime(2027, 1, 15, 0, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        // The league may be somewhat past the requested time, but still has to be in January, in
        // the playoffs of the 2026 season.
        Assert.InRange(league.Server.Now, new DateTime(2027, 1, 15, 0, 0, 0, DateTimeKind.Utc), new DateTime(2027, 1, 31, 0, 0, 0, DateTimeKind.Utc));
        List<JsonNode> events = await player.Events(week: 1, season: "2026POST");
        Assert.NotEmpty(events);
        var ranking = new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = new[] { player.ProfileId } };
        // The points of the player's event belong to the first year.
        Assert.Empty((await player.Call("leaderboard/requestLeaderboardProfiles", ranking)).Json["Standings"]!.AsArray());
        // 32 teams with 17 games each, two teams to a game, make 272. The fifth character of the
        // key picks these games, as the playoffs are final results too.
        Assert.Equal(17 * 32 / 2, (await player.Backend("leagueinfo", "scores/final/2026")).Json.AsArray().Count(game => ((string)game!["GameKey"]!)[4] == '1'));

        // After a restart the events must be the same to the letter, though they belong to a
        // season that was reached by jumping.
        await league.Restart();
        Assert.Equal(events[0].ToJsonString(), (await player.Events(week: 1, season: "2026POST"))[0].ToJsonString());
    }

    /// <summary>The next year begins right after the final, but its players still want to see how they did.</summary>
    [Fact]
    public async Task The_final_is_still_told_of_in_the_next_year()
    {
        await using TestLeague league = await Fan.Start();
        await league.Server.Jump(new DateTime(2026, 2, 8, 23, 0, 0, DateTimeKind.Utc));
        Player player = await league.SignIn();
        // Week 4 of the playoffs is the final.
        JsonNode final = (await player.Events(week: 4, season: "2025POST"))[0];
        // With a kicker the line-up surely gets points.
        await player.Register(final, final.Choose(ItemType.FreeAgent, Position.K, Position.QB, Position.RB, Position.WR, Position.TE));
        league.Time!.Advance(TimeSpan.FromMinutes(10));
        await league.Server.CatchUp();
        // Ten minutes were enough to play the final and begin the next year, so the league is in
        // August now.
        Assert.Equal(8, league.Server.Now.Month);

        // The schedule begins with the final that was just played, and the first game to come
        // follows it.
        Assert.Equal(["Final", "Scheduled"], await Schedule());
        decimal score = (decimal)(await player.Score(final))["TotalScore"]!;
        JsonNode ranking = (await player.Backend("leaderboard", $"events/{final.Id()}/positions", version: 3)).Json;
        Assert.False((bool)ranking["IsLive"]!);
        // The live score and the ranking must agree on the player's points, and the check for zero
        // below keeps two empty answers from passing.
        Assert.Equal(score, (decimal)(await player.Backend("leaderboard", $"events/{final.Id()}/positions/profiles/me", version: 2)).Json["Score"]!);
        Assert.NotEqual(0, score);
        object modifiers = new { modifiers = new[] { new { modifierId = Guid.NewGuid(), slotId = 0 } } };
        // The event is over, so changing its modifiers is refused with 2009.
        Assert.Equal(2009, (await player.Event(final, "modifiers", modifiers)).Code);
        Assert.Contains("champions", await News());
        int[] wins = await Wins();
        // A tie brings nobody a win, so the 272 games give at most 272 wins. The lower bound
        // leaves room for up to 22 ties.
        Assert.InRange(wins.Sum(), 250, 17 * 32 / 2);
        await league.Restart();
        Assert.Contains("champions", await News());

        // Last year's tables and results stay for another year, also when the league restarts.
        Assert.Equal(wins, await Wins());
        // 272 games of the regular season and 13 of the playoffs.
        Assert.Equal(272 + 13, (await player.Backend("leagueinfo", "scores/final/2025")).Json.AsArray().Count);
        Assert.Single((await player.Backend("leagueinfo", "scores/2025POST/4")).Json.AsArray());
        Assert.Equal(4, (await player.Events(week: 4, season: "2025POST")).Count);
        Assert.Equal(score, (decimal)(await player.Score(final))["TotalScore"]!);
        JsonNode kept = (await player.Backend("leaderboard", $"events/{final.Id()}/positions", version: 3)).Json;
        // The ranking must come back unchanged to the letter after the restart.
        Assert.Equal(ranking.ToJsonString(), kept.ToJsonString());
        Assert.Equal(["Final", "Scheduled"], await Schedule());

        // Finds the schedule through its entity and follows the address given there, as a client
        // does, then takes the status of the first two games.
        async Task<IEnumerable<string>> Schedule()
        {
            JsonNode entity = (await player.Get($"gateway/v2/spaces/{Player.Space}/entities?type=zarn.schedule")).Json["Entities"]![0]!;
            return (await player.Get((string)entity["ExtendedStorage"]!["GetUrl"]!)).Json["Schedule"]!.AsArray().Take(2).Select(game => (string)game!["Status"]!);
        }

        // Wins in the order of the standings, so comparing two results also finds a changed order.
        async Task<int[]> Wins() => [.. (await player.Backend("leagueinfo", "standings/2025REG")).Json.AsArray().Select(team => (int)team!["Wins"]!)];

        async Task<string> News() => (await player.Get($"cdn/{Player.Space}/NewsV2/latest-news.json")).Text;
    }
}
