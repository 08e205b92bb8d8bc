/*
 * These tests check how simulated managers join the clubs of real players and share their chest.
 * Each test starts its own league, signs players in and moves the league's clock by jumps and
 * single minutes. PassMinute lets the areas of the league act, and the member lists, join requests
 * and pending tiers then show the result. Tests that jump call CatchUp before they pass further
 * minutes.
 */
using System.Text.Json.Nodes;
using Zarn.League.Chests;
using Zarn.League.Clans;
using Zarn.League.Games;
using Zarn.League.Storage;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Clans;

/// <summary>The other managers fill the clubs of players who have no friends here yet.</summary>
public sealed class CompanyTests
{
    /// <summary>
    /// A quarter past midnight UTC on Friday, 5 September 2025, which is still Thursday evening in
    /// the Americas. The test jumps to one minute after it.
    /// </summary>
    private static readonly DateTime _thursdayNight = new(2025, 9, 5, 0, 15, 0, DateTimeKind.Utc);
    private static readonly DateTime _sundayEarly = new(2025, 9, 7, 17, 0, 0, DateTimeKind.Utc);

    [Fact]
    public async Task A_new_club_fills_up_to_the_places_for_friends()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), closed = await league.SignIn();
        Guid clan = await captain.Found("Public Crew"), secret = await closed.Found("Closed Crew", Member.Closed);
        await Minutes(5);
        // The captain counts too, so five minutes have brought two simulated managers.
        Assert.Equal(3, (await captain.Members(clan)).Length);
        await captain.Heard("MemberAdded");

        // Each round is a week after the last. The expected counts run 4, 5, 6, 7, 8, 8, 8: one
        // newcomer a week until eight members, after which the club stays as it is.
        for (int day = 0, expected = 4; day < 7; day++, expected = Math.Min(expected + 1, 8))
        {
            await league.Server.Jump(_sundayEarly.AddMinutes(1).AddDays(7 * day));
            await league.Server.CatchUp();
            await Minutes(3);
            Assert.Equal(expected, (await captain.Members(clan)).Length);
        }
        // The closed club went through the same weeks and still has only its founder.
        Assert.Single(await closed.Members(secret));

        async Task Minutes(int many)
        {
            for (int minute = 0; minute < many; minute++)
                await league.PassMinute();
        }
    }

    [Fact]
    public async Task Simulated_managers_ask_to_join_a_private_club_one_after_the_other()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn();
        Guid clan = await captain.Found("Private Crew", Member.Private);
        foreach (string answer in (string[])["accept", "decline"])
        {
            // Three minutes are enough for a request to arrive, and Assert.Single also proves that
            // no second one came beside it. The first round accepts the manager, the second
            // declines the next.
            for (int minute = 0; minute < 3; minute++)
                await league.PassMinute();
            Assert.Equal(200, (await captain.Call($"groupsInvitations/{answer}JoinRequest", new { GroupId = clan, RequesterProfileId = Assert.Single(await Waiting()) })).Status);
        }
        await league.PassMinute();
        Assert.Empty(await Waiting());
        // The captain and the accepted manager; the declined one left no trace in the list.
        Assert.Equal(2, (await captain.Members(clan)).Length);
        await league.Server.Jump(_thursdayNight.AddMinutes(1));
        await league.Server.CatchUp();
        await league.PassMinute();
        Assert.Single(await Waiting());

        async Task<Guid[]> Waiting() =>
            [.. (await captain.Get($"gateway/v1/groups/{clan}/joinrequests?offset=0&limit=50")).Json["JoinRequests"]!.AsArray().Select(request => (Guid)request!["RequesterProfileId"]!)];
    }

    [Fact]
    public async Task A_tier_pays_those_who_are_members_when_it_is_reached()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        await league.Server.CatchUp();
        (Guid clan, Guid[] managers) = league.Server.Service<Database>().Read(db =>
        {
            // The club needs a free place, because the player joins it halfway through the test,
            // and a public one lets him in without a captain's consent.
            Clan open = ClanBook.All(db).First(clan => clan.Face.PrivacyType == ClanPrivacy.Public && !ClanBook.IsFull(db, clan.Id));
            return (open.Id, ClanBook.Members(db, open.Id).Select(member => member.ProfileId).ToArray());
        });
        // The order of these calls is the point of the test. The 900 points come before the player
        // joins and the 10 after, which pay him nothing; the next 700 reach tier 3, and he gets
        // that tier alone, not the lower ones.
        await Score(900);
        await player.Ask(clan);
        await Score(10);
        Assert.Equal("", await player.Tiers());
        await Score(700);
        Assert.Equal("3", await player.Tiers());

        // The points are booked for the club's first manager in the current week, so the player is
        // paid for what a fellow member scored.
        Task Score(decimal points) => league.Server.Service<Database>().Write(db =>
            league.Server.Service<ChestBook>().Add(db, league.Server.Service<LeagueSeason>().Week, [(managers[0], points)]));
    }

    /// <summary>An hour at the usual pace, with a free agents' event at each kick-off.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Member.Public)]
    [InlineData(Member.Private)]
    public async Task A_lone_player_reaches_a_tier_of_the_chest_with_simulated_members_within_the_hour(int? founds)
    {
        await using TestLeague league = await Fan.Start(Pace.Lively);
        Player player = await league.SignIn();
        JsonArray open = (await player.Clans(HttpMethod.Get, "clans?pageSize=100&offset=0&privacy=Public")).Json["Clans"]!.AsArray();
        // With null the player looks for a public club with fewer than ten members and asks to
        // join it; otherwise he founds one with the given privacy.
        Guid clan = founds is { } privacy ? await player.Found("Lonely Crew", privacy) : (Guid)open.First(one => one!["Members"]!.AsArray().Count < 10)!["Id"]!;
        if (founds is null)
            await player.Ask(clan);
        HashSet<Guid> entered = [];
        int minutes = 0;
        for (; minutes < 60 && (await player.Tiers()).Length == 0; minutes++)
        {
            // Takes the first exhibition that is still open by the league's clock and not yet
            // entered. An event is remembered only after a reply of 200, so a refused entry is
            // tried again a minute later.
            JsonNode? next = (await player.Events()).FirstOrDefault(one =>
                (string)one["Type"]! == "Exhibition" && (DateTime)one["Dates"]!["Availability"]!["End"]! > league.Server.Now && !entered.Contains(one.Id()));
            if (next is not null && (await player.Register(next, next.Choose(ItemType.FreeAgent, Fan.Five))).Status == 200)
                entered.Add(next.Id());
            foreach (JsonNode? request in (await player.Get($"gateway/v1/groups/{clan}/joinrequests?offset=0&limit=50")).Json["JoinRequests"]!.AsArray())
                await player.Call("groupsInvitations/acceptJoinRequest", new { GroupId = clan, RequesterProfileId = (Guid)request!["RequesterProfileId"]! });
            await league.PassMinute();
            await league.Server.CatchUp();
        }
        // The loop also stops at 60, so an upper bound of 59 fails when no tier came in time. The
        // lower bound shows that no tier was waiting at the start.
        Assert.InRange(minutes, 1, 59);
        Assert.True((await player.Members(clan)).Length > 2);
    }
}
