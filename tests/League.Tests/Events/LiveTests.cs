/*
 * Listens to the live channel of a league the way a client does and checks what arrives, in which
 * order and for whom. Ear opens a connection, sends operations and collects frames, while the test
 * moves the league's clock and lets the server catch up. Nothing new happens in a game until the
 * clock is advanced, so each test decides how much there is to hear. Frames of a subject are
 * numbered from 1 in seq, and much of the checking rests on these numbers.
 */
using System.Text.Json.Nodes;
using Zarn.League.Games;
using Zarn.League.Live;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

public sealed class LiveTests
{
    /// <summary>
    /// One athlete for each of five positions, with a kicker in place of the second receiver of
    /// Fan.Five, so that points are likely.
    /// </summary>
    private static readonly Position[] _all = [Position.QB, Position.RB, Position.WR, Position.TE, Position.K];

    /// <summary>
    /// Half-way the league restarts. The listener connects again and names the last frames that it got. In the end it has got
    /// everything once, and every score was the worth of the plays until then.
    /// </summary>
    [Fact]
    public async Task A_game_is_heard_from_kickoff_to_its_end_and_every_score_adds_up()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        // The cheapest athletes are only used for their positions. Starter puts somebody in their
        // place who has more to do in the game.
        Athlete[] athletes = [.. contest.Athletes(_all).Select(cheap => Starter(contest, cheap))];
        JsonNode lineup = (await player.Register(contest, [.. athletes.Select(athlete => EventStore.Card(athlete, ItemType.FreeAgent))])).Json;
        string playsSubject = Ear.Plays(contest), deckSubject = Ear.Deck(lineup), claimsSubject = Ear.Claims(player);
        Ear ear = await Listen(after: null);

        // These outlive the connection: plays and scores are counted across the restart, and told
        // holds the ids of the plays heard so far.
        List<JsonNode> plays = [];
        HashSet<uint> told = [];
        long scores = 0;
        decimal total = 0;
        bool claimable = false;
        // A limit in league time, so that a game which doesn't end makes the checks below fail
        // instead of looping for ever.
        DateTime end = league.Server.Now + TimeSpan.FromMinutes(6);
        while (!(claimable || league.Server.Now > end))
        {
            // Half-second steps are fine enough to see a score that comes between one play and the
            // next.
            league.Time!.Advance(TimeSpan.FromSeconds(0.5));
            await league.Server.CatchUp();
            if (plays.Count == 90)
            {
                await ear.DisposeAsync();
                // Seven seconds pass with the league running and nobody connected. What happens
                // then can only reach the listener because the new subscription names the last seq
                // heard on each subject. A claims number of 0 says that none was heard yet.
                await league.Restart();
                league.Time.Advance(TimeSpan.FromSeconds(7));
                ear = await Listen(new() { [playsSubject] = plays.Count, [deckSubject] = scores, [claimsSubject] = 0 });
            }
            foreach (JsonNode frame in await ear.Hear())
            {
                if (frame.IsAbout(playsSubject))
                {
                    JsonNode play = frame.Content()["Play"]!;
                    plays.Add(play);
                    // The number must equal the count of plays heard, so a frame that is lost or
                    // sent twice fails here, also after the restart.
                    Assert.Equal(plays.Count, (long)frame["seq"]!);
                    told.Add((uint)play["PlayId"]!);
                }
                else if (frame.IsAbout(deckSubject))
                {
                    Assert.Equal(++scores, (long)frame["seq"]!);
                    JsonNode score = frame.Content();
                    // The highest PlayId in the score's lines, or 0 if no card has any points yet.
                    // A listener must have heard of that play already.
                    uint newest = score["CardScores"]!.AsArray().SelectMany(card => card!["StatsScores"]!.AsArray()).Select(line => (uint)line!["PlayId"]!).DefaultIfEmpty().Max();
                    Assert.True(newest == 0 || told.Contains(newest), "The score ran ahead of its play");
                    total = (decimal)score["TotalScore"]!;
                    if ((int)frame["messageType"]! == 1)
                    {
                        // A score comes one to one and a half seconds after its play, and before the score of the next one.
                        long second = new DateTimeOffset(league.Server.Now).ToUnixTimeSeconds();
                        // Takes the plays from before the current whole second. At 10.5 seconds a
                        // play of second 9 counts and one of second 10 does not, as its score
                        // isn't due yet. The points are then worked out anew from the plays and
                        // compared with the total sent.
                        IEnumerable<JsonNode> known = plays.Where(play => (long)play["PlayTime"]! < second);
                        Assert.Equal(athletes.Sum(athlete => PointsTable.Of(known, athlete.ZarnId)), total);
                    }
                }
                else
                {
                    // A message about the player's claims ends the loop, but the frames that came
                    // with it are still read.
                    claimable |= frame.IsAbout(claimsSubject);
                }
            }
        }

        Assert.Equal("End of Game", (string)plays[^1]["Description"]!);
        // Once the game is over the last total must cover all plays, without leaving out the
        // newest.
        Assert.Equal(athletes.Sum(athlete => PointsTable.Of(plays, athlete.ZarnId)), total);
        Assert.Equal(plays.Select(play => play["PlayTime"]!.ToString()), plays.Select(play => play["PlayTime"]!.ToString()).Order());
        await ear.DisposeAsync();

        // Connects and subscribes to the three subjects. Without numbers in after it starts fresh,
        // with them it goes on behind the frames named there.
        async Task<Ear> Listen(Dictionary<string, long>? after)
        {
            Ear open = await Ear.Open(league, player);
            Assert.Equal("NOTIFY_CONNECT_OK", await open.Status());
            await open.Say(new { op = "subscribe", subjects = new[] { playsSubject, deckSubject, claimsSubject }, after });
            return open;
        }
    }

    [Fact]
    public async Task Messages_held_back_by_a_pause_arrive_once_and_plays_before_their_scores()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        Guid[] cards = [.. contest.Athletes(_all).Select(cheap => EventStore.Card(Starter(contest, cheap), ItemType.FreeAgent))];
        JsonNode lineup = (await player.Register(contest, cards)).Json;
        await using Ear ear = await Ear.Open(league, player);
        await ear.Subscribe(Ear.Deck(lineup), Ear.Plays(contest));
        await ear.Say(new { op = "pause" });
        // Takes out whatever came before the pause, such as answers to the subscription, so that
        // the loop sees only what follows.
        await ear.Hear();
        // Two minutes of the game pass in four steps, and no message may slip through in any of
        // them.
        for (int i = 0; i < 4; i++)
        {
            league.Time!.Advance(TimeSpan.FromSeconds(30));
            await league.Server.CatchUp();
            Assert.DoesNotContain(await ear.Hear(), frame => (string)frame["op"]! == "message");
        }
        await ear.Say(new { op = "resume" });

        List<JsonNode> heldBack = await ear.Hear();
        int plays = heldBack.Count(frame => frame.IsAbout(Ear.Plays(contest)));
        // At least one play and at least one score must be there, or the order below would prove
        // nothing.
        Assert.InRange(plays, 1, heldBack.Count - 1);
        // The numbers must run through all plays and then through all scores. Three plays and two
        // scores give 1, 2, 3, 1, 2, so this finds gaps, repeats and a score ahead of a play at
        // once, although the scores were subscribed to first.
        Assert.Equal(
            [.. Enumerable.Range(1, plays), .. Enumerable.Range(1, heldBack.Count - plays)],
            heldBack.Select(frame => (int)frame["seq"]!));
    }

    [Fact]
    public async Task Messages_that_could_not_be_sent_are_sent_as_soon_as_possible()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        await using Ear ear = await Ear.Open(league, player);
        await ear.Subscribe(Ear.Plays(contest));
        // Stops one second before the season's next change and empties the channel, so that the
        // next five seconds bring something new to publish.
        await league.Server.Jump(league.Server.Service<LeagueSeason>().NextChange()!.Value.AddSeconds(-1));
        await ear.Hear();
        Database database = league.Server.Service<Database>();
        LiveFeed feed = league.Server.Service<LiveFeed>();

        // The trigger makes every update of the games table fail, and Publish with it.
        await database.Write(db => db.Script("create trigger broken before update on games begin select raise(abort, 'broken'); end"));
        league.Time!.Advance(TimeSpan.FromSeconds(5));
        await Assert.ThrowsAnyAsync<Exception>(feed.Publish);
        await database.Write(db => db.Script("drop trigger broken"));
        // No time passes between the failure and this call. The play can only be heard if the
        // failed attempt did not count it as sent.
        await feed.Publish();
        Assert.Contains(await ear.Hear(), frame => frame.IsAbout(Ear.Plays(contest)));
    }

    [Fact]
    public async Task The_channel_tells_who_may_listen_and_for_how_long()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn(), other = await league.SignIn();
        await using (Ear stranger = await Ear.Open(league, player, token: "a.b.c"))
        {
            Assert.Equal("NOTIFY_CONNECT_DENY The token is not valid", await stranger.Status());
            // After the refusal there is no further frame.
            Assert.Null(await stranger.Next());
        }

        string token = await Ear.TokenOf(player);
        await using Ear ear = await Ear.Open(league, player, token);
        Assert.Equal("NOTIFY_CONNECT_OK", await ear.Status());
        // Only refusals are answered. The player's own claims and the plays of an unknown event
        // are accepted silently and take up two subjects.
        await ear.Subscribe("nonsense", Ear.Claims(other), Ear.Claims(player), $"/v1.prod.{Player.Space}.zarn.events.plays/{Guid.NewGuid()}");
        Assert.Equal("NOTIFY_SUBSCRIBE_DENY nonsense", await ear.Status());
        Assert.Equal($"NOTIFY_SUBSCRIBE_DENY {Ear.Claims(other)}", await ear.Status());
        string[] madeUp = [.. Enumerable.Range(0, 499).Select(_ => $"/v1.prod.{Player.Space}.zarn.events.plays/{Guid.NewGuid()}")];
        // Two subjects are taken, so 498 of these 499 fit and the last one is refused: a
        // connection can have 500.
        await ear.Subscribe(madeUp);
        Assert.Equal($"NOTIFY_SUBSCRIBE_DENY {madeUp[^1]}", await ear.Status());
        await ear.Say(new { op = "dance" });
        Assert.Equal("NOTIFY_PUBLISH_DENY dance", await ear.Status());
        // Another player's token is turned down, and the connection lives on with the token that
        // it was opened with, as the steps below show.
        await ear.Say(new { op = "token", token = await Ear.TokenOf(other) });
        Assert.Equal("NOTIFY_TOKEN_INVALID Another player's token", await ear.Status());

        // 118 steps of 30 seconds are 59 minutes, in which nothing but warnings of the coming end
        // may arrive. At 59.5 minutes there is silence, and at 60 the token has expired.
        for (int i = 0; i < 59 * 2; i++)
        {
            league.Time!.Advance(TimeSpan.FromSeconds(30));
            foreach (JsonNode frame in await ear.Hear())
                Assert.Equal("NOTIFY_TOKEN_TO_EXPIRE", (string?)frame["type"]);
        }
        league.Time!.Advance(TimeSpan.FromSeconds(30));
        Assert.Empty(await ear.Hear());
        league.Time.Advance(TimeSpan.FromSeconds(30));
        Assert.Equal("NOTIFY_TOKEN_EXPIRED", await ear.Status());
        // The expired token doesn't open a new connection either.
        await using (Ear late = await Ear.Open(league, player, token))
            Assert.Equal("NOTIFY_CONNECT_DENY NOTIFY_TOKEN_EXPIRED", await late.Status());
    }

    /// <summary>
    /// The second weakest at the same position, who gets the ball more often than the weakest. A kicker always has something to do.
    /// </summary>
    private static Athlete Starter(JsonNode contest, Athlete cheap) => contest["Players"]!.AsArray()
        .Select(athlete => EventStore.World.Athlete((Guid)athlete!["ZarnId"]!))
        .Where(athlete => athlete.Position == cheap.Position)
        .OrderBy(athlete => athlete.Ratings.Overall).ElementAt(cheap.Position == Position.K ? 0 : 1);
}
