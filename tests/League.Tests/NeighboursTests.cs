/*
 * Plays out thirty players acting together on one test league and checks that nothing they do is
 * refused as too much. The season test goes through eighteen weeks: all start their games, in the
 * first week they also join clans and buy, then they enter one event and chat, and the clock moves
 * on a week. Most requests go through Ask, which times them into _waits and fails on a status in
 * _tooMuch; the season test also searches the league's log for such refusals. The second test lets
 * a week of events pass unheard and then has all players catch up on it at once.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json.Nodes;
using Xunit.Abstractions;
using Zarn.League.Events;
using Zarn.League.Live;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.Tests.Clans;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>
/// Thirty players behind one address, whose games do everything at the same moment, at the usual limits. They share what the league allows an address.
/// </summary>
[Trait("Category", "Measures")]
public sealed class NeighboursTests(ITestOutputHelper output)
{
    /// <summary>
    /// Thirty players in clubs of ten make three clans. ErrorFrame is the chat frame type at which
    /// Talk fails.
    /// </summary>
    private const int Players = 30, Weeks = 18, ClubSize = 10, Messages = 5, Plenty = 1_000_000, ErrorFrame = 3;

    private const string Cdn = $"cdn/{Player.Space}", Space = $"gateway/v1/spaces/{Player.Space}";

    /// <summary>
    /// Fits rejects these three statuses alone. Another error, such as 404 or 500, passes it, so a
    /// step that must succeed compares its status with 200 as well.
    /// </summary>
    private static readonly int[] _tooMuch = [400, 413, 429];

    /// <summary>The time between two purchases. A player needs ten times as long to open a pack.</summary>
    private static readonly TimeSpan _look = TimeSpan.FromMilliseconds(200);

    /// <summary>What a game reads before its player has signed in, and after that.</summary>
    private static readonly string[] _before =
    [
        "health", $"{Cdn}/Android/Localization.json", $"{Cdn}/Android/EventCustomization.json", $"{Cdn}/Android/RetailContent.json", $"{Cdn}/Android/Datas.json", "health", "health",
        $"gateway/v2/spaces/{Player.Space}/parameters?parameterGroups=zarn-remote-settings%2Czarn-retries", "gateway/v2/profiles/me/iplocation",
    ], _after =
    [
        $"{Space}/items/all", $"{Space}/secondaryprimarymapping", $"{Space}/offers?tags=fetch_mandatory&limit=100", $"{Space}/offers?tags=fetch_mandatory&offset=100&limit=100", $"{Space}/offers/all",
        $"gateway/v2/spaces/{Player.Space}/entities?limit=20&tags=active&type=zarn.schedule", $"{Cdn}/EventV2/2025REG_Week1.json", $"{Cdn}/EventV2/2025REG_Week2.json", $"{Cdn}/News/index.json",
        $"{Cdn}/NewsV2/latest-news.json", $"{Cdn}/PlayersStatusV2/PlayersStatus-2025REG-1.json", $"{Cdn}/WeeklyProjections/WeeklyProjection_2025REG_1.json",
        $"{Cdn}/WeeklyProjections/RankByPosition_2025REG_1.json", "adunits/ads?gameId=961&version=1.0.0&platform=google", "health", "health", "health",
    ];

    /// <summary>
    /// Tasks of all players add to this at the same time, hence the concurrent bag. It is read and
    /// cleared only between stages, when none of them is running.
    /// </summary>
    private readonly ConcurrentBag<(string What, TimeSpan Took)> _waits = [];

    [Fact]
    public async Task In_a_season_nothing_that_players_do_is_too_much()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Pace = Pace.Test });
        Player[] players = [.. Enumerable.Range(0, Players).Select(_ => league.Stranger())];
        Catalog catalog = league.Server.Service<Catalog>();
        Offer[] shop = [.. catalog.Content.Offers.Where(offer => offer.Has("Shop") && offer.Public)];
        // One amount of a million for each of the three currencies, handed to each player in the
        // first week so that no purchase fails for want of money.
        ItemAmount[] wealth = [.. ((string[])[CurrencyTag.Soft, CurrencyTag.Hard, CurrencyTag.CardSlots]).Select(currency => new ItemAmount(catalog.Currency(currency), Plenty))];
        Guid[] clans = [];
        for (int week = 0; week < Weeks; week++)
        {
            // Taken before the week's first request, so that the line printed at the end shows the
            // growth of this week alone.
            long size = Size();
            await Together("start", (player, _) => StartGame(player));
            if (week == 0)
            {
                // This comes after the start stage, in which the players sign in, because the gift
                // is booked on their profiles.
                await Task.WhenAll(players.Select(player => league.Server.Service<Database>().Write(db => league.Server.Service<Inventory>().Give(db, player.ProfileId, wealth))));
                // The first of each ten founds a clan. Task.WhenAll keeps the order, so
                // clans[number / ClubSize] is a player's own clan: player 17 belongs to clans[1].
                clans = await Task.WhenAll(players.Chunk(ClubSize).Select((members, number) => members[0].Found($"Crew {number}")));
                // Players 0, 10 and 20 are the founders. For them the left side is true, and no
                // request to join is sent.
                await Together("join", async (player, number) => _ = number % ClubSize == 0 || Fits((await player.Ask(clans[number / ClubSize])).Status));
                await Together("buy everything", async (player, _) =>
                {
                    foreach (Product product in catalog.Content.Products)
                    {
                        await league.Server.FillPurse(player.ProfileId);
                        Reply paid = await player.Call("primaryStore/recordPurchase", new { ProductId = product.Id, OrderId = $"{Guid.NewGuid()}", PurchaseToken = "x" }, key: $"{Guid.NewGuid()}");
                        // The sync needs the transaction number from the reply to recordPurchase,
                        // so the two calls can't change places. Each purchase has fresh order and
                        // key values, and so can't be taken for a repetition of an earlier one.
                        await Ask("pay", () => player.Call("primaryStore/requestStoreSyncFromTransaction", new { TransactionIds = new[] { (string)paid.Json["VelmoraTransactionId"]! } }));
                    }
                    foreach (Offer offer in shop)
                    {
                        // The status must be exactly 200 here, as Ask alone would let through an
                        // offer refused for another reason.
                        Assert.Equal(200, await Ask("buy", () => player.Take(offer.OfferId, offer.Revision, key: $"{Guid.NewGuid()}")));
                        await Task.Delay(_look);
                    }
                });
            }
            (Contest contest, Guid[] five) = Choose(league);
            // All thirty enter the same event with the same five cards. Register gets the event as
            // JSON, of which only the Id is filled in here.
            await Together("enter", async (player, _) => Assert.Equal(200, await Ask("enter", () => player.Register(JsonNode.Parse($$"""{"Id":"{{contest.Id}}"}""")!, five, key: $"{Guid.NewGuid()}"))));
            await Together("talk", (player, number) => Talk(league, player, clans[number / ClubSize]));
            // Shifting by 10 divides by 1024: 5,242,880 bytes are printed as 5120 KB. The waits
            // must be printed before they are cleared.
            output.WriteLine($"Week {week + 1}: {(Size() - size) >> 10} KB more on disk, slowest {string.Join(", ", _waits.OrderByDescending(one => one.Took).Take(2).Select(one => $"{one.What} {one.Took.TotalSeconds:0.0} s"))}");
            _waits.Clear();
            // The clock moves only when all stages of the week are over. CatchUp then lets the
            // league work off the seven days before the next round looks for an event that hasn't
            // kicked off.
            league.Time!.Advance(TimeSpan.FromDays(7));
            await league.Server.CatchUp();
        }
        // The log also covers requests that don't go through Ask, such as recording a purchase or
        // signing in.
        Assert.DoesNotContain(league.Log, line => _tooMuch.Any(status => line.Contains($" refused: {status} ", StringComparison.Ordinal)));

        long Size() => Directory.GetFiles(league.Options.Data).Sum(file => new FileInfo(file).Length);

        // Runs one stage for all players in parallel and returns when the last is done, so stages
        // never overlap. Task.Run puts each player on the thread pool, so that one player's
        // synchronous work doesn't hold back the next one's start.
        async Task Together(string what, Func<Player, int, Task> act)
        {
            long begun = Stopwatch.GetTimestamp();
            await Task.WhenAll(players.Select((player, number) => Task.Run(() => act(player, number))));
            output.WriteLine($"  {what}: {Stopwatch.GetElapsedTime(begun).TotalSeconds:0.0} s");
        }
    }

    /// <summary>All of them come back after a cut at the same moment, and have missed everything of three events of nine games.</summary>
    [Fact]
    public async Task Whoever_was_cut_off_hears_all_that_was_said()
    {
        await using TestLeague league = await Fan.Start(Pace.Real);
        Player[] players = await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => league.SignIn()));
        // The first player's list serves for everybody, so all enter the same events.
        JsonNode[] contests = [.. (await players[0].Events()).Where(one => (string)one["Mode"]! == Contest.FreeAgents && one["Games"]!.AsArray().Count >= 9).Take(3)];
        // With three events each player follows six subjects: the plays of each event and the
        // player's own line-up in each.
        string[][] subjects = await Task.WhenAll(players.Select(async player =>
        {
            JsonNode[] lineups = await Task.WhenAll(contests.Select(async contest => (await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five))).Json));
            return (string[])[.. contests.Select(Ear.Plays), .. lineups.Select(Ear.Deck)];
        }));
        // The jump comes before any connection is opened, so everything about these events has to
        // come from the archive.
        await league.Server.Jump(league.Server.Now.AddDays(8));
        await league.Server.CatchUp();

        long begun = Stopwatch.GetTimestamp();
        (int Frames, long Characters, TimeSpan Took)[] heard = await Task.WhenAll(players.Zip(subjects, (player, missed) => Task.Run(async () =>
        {
            await using Ear ear = await Ear.Open(league, player);
            // Zero for each subject asks for everything from number 1 on.
            await ear.Say(new { op = "subscribe", subjects = missed, after = missed.ToDictionary(subject => subject, _ => 0) });
            List<JsonNode> frames = await ear.Hear();
            foreach (string subject in missed)
            {
                long[] numbers = [.. frames.Where(frame => frame.IsAbout(subject)).Select(frame => (long)frame["seq"]!)];
                // The numbers must run 1, 2, 3 and so on in the order heard. A gap, a repetition
                // or a swap fails, but a missing end wouldn't, which is why the count is compared
                // with the archive next.
                Assert.Equal(Enumerable.Range(1, numbers.Length).Select(number => (long)number), numbers);
                Assert.Equal(league.Server.Service<Database>().Read(db => league.Server.Service<LiveArchive>().Count(db, LiveSubject.Read(subject)!, league.Server.Now)), numbers.Length);
            }
            // A frame without content counts as zero characters. The time runs from the common
            // start, so it includes waiting behind other players.
            return (frames.Count, frames.Sum(frame => (long)(frame["content"]?.ToString().Length ?? 0)), Stopwatch.GetElapsedTime(begun));
        })));
        output.WriteLine($"{heard[0].Frames} frames with {heard[0].Characters >> 10} KB each: {heard.Min(one => one.Took).TotalSeconds:0.0} to {heard.Max(one => one.Took).TotalSeconds:0.0} s");
    }

    private static bool Fits(int status) => !_tooMuch.Contains(status);

    /// <summary>
    /// A player's requests go one after another; only different players overlap. It runs each week,
    /// so each player signs in again each week.
    /// </summary>
    private async Task StartGame(Player player)
    {
        foreach (string path in _before)
            await Ask(path, () => player.Get(path));
        await player.SignIn();
        foreach (string path in _after)
            await Ask(path, () => player.Get(path));
        await Ask("inventory", () => player.Call("playerInventory/requestInventoryAll", new { player.ProfileId }));
        await Ask("redeem", () => player.Backend("events", "events/lineups/redeem", new { }, key: $"redeem:{Guid.NewGuid()}"));
    }

    /// <summary>An event that is open to everybody, and the best line-up in it.</summary>
    private static (Contest Contest, Guid[] Five) Choose(TestLeague league)
    {
        // Only events that haven't kicked off by league time qualify. If there were none, MaxBy
        // would give null and the test would fail here.
        Contest contest = league.Server.Service<ContestBook>().Unfinished.Where(contest => contest.Kickoff > league.Server.Now && contest.Mode == Contest.FreeAgents).MaxBy(contest => contest.Kickoff)!;
        // Cards without a salary in this event are dropped first, which is what lets the candidate
        // read Value without a check.
        return (contest, [.. Scout.Pick(contest,
        [
            .. from item in league.Server.Service<Catalog>().WithTags(["FreeAgent"])
               where contest.SalaryOf(item.Card!) is not null
               select new Scout.Candidate(item.ItemId, item.Card!, contest.SalaryOf(item.Card!)!.Value, 1),
        ])!.Select(card => card.CardId)]);
    }

    private static async Task Talk(TestLeague league, Player player, Guid clan)
    {
        await using Ear chat = await Ear.OpenChat(league, player, clan);
        for (int message = 0; message < Messages; message++)
            await chat.Say(new { Type = 1, Key = Guid.NewGuid(), Payload = new { Message = "Who calls the coach in the last quarter?" } });
        // The clan's other members talk at the same time, so up to fifty messages may pass by.
        // Only the player's own five end the loop; any error frame on the way fails the test.
        for (int own = 0; own < Messages;)
        {
            JsonNode frame = (await chat.Next())!;
            Assert.NotEqual(ErrorFrame, (int)frame["Type"]!);
            own += (int)frame["Type"]! == 1 && (Guid)frame["MemberId"]! == player.ProfileId ? 1 : 0;
        }
    }

    private async Task<int> Ask(string what, Func<Task<Reply>> ask)
    {
        long begun = Stopwatch.GetTimestamp();
        Reply reply = await ask();
        // Only the part after the last slash is kept, so a path ending in Android/Datas.json is
        // listed as Datas.json. The wait is noted before the status is checked.
        _waits.Add((what.Split('/')[^1], Stopwatch.GetElapsedTime(begun)));
        Assert.True(Fits(reply.Status), $"{what}: {reply.Status} {reply.Text}");
        return reply.Status;
    }
}
