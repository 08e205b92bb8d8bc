using System.Text.Json.Nodes;
using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>
/// Line-ups held only the ids of their cards, and lost their points when the store's files changed. This adds the cards' data.
/// </summary>
internal sealed class LineupsKeepTheirCards(Lazy<AthletesOf2025> old) : IMigration
{
    public void Run(Db db)
    {
        foreach ((Guid id, string content) in db.All($"select id, content from lineups", row => (row.Id(0), row.Text(1))))
        {
            JsonNode lineup = JsonNode.Parse(content)!;
            foreach (JsonNode? card in lineup["Active"]!.AsArray().Concat(lineup["Bench"]!.AsArray()))
                if (old.Value.Card((Guid)card!["CardId"]!) is { } known)
                    card["Face"] = Face(known);
            db.Run($"update lineups set content = {lineup.ToJsonString()} where id = {id}");
        }
    }

    private static JsonObject Face(OldCard card)
    {
        const decimal percent = 100;
        return new()
        {
            ["Athlete"] = card.Athlete.ZarnId,
            ["Club"] = card.Athlete.Club,
            ["Position"] = $"{card.Athlete.Position}",
            ["Type"] = card.Type,
            ["Adds"] = card.Booster is null ? [] : new JsonObject { [card.Booster] = card.Percent / percent },
        };
    }
}
