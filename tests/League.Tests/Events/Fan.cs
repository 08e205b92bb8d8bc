using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

/// <summary>The requests that players make in events.</summary>
internal static class Fan
{
    /// <summary>Positions of a line-up that every regular event allows.</summary>
    public static readonly Position[] Five = [Position.QB, Position.RB, Position.WR, Position.WR, Position.TE];

    /// <summary>A league with all kinds of cards, in which games take minutes.</summary>
    public static Task<TestLeague> Start(Pace pace = Pace.Test, StoreContent? store = null) =>
        TestLeague.Start(options => options with { Store = store ?? EventStore.Content, Pace = pace });

    /// <summary>The events of a week, in their order.</summary>
    public static async Task<List<JsonNode>> Events(this Player player, int week = 1, string season = "2025REG") =>
        [.. (await player.Get($"cdn/{Player.Space}/EventV2/{season}_Week{week}.json")).Json["Obj"]!["Events"]!.AsArray().Select(one => one!["Obj"]!)];

    /// <summary>The first event of a difficulty. It is about the week's first game only.</summary>
    public static async Task<JsonNode> Event(this Player player, string type, int week = 1) => (await player.Events(week)).First(one => (string)one["Type"]! == type);

    public static Guid Id(this JsonNode contest) => (Guid)contest["Id"]!;

    /// <summary>Cards of the cheapest athletes at these positions, nobody twice.</summary>
    public static Guid[] Choose(this JsonNode contest, string rarity, params Position[] positions) =>
        [.. contest.Athletes(positions).Select(athlete => EventStore.Card(athlete, rarity))];

    /// <summary>The cheapest athletes at these positions whom anybody can field, nobody twice.</summary>
    public static Athlete[] Athletes(this JsonNode contest, params Position[] positions)
    {
        List<Athlete> chosen = [];
        foreach (Position position in positions)
        {
            chosen.Add(contest["Players"]!.AsArray()
                .OrderBy(athlete => (int)athlete!["Salary"]!)
                .Select(athlete => EventStore.World.Athlete((Guid)athlete!["ZarnId"]!))
                .First(athlete => athlete.Position == position && EventStore.IsLent(athlete) && !chosen.Contains(athlete)));
        }
        return [.. chosen];
    }

    public static Task<Reply> Register(this Player player, JsonNode contest, Guid[] active, Guid[]? bench = null, string? key = null) =>
        player.Event(contest, "lineups/register", new { activeSlots = Slots(active), benchedSlots = Slots(bench ?? []) }, key: key);

    /// <summary>Sends a request about an event.</summary>
    public static Task<Reply> Event(this Player player, JsonNode contest, string path, object body, int version = 1, string? key = null) =>
        player.Backend("events", $"events/{contest.Id()}/{path}", body, key, version);

    public static async Task<JsonNode> Score(this Player player, JsonNode contest) =>
        (await player.Backend("deckscores", $"live/events/{contest.Id()}/decks/{Guid.NewGuid()}/deckscore", version: 2)).Json;

    /// <summary>Adds a copy of each item to a player's collection.</summary>
    public static Task Give(this TestLeague league, Player player, params IEnumerable<Guid> items) => league.Server.Service<Database>().Write(db =>
    {
        foreach (Guid item in items)
            league.Server.Service<Inventory>().Change(db, player.ProfileId, item, 1);
    });

    private static JsonArray Slots(Guid[] cards) =>
        [.. cards.Select((card, place) => JsonSerializer.SerializeToNode(new { id = place, cardId = card }))];
}
