/*
 * Gives a league's folder a rich history and reads that history back for comparison. Play acts as
 * one client through the opening days of a season, moving the clock with Pass between its steps,
 * and Done stops it at the first refusal. It leaves four events begun or over, one to come, a
 * purchase without its goods and a claim that still waits. Remember signs in with the same device
 * and turns what the league answers into a JSON object, whose text has to come out the same
 * whenever nothing has changed.
 */
using System.Text.Json.Nodes;
using Zarn.League.Claims;
using Zarn.League.Storage;
using Zarn.League.Tests.Clans;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Past;

/// <summary>A player with some history: cards, an account, events that are over, one that is running and one to come.</summary>
internal static class Veteran
{
    /// <summary>
    /// PastTests signs in to kept folders with this name and password, so changing either locks it
    /// out of the folders that were made with the old ones. The name also serves as the clan's
    /// name, by which Remember finds it.
    /// </summary>
    public const string Account = "Veteran", Password = "a long afternoon";

    /// <summary>
    /// Play and Remember both sign in with this id, which is how Remember reaches the profile that
    /// Play has built up.
    /// </summary>
    public static readonly Guid Device = new("7d3c1f52-0c8e-4b56-8f1c-51a3de0c9a11");

    private const string Rushing = "ae97ba94-d0ed-482f-8f6d-05584ef8aa38";

    private static readonly Guid _coins = new("523c53b1-0213-3cab-1f01-b99cfcc213ee");

    /// <summary>
    /// Kick-offs in UTC. New York is four hours behind in September, so 00:15 on the 5th is 20:15
    /// on Thursday the 4th, and the Sunday games start at 13:00 and 16:25 there.
    /// </summary>
    private static readonly DateTime _thursdayNight = new(2025, 9, 5, 0, 15, 0, DateTimeKind.Utc);
    private static readonly DateTime _sundayEarly = new(2025, 9, 7, 17, 0, 0, DateTimeKind.Utc);
    private static readonly DateTime _sundayLate = new(2025, 9, 7, 20, 25, 0, DateTimeKind.Utc);

    /// <summary>Plays two days of a league at its usual pace.</summary>
    public static async Task Play(TestLeague league)
    {
        Player player = await league.SignIn(Device);
        var face = new { NickName = Account, Obj = new { Avatar = "", AvatarBackground = "1A8F3C", ManagerLevel = 1 } };
        await Done(player.Send(HttpMethod.Post, $"gateway/v1/profiles/{player.ProfileId}/persona?spaceId={Player.Space}", face));
        await Done(player.Call("velmoraConnect/launchVelmoraConnectAuthentication", new { Name = Account, Password, Create = true }));
        foreach (string offer in (string[])["ftue.Welcome pack", "ftue.Starter pack", "ftue.Build a line-up", "ftue.Live play"])
            await Done(player.Take(EventStore.Content.Offers.First(one => one.NameId == offer)));

        await player.Found(Account);
        // Made before Accept runs, which needs at least one pending claim. The one named "waiting"
        // follows after Accept, so it's still pending when Play ends.
        await Reward("taken");
        // Paid for, but the game was closed before the goods arrived.
        await Done(player.Call("primaryStore/recordPurchase", new { ProductId = EventStore.Content.Products[0].Id, OrderId = Account, PurchaseToken = "" }));

        // Thursday night, with everything that a manager can do during a game.
        JsonNode thursday = (await player.Events())[0];
        // Six cards are picked together, so that no athlete appears twice: the first five start
        // and the sixth, a running back, sits on the bench until the swap.
        Guid[] cards = Best(thursday, [.. Fan.Five, Position.RB]);
        await Done(player.Register(thursday, cards[..5], cards[5..]));
        await Pass(league, _thursdayNight.AddMinutes(2));
        await Done(player.Event(thursday, "modifiers", new { modifiers = new[] { new { modifierId = Rushing, slotId = 1, free = true } } }, version: 2));
        await Done(player.Event(thursday, $"games/{thursday["Games"]![0]!["Id"]}/coachbooster", new { }));
        await Pass(league, _thursdayNight.AddMinutes(7));
        // The members are called athlete ids but carry card ids. The card at index 1 leaves active
        // slot 1 for the only benched card, in bench slot 0.
        object swap = new { Swaps = new[] { new { ActiveAthleteId = cards[1], BenchedAthleteId = cards[5], ActiveSlotId = 1, BenchedSlotId = 0 } } };
        await Done(player.Event(thursday, "lineups/swap", swap));
        await Pass(league, _sundayEarly.AddMinutes(-10));

        // Sunday: own cards in the early games, whose rewards aren't taken yet, and in the late ones, which are running.
        await Enter(player, "Sunday Early Slate");
        await Enter(player, "Sunday Early");
        await Pass(league, _sundayLate.AddMinutes(-10));
        await Accept(player);
        await player.SignIn();
        await Enter(player, "Sunday Late Slate");
        await Pass(league, _sundayLate.AddMinutes(5));
        // Entered while the late games are running, so this is the event that is still to come
        // when Play ends.
        await Enter(player, "Sunday Night");
        await Reward("waiting");

        // Writes the claim of 250 coins straight into the database, since it's the league and not
        // the client that gives rewards.
        Task Reward(string name) => league.Server.Service<Database>().Write(db =>
            league.Server.Service<ClaimBook>().Make(db, player.ProfileId, name, "Events", new { }, [new(_coins, 250)]));
    }

    /// <summary>Everything that must stay the same when the league is updated. Numbers are read over the wire, as a client does it.</summary>
    public static async Task<JsonObject> Remember(TestLeague league)
    {
        Player player = await league.SignIn(Device);
        JsonArray lineups = (await player.Backend("events", "events/lineups")).Json["PlayerLineups"]!.AsArray();
        JsonObject events = [];
        // Sorted by id, because the comparison is made on JSON text, where the same events in
        // another order would count as a change.
        foreach (JsonNode lineup in lineups.Select(lineup => lineup!).OrderBy(lineup => (string)lineup["EventId"]!, StringComparer.Ordinal))
        {
            string id = (string)lineup["EventId"]!;
            JsonNode ranking = (await player.Backend("leaderboard", $"events/{id}/positions?start=0&end=3", version: 3)).Json;
            JsonNode own = (await player.Backend("leaderboard", $"events/{id}/positions/profiles/me", version: 2)).Json;
            JsonNode score = (await player.Backend("deckscores", $"events/{id}/deckscore", version: 2)).Json;
            events[id] = new JsonObject
            {
                ["cards"] = Texts(lineup["ActiveSlots"]!.AsArray().Concat(lineup["BenchedSlots"]!.AsArray()), "CardId"),
                ["redeemed"] = (bool)lineup["Redeemed"]!,
                ["live"] = (bool)ranking["IsLive"]!,
                ["score"] = (decimal)score["TotalScore"]!,
                ["position"] = (int)own["Position"]!,
                ["managers"] = (int)own["ProfileCount"]!,
                ["leaders"] = Texts(ranking["Positions"]!.AsArray(), "PlayerName", "Score"),
            };
        }
        JsonArray items = (await player.Call("playerInventory/requestInventoryAll", new { player.ProfileId })).Json["Items"]!.AsArray();
        JsonArray claims = (await player.Get($"gateway/v1/profiles/{player.ProfileId}/claims?spaceId={Player.Space}")).Json["Claims"]!.AsArray();
        // The schedule isn't in the answer itself, which only tells where to get it. Player.Send
        // resolves that address against the server's own, so it may be relative or absolute.
        string schedule = (string)(await player.Get($"gateway/v2/spaces/{Player.Space}/entities?type=zarn.schedule")).Json["Entities"]![0]!["ExtendedStorage"]!["GetUrl"]!;
        // Items are sorted, but claims, clubs, games, scores and the table keep the order in which
        // the league sends them, so a new order there counts as a change too. Renaming or dropping
        // a key breaks the comparison with memories that have it.
        return new JsonObject
        {
            ["profile"] = player.ProfileId,
            ["now"] = league.Server.Now,
            ["items"] = Texts(items.OrderBy(item => (string)item!["ItemId"]!, StringComparer.Ordinal), "ItemId", "Quantity"),
            ["claims"] = Texts(claims, "CorrelationKey", "State"),
            ["events"] = events,
            ["clubs"] = Texts((await player.Clans(HttpMethod.Get, $"clans?pageSize=10&offset=0&name={Account}")).Json["Clans"]!.AsArray(), "Name", "OwnerId"),
            ["games"] = Texts((await player.Get(schedule)).Json["Schedule"]!.AsArray(), "GameKey", "AwayTeam", "HomeTeam", "DateTimeUTC", "Status"),
            ["scores"] = Texts((await player.Backend("leagueinfo", "scores/2025REG/1")).Json.AsArray(), "GameKey", "AwayScore", "HomeScore"),
            ["table"] = Texts((await player.Backend("leagueinfo", "standings/2025REG")).Json.AsArray(), "Team", "Wins", "Losses"),
        };
    }

    /// <summary>
    /// Enters the Rookie event of that title with the player's own common cards where he has
    /// fitting ones, and with free agents in the other positions. The inventory is read anew for
    /// each entry, so the choice follows what he holds at that moment.
    /// </summary>
    private static async Task Enter(Player player, string name)
    {
        JsonNode contest = (await player.Events()).First(one => (string)one["TitleEventName"]! == name && (string)one["Type"]! == "Rookie");
        HashSet<Guid> held = [.. (await player.Call("playerInventory/requestInventoryAll", new { player.ProfileId })).Json["Items"]!.AsArray().Select(item => (Guid)item!["ItemId"]!)];
        // Own cards may cost a fifth of the cap each, so that five of them always fit. With a cap
        // of 50,000 that is 10,000 for each.
        double dearest = (int)contest["Constraint"]!["SalaryCap"]! / (double)Fan.Five.Length;
        HashSet<Guid> athletes = [.. contest["Players"]!.AsArray().Where(athlete => (int)athlete!["Salary"]! <= dearest).Select(athlete => (Guid)athlete!["ZarnId"]!)];
        Guid[] free = Best(contest, Fan.Five);
        // Removing the card from the held ones is both the test that he has it and what keeps it
        // from being picked twice. It must stay the last condition, and the query must stay lazy:
        // FirstOrDefault stops at the first match, whereas sorting would use up every fitting
        // card. If nothing matches, the free agent for that position is taken.
        Guid[] own = [.. Fan.Five.Zip(free, (position, other) => EventStore.Content.Items
            .Where(item => item.Type == ItemType.Common && item.Card!.Pos == position && athletes.Contains(item.Card.ZarnId) && held.Remove(item.ItemId))
            .Select(item => item.ItemId).FirstOrDefault(other))];
        await Done(player.Register(contest, own));
    }

    /// <summary>The best free agents whose salaries surely fit under the event's cap.</summary>
    private static Guid[] Best(JsonNode contest, Position[] positions)
    {
        // With five positions and a cap of 50,000 the limit is 12,500, and five such salaries make
        // 62,500. The line-up therefore fits only as long as a free agent counts for no more than
        // 80% of his athlete's salary.
        double dearest = (int)contest["Constraint"]!["SalaryCap"]! / (positions.Length * 0.8);
        List<Athlete> chosen = [];
        foreach (Position position in positions)
        {
            // Takes the dearest athlete within the limit who plays the position, is lent and isn't
            // chosen yet, so a position that is asked for twice gets two athletes. First throws if
            // nobody is left.
            chosen.Add(contest["Players"]!.AsArray().Where(athlete => (int)athlete!["Salary"]! <= dearest)
                .OrderByDescending(athlete => (int)athlete!["Salary"]!)
                .Select(athlete => EventStore.World.Athlete((Guid)athlete!["ZarnId"]!))
                .First(athlete => athlete.Position == position && EventStore.IsLent(athlete) && !chosen.Contains(athlete)));
        }
        return [.. chosen.Select(athlete => EventStore.Card(athlete, ItemType.FreeAgent))];
    }

    /// <summary>
    /// Accepts the first pending claim and throws if there is none.
    /// </summary>
    private static async Task Accept(Player player)
    {
        JsonNode claim = (await player.Get($"gateway/v1/profiles/{player.ProfileId}/claims?spaceId={Player.Space}&state=pending")).Json["Claims"]![0]!;
        await Done(player.Send(HttpMethod.Put, $"gateway/v1/profiles/{player.ProfileId}/claims/{claim["ClaimId"]}", new { state = "accepted" }));
    }

    /// <summary>
    /// Reading Json throws unless the status is 200, so a refused step ends Play at once instead of
    /// leaving a gap in the history.
    /// </summary>
    private static async Task Done(Task<Reply> call) => _ = (await call).Json;

    /// <summary>
    /// Moves the clock minute by minute and lets the server catch up after each, so that nothing is
    /// skipped in one leap. It stops at the first step that isn't before the given time: from
    /// 00:14:30 to 00:17 it ends at 00:17:30. A time that has passed already changes nothing.
    /// </summary>
    private static async Task Pass(TestLeague league, DateTime until)
    {
        while (league.Server.Now < until)
        {
            league.Time!.Advance(TimeSpan.FromMinutes(1));
            await league.Server.CatchUp();
        }
    }

    /// <summary>A line of text for each entry, which makes differences easy to read.</summary>
    private static JsonArray Texts(IEnumerable<JsonNode?> entries, params string[] members) =>
        [.. entries.Select(entry => JsonValue.Create(string.Join(' ', members.Select(member => entry![member]?.ToString()))))];
}
