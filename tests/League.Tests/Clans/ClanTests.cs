/*
 * Plays out the life of clubs over the league's wire: founding, joining, handing over, inviting,
 * closing and filling the weekly chest. Each test starts a league of its own and moves its clock
 * by hand, so that deadlines of minutes or days pass at once. Most steps check the reply by its
 * status and error code, and then what other players are notified of or can read, since a change
 * has to reach them too. Steps build on each other within a test: who is captain or member at one
 * line decides which code the next one expects.
 */
using System.Text.Json.Nodes;
using Zarn.League.Chests;
using Zarn.League.Games;
using Zarn.League.Storage;

namespace Zarn.League.Tests.Clans;

public sealed class ClanTests
{
    [Fact]
    public async Task A_club_is_founded_found_joined_handed_over_and_ended()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), friend = await league.SignIn(), stranger = await league.SignIn();
        Guid clan = await captain.Found("Sunday Crew");
        // A manager who already has a club can't found a second one, whatever its name.
        Assert.Equal(9010, (await captain.Clans(HttpMethod.Post, "clans", Member.Edit("Another"))).Code);
        // Names are the same if they differ only in case, in an invisible joiner or in the kind of
        // space. The friend has no club yet, so only the name can be the reason for the refusal.
        foreach (string same in (string[])["sunday crew", "Sun\u200Dday Crew", "Sunday\u2003Crew"])
            Assert.Equal(1001, (await friend.Clans(HttpMethod.Post, "clans", Member.Edit(same))).Code);

        // The search finds a part from the middle of the name, in lower case: "day cr" in "Sunday
        // Crew".
        JsonNode found = (await friend.Clans(HttpMethod.Get, "clans?pageSize=20&offset=0&name=day%20cr&privacy=Public")).Json["Clans"]![0]!;
        Assert.Equal((clan, captain.ProfileId, "B995FF"), ((Guid)found["Id"]!, (Guid)found["OwnerId"]!, (string)found["BackgroundColor"]!));
        // Gives captain and friend different times of joining, on which the order of the members
        // below rests.
        league.Time!.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(200, (await friend.Ask(clan)).Status);
        Assert.Equal(friend.ProfileId, (Guid)(await captain.Heard("MemberAdded"))["Content"]!["ProfileId"]!);
        // The stranger asks here, as the members of a public club can be read from outside.
        Assert.Equal([captain.ProfileId, friend.ProfileId], await stranger.Members(clan));
        Assert.Equal(10259, (await friend.Ask(clan)).Code);

        // Only the captain changes the club, and can't leave before handing it over.
        Assert.Equal((403, 1005), Told(await friend.Clans(HttpMethod.Put, $"clans/{clan}", Member.Edit("Mine", owner: friend.ProfileId))));
        // The new captain has to be a member already. The same 1006 answers an outsider who asks
        // for a club's code.
        Assert.Equal((403, 1006), Told(await captain.Clans(HttpMethod.Put, $"clans/{clan}", Member.Edit("Sunday Crew", owner: stranger.ProfileId))));
        // A refused removal lists its reason under Errors in the body, where a successful one has
        // an empty list. That is why Told isn't used here.
        Assert.Equal(1003, (int)(await captain.Remove(clan, captain)).Json["Errors"]![0]!["ErrorCode"]!);
        JsonNode changed = (await captain.Clans(HttpMethod.Put, $"clans/{clan}", Member.Edit("Monday Crew", owner: friend.ProfileId))).Json;
        // Name and owner change together in one edit, which makes revision 2. The refused edits
        // above haven't counted.
        Assert.Equal((2, "Monday Crew"), ((int)changed["Revision"]!, (string)changed["Name"]!));
        Assert.Equal(friend.ProfileId, (Guid)(await friend.Heard("GroupOwnerUpdated"))["Content"]!["NewOwnerId"]!);

        // A captain who has just handed the club over may still tell the new one. All other messages between players are refused.
        object handedOver = Message("CLAN_CHANGE_OWNER", clan, friend);
        // Three refusals come before the message that is allowed: a sender who never was captain,
        // a type that players may not send, and a receiver who isn't in the club.
        Assert.Equal(403, (await stranger.Call("playerNotification/sendNotification", handedOver)).Status);
        Assert.Equal(403, (await captain.Call("playerNotification/sendNotification", Message("SANCTIONS2_LIFT", clan, friend))).Status);
        Assert.Equal(403, (await captain.Call("playerNotification/sendNotification", Message("CLAN_DELETED", clan, stranger))).Status);
        Assert.Equal(200, (await captain.Call("playerNotification/sendNotification", handedOver)).Status);
        Assert.Equal(clan, (Guid)(await friend.Heard("CLAN_CHANGE_OWNER"))["ClanId"]!);
        // The repeated message is accepted like the first, but the friend's empty poll shows that
        // it isn't delivered again.
        Assert.Equal(200, (await captain.Call("playerNotification/sendNotification", handedOver)).Status);
        Assert.Empty((await friend.Poll())["Notifications"]!.AsArray());
        // After eleven minutes the handover no longer counts as recent, and the same message is
        // refused.
        league.Time.Advance(TimeSpan.FromMinutes(11));
        Assert.Equal(403, (await captain.Call("playerNotification/sendNotification", handedOver)).Status);

        // Now an ordinary member, the former captain may leave. The second attempt fails because
        // there is no membership left to end.
        Assert.Empty((await captain.Remove(clan, captain)).Json["Errors"]!.AsArray());
        Assert.Equal(13584, (await captain.Remove(clan, captain)).Code);
        Assert.Equal(200, (await friend.Clans(HttpMethod.Delete, $"clans/{clan}")).Status);
        Assert.Equal((404, 1007), Told(await friend.Clans(HttpMethod.Get, $"clans/{clan}")));
        // Ending the club also ends the membership of its last captain, who is found in no group
        // afterwards.
        Assert.Empty((await friend.Call("groups/searchGroups", new { friend.ProfileId })).Json["Groups"]!.AsArray());
    }

    [Fact]
    public async Task Who_loses_two_clubs_within_a_minute_hears_of_both()
    {
        await using TestLeague league = await TestLeague.Start();
        Player member = await league.SignIn();
        foreach (string name in (string[])["Sunday Crew", "Monday Crew"])
        {
            Player captain = await league.SignIn();
            Guid clan = await captain.Found(name);
            Assert.Equal(200, (await member.Ask(clan)).Status);
            // The member has to be out of the first club before the second can take them in, as a
            // manager has only one.
            Assert.Empty((await captain.Remove(clan, member)).Json["Errors"]!.AsArray());
            // The clock isn't moved between the two rounds. Both messages have the same type and
            // receiver and differ in the club, so a check for repeated messages that left out the
            // club would swallow the second.
            Assert.Equal(200, (await captain.Call("playerNotification/sendNotification", Message("CLAN_KICKED_OUT", clan, member))).Status);
            Assert.Equal(clan, (Guid)(await member.Heard("CLAN_KICKED_OUT"))["ClanId"]!);
        }
    }

    [Fact]
    public async Task Each_manager_has_one_club_and_each_club_one_captain_whatever_they_do_at_once()
    {
        // Sixteen players with 120 turns of at least two requests send 3840 or more in a short
        // time. The usual limit would refuse many of them before they reach the clubs.
        await using TestLeague league = await TestLeague.Start(options => options with { RequestsPerSecond = 10_000 });
        Player[] players = await Task.WhenAll(Enumerable.Range(0, 16).Select(_ => league.SignIn()));
        // The index as seed gives each player the same dice in every run. How the requests of
        // different players interleave still varies.
        await Task.WhenAll(players.Select((player, index) => Act(player, new Random(index))));

        Dictionary<Guid, Guid[]> clans = [];
        foreach (Player player in players)
        {
            if ((await player.Call("groups/searchGroups", new { player.ProfileId })).Json["Groups"]!.AsArray() is not [{ } clan])
                continue;
            Guid id = (Guid)clan["GroupId"]!;
            // Kept by club, so that a club with several of these players is listed once. Otherwise
            // its members would look like duplicates below.
            clans[id] = await player.Members(id);
            Assert.Contains(player.ProfileId, clans[id]);
            // The search and the list of members are two views of the same club and have to agree,
            // also on a captain who is a member.
            Assert.Contains((Guid)clan["OwnerId"]!, clans[id]);
            // Whoever is in a club has no open request to another, or a later answer could put
            // them in two.
            Assert.Empty((await player.Get($"gateway/v1/profiles/{player.ProfileId}/groupsjoinrequests?spaceId={Player.Space}")).Json["JoinRequests"]!.AsArray());
        }
        // Without any club left, the checks above and below would pass without having checked
        // anything.
        Assert.NotEmpty(clans);
        // A manager in two clubs would appear twice in the joined lists.
        Assert.Distinct(clans.Values.SelectMany(members => members));

        async Task Act(Player player, Random dice)
        {
            for (int turn = 0; turn < 120; turn++)
            {
                // This may be the player themselves, so they also invite and accept themselves.
                Player other = players[dice.Next(players.Length)];
                JsonArray groups = (await player.Call("groups/searchGroups", new { other.ProfileId })).Json["Groups"]!.AsArray();
                // If the other has no club, a new id stands in, and the request goes to a club
                // that doesn't exist.
                Guid clan = groups is [{ } group] ? (Guid)group["GroupId"]! : Guid.NewGuid();
                // A 6 ends the club only one time in four and otherwise falls through to asking.
                // So 1 turn in 36 ends a club and 11 in 36 ask to join, which lets clubs fill up
                // before they go.
                Reply reply = await (dice.Next(9) switch
                {
                    0 => player.Clans(HttpMethod.Post, "clans", Member.Edit($"Crew {dice.Next(1000)}", dice.Next(3))),
                    1 => player.Clans(HttpMethod.Put, $"clans/{clan}", Member.Edit($"Crew {dice.Next(1000)}", dice.Next(3), other.ProfileId)),
                    2 => player.Remove(clan, dice.Next(2) == 0 ? player : other),
                    3 => player.Invite(clan, other),
                    4 => player.Decide("accept", clan, other),
                    5 => player.Call("groupsInvitations/acceptInvitation", new { GroupId = clan }),
                    6 when dice.Next(4) == 0 => player.Clans(HttpMethod.Delete, $"clans/{clan}"),
                    _ => player.Ask(clan),
                });
                // Refusals are expected here, as most turns ask for something at random. Only an
                // error of the server fails the test, with its text.
                Assert.True(reply.Status < 500, reply.Text);
            }
        }
    }

    /// <summary>
    /// The rows are, in order: a blank name, one of two letters, one of sixteen characters, one
    /// with a line break, one that is taken and one with a bad word spelt with a digit. The taken
    /// name belongs to a club that a new league already has, and matches it in spite of its case.
    /// </summary>
    [Theory]
    [InlineData("  ", 1000)]
    [InlineData("ab", 9001)]
    [InlineData("sixteen letters!", 9001)]
    [InlineData("two\nlines", 9001)]
    [InlineData("NIGHT SHIFT", 1001)]
    [InlineData("BullSh1t", 7939)]
    public async Task Names_of_clubs_have_rules(string name, int code)
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        Assert.Equal((409, code), Told(await player.Clans(HttpMethod.Post, "clans", Member.Edit(name))));
    }

    [Fact]
    public async Task Requests_and_invitations_wait_for_an_answer()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), first = await league.SignIn(), second = await league.SignIn(), third = await league.SignIn();
        Guid clan = await captain.Found("Private Crew", Member.Private);
        Assert.Equal([2], (await first.Call("groupsInvitations/requestConfigInfo", new { GroupId = clan })).Json["JoinRequests"]!["AuthorizedValidators"]!
            .AsArray().Select(who => (int)who!));

        // A player who asks again while the request is open doesn't notify the captain again.
        await first.Ask(clan);
        await first.Ask(clan);
        // One poll holds everything that the captain has been told so far, so a single entry
        // proves that the second request stayed silent.
        Assert.Single((await captain.Poll())["Notifications"]!.AsArray());
        // The second player isn't captain and can't let others in. The request stays open for the
        // captain, who accepts it next.
        Assert.Equal(403, (await second.Decide("accept", clan, first)).Status);
        Assert.Equal(200, (await captain.Decide("accept", clan, first)).Status);
        await first.Heard("JoinRequestAccepted");
        // An accepted request is used up, so accepting it again finds nothing to decide.
        Assert.Equal(10251, (await captain.Decide("accept", clan, first)).Code);

        // A club that becomes closed declines its open requests. A player who founds a club loses open invitations.
        await second.Ask(clan);
        await captain.Invite(clan, third);
        // Closing the club declines the second player's request but leaves the third player's
        // invitation open, as the list below shows.
        await captain.Clans(HttpMethod.Put, $"clans/{clan}", Member.Edit("Private Crew", Member.Closed, captain.ProfileId));
        await second.Heard("JoinRequestDeclined");
        Assert.Equal(403, (await second.Ask(clan)).Status);
        string invitations = $"gateway/v1/profiles/{third.ProfileId}/groupsinvitations?spaceId={Player.Space}&offset=0&limit=50";
        Assert.Equal(clan, (Guid)(await third.Get(invitations)).Json["Invitations"]![0]!["GroupId"]!);
        await third.Found("Third Crew");
        // The captain who sent the invitation hears that it is gone, with the profile of the
        // invited player.
        Assert.Equal(third.ProfileId, (Guid)(await captain.Heard("InvitationCancelled"))["Content"]!["InviteeProfileId"]!);
        Assert.Empty((await third.Get(invitations)).Json["Invitations"]!.AsArray());

        // Invitations last for a week of real time, whatever the league's clock says.
        await captain.Invite(clan, second);
        // Jump moves only the league's own clock, and after its 30 days the invitation still
        // stands. Advancing league.Time below is what makes it run out.
        await league.Server.Jump(league.Server.Now.AddDays(30));
        // The address was built for the third player, so the profile in it is exchanged for the
        // second's.
        Assert.Single((await second.Get(invitations.Replace($"{third.ProfileId}", $"{second.ProfileId}", StringComparison.Ordinal))).Json["Invitations"]!.AsArray());
        league.Time!.Advance(TimeSpan.FromDays(7));
        await second.SignIn();
        // Seven days are enough to end the invitation. The club's being closed isn't the reason,
        // as invitations outlast that.
        Assert.Equal(10261, (await second.Call("groupsInvitations/acceptInvitation", new { GroupId = clan })).Code);
    }

    [Fact]
    public async Task A_club_that_opens_to_everybody_lets_in_who_waits_as_far_as_there_is_room()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn();
        Guid clan = await captain.Found("Private Crew", Member.Private);
        Player[] others = await Task.WhenAll(Enumerable.Range(0, 11).Select(_ => league.SignIn()));
        foreach (Player other in others)
        {
            // Sets the requests a second apart, so that it is clear who has waited longest.
            league.Time!.Advance(TimeSpan.FromSeconds(1));
            await other.Ask(clan);
        }
        await captain.Clans(HttpMethod.Put, $"clans/{clan}", Member.Edit("Open Crew", Member.Public, captain.ProfileId));
        // A club holds ten. With the captain inside, the first nine of the eleven get in. Both
        // sides are sorted, so only who is a member counts here, not the order.
        Assert.Equal(others[..9].Select(static other => other.ProfileId).Prepend(captain.ProfileId).Order(), (await captain.Members(clan)).Order());
        await others[0].Heard("JoinRequestAccepted");
        // Those for whom there is no room aren't left waiting: their requests are cancelled, which
        // is a different message from being declined.
        await others[^1].Heard("JoinRequestCancelled");
    }

    [Fact]
    public async Task A_code_opens_any_club_for_a_day()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), friend = await league.SignIn(), late = await league.SignIn();
        Guid clan = await captain.Found("Closed Crew", Member.Closed);
        // A club has no code until its captain makes one, hence 404 for the captain. An outsider
        // gets 403 and doesn't learn whether there is one.
        Assert.Equal((404, 9011), Told(await captain.Clans(HttpMethod.Get, $"clans/{clan}/clubCode")));
        Assert.Equal((403, 1006), Told(await friend.Clans(HttpMethod.Get, $"clans/{clan}/clubCode")));
        string code = (string)(await captain.Clans(HttpMethod.Post, $"clans/{clan}/clubCode", new { })).Json["Code"]!;
        // Six characters without I, O, 0 and 1, which are easily confused.
        Assert.Matches("^[A-HJ-NP-Z2-9]{6}$", code);
        // The club is closed and the code is typed in lower case, yet the friend gets in at once
        // and makes two members.
        Assert.Equal(2, (await friend.Clans(HttpMethod.Post, $"clubCodes/{code.ToLowerInvariant()}", new { })).Json["Members"]!.AsArray().Count);
        // An hour more than the day for which a code lasts.
        league.Time!.Advance(TimeSpan.FromHours(25));
        await late.SignIn();
        Assert.Equal((409, 9012), Told(await late.Clans(HttpMethod.Post, $"clubCodes/{code}", new { })));
    }

    [Fact]
    public async Task A_captain_who_deletes_his_account_leaves_the_club_to_its_oldest_member()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), heir = await league.SignIn(), youngest = await league.SignIn();
        Guid clan = await captain.Found("Old Crew");
        foreach (Player player in new[] { heir, youngest })
        {
            // A second between the two makes the heir the older member, who is next in line.
            league.Time!.Advance(TimeSpan.FromSeconds(1));
            await player.Ask(clan);
        }
        await captain.Call("user/deleteAccount", new { IsGuest = true });
        Assert.Equal(heir.ProfileId, (Guid)(await heir.Clans(HttpMethod.Get, $"clans/{clan}")).Json["OwnerId"]!);
        // The deleted captain is gone from the list, and the others keep their order.
        Assert.Equal([heir.ProfileId, youngest.ProfileId], await heir.Members(clan));
        // Here the league itself sends the message that a captain's client sends after an ordinary
        // handover, since nobody is left to do so.
        Assert.Equal("Old Crew", (string)(await heir.Heard("CLAN_CHANGE_OWNER"))["Name"]!);
    }

    [Fact]
    public async Task Other_managers_have_clubs_and_answer()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        // A page has to hold 1 to 100 clubs and can't start before the first. The next request
        // shows that 100 is still allowed.
        foreach ((string page, int code) in ((string, int)[])[("pageSize=0", 1008), ("pageSize=101", 1009), ("offset=-1", 1010)])
            Assert.Equal(code, (await player.Clans(HttpMethod.Get, $"clans?{page}")).Code);
        JsonArray clans = (await player.Clans(HttpMethod.Get, "clans?pageSize=100&offset=0&privacy=Private")).Json["Clans"]!.AsArray();
        // Looks for a private club with room, so that the request has to wait for its captain's
        // answer.
        JsonNode open = clans.First(clan => clan!["Members"]!.AsArray().Count < 10)!;
        Assert.Equal(200, (await player.Ask((Guid)open["Id"]!)).Status);
        for (int minute = 0; minute < 2; minute++)
            league.Time!.Advance(TimeSpan.FromMinutes(1));
        // No player of this test accepts the request. The manager who runs the club does, within
        // two minutes of the clock.
        await player.Awaits("JoinRequestAccepted");
        Assert.Contains(player.ProfileId, await player.Members((Guid)open["Id"]!));
    }

    [Fact]
    public async Task Scores_fill_the_chest_and_each_tier_pays_once()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), friend = await league.SignIn(), late = await league.SignIn();
        Guid clan = await captain.Found("Chest Crew");
        await friend.Ask(clan);
        JsonNode chest = (await captain.Call("entity/searchEntitiesSpace", new { Filter = new { Type = "zarn.battlepass" } })).Json["Entities"]![0]!;
        // JsonData is a string that itself holds JSON, so it has to be parsed a second time.
        JsonNode content = JsonNode.Parse((string)chest["JsonData"]!)!;
        Assert.Equal(5, content["Tiers"]!.AsArray().Count);
        // The chest is still open when the last game of the week is over.
        LeagueSeason season = league.Server.Service<LeagueSeason>();
        // The latest kick-off among the games of the current week. Four hours are added below, so
        // that the game is over as well.
        DateTime last = season.Read(now => now.Schedule.Where(game => SeasonWeek.Of(game) == season.Week).Max(game => game.DateTimeUTC));
        Assert.True((DateTime)content["VisibilityEndsAt"]! > last.AddHours(4));

        await Score(league, (captain, 200), (friend, 150));
        JsonNode progress = (await late.Backend("groupbattlepass", $"battlepass/seasons/{chest["EntityId"]}/groups/{clan}")).Json;
        // Together the two have 200 + 150 = 350 points. Tier 1 takes 300 of them, which leaves 50
        // towards the next. The reader isn't a member yet and may see this all the same.
        Assert.Equal((1, 50, 350), ((int)progress["CurrentTier"]!, (int)progress["CurrentTierProgression"]!, (int)progress["TotalProgression"]!));
        Assert.Equal("1", await friend.Tiers());

        // A member who leaves takes no points away from the club. A new one gets the tiers that are reached from then on.
        await friend.Remove(clan, friend);
        await late.Ask(clan);
        // The captain's points lift the club to tier 2. The friend's 1000 no longer count for it,
        // so there is no third tier.
        await Score(league, (captain, 450), (friend, 1000));
        Assert.Equal("1 2", await captain.Tiers());
        // The friend keeps the tier that was paid before leaving and gets no other, while the late
        // member below gets only the second.
        Assert.Equal("1", await friend.Tiers());
        Assert.Equal("2", await late.Tiers());
    }

    /// <summary>
    /// Enters points directly in the chest's book for the current week, in one write, so that a
    /// test needs no games to get exact scores.
    /// </summary>
    private static Task Score(TestLeague league, params (Player Player, decimal Score)[] scores) => league.Server.Service<Database>().Write(db =>
        league.Server.Service<ChestBook>().Add(db, league.Server.Service<LeagueSeason>().Week, scores.Select(one => (one.Player.ProfileId, one.Score))));

    /// <summary>
    /// Content is a string with JSON inside, so the inner object is turned into text before the
    /// whole message is.
    /// </summary>
    private static object Message(string type, Guid clan, Player to) => new
    {
        ProfileIds = new[] { to.ProfileId },
        Notification = new { Type = type, Content = new JsonObject { ["ClanId"] = clan }.ToJsonString(), SpaceId = Player.Space },
    };

    /// <summary>
    /// Pairs status and code, so that one comparison checks both and a failure shows both.
    /// </summary>
    private static (int, int) Told(Reply refused) => (refused.Status, refused.Code);
}
