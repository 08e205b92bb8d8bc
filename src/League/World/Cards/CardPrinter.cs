/*
 * Appends to three collections that its owner reads once every athlete has been printed. The
 * public Print takes one athlete's line and calls the private one for each rarity, which walks the
 * levels from 1 to the top that the crafting tables allow. Ids come from the CardSeries, so a
 * card's face can name its offers before those are made.
 */
using Zarn.League.World.Goods;

namespace Zarn.League.World.Cards;

/// <summary>Turns the lines of the card file into the catalog's cards, with the offers that recycle them and raise their level.</summary>
internal sealed class CardPrinter(LeagueWorld world, CraftingTables crafting, Dictionary<string, BoosterRule> boosters, Guid dust, Guid coins)
{
    private const string Edition = "First edition";

    public List<CatalogItem> Items { get; } = [];
    public List<Offer> Offers { get; } = [];

    /// <summary>The cards that packs can draw.</summary>
    public CardPlaces Places { get; } = new();

    public void Print(AthleteCards cards)
    {
        Athlete athlete = world.Athlete(cards.Athlete);
        Print(cards, athlete, ItemType.Common, cards.Common);
        Print(cards, athlete, ItemType.Premium, cards.Premium);
        Print(cards, athlete, ItemType.Legendary, cards.Legendary);
        // Also made for athletes who aren't lent any more, because old line-ups still show these cards.
        Items.Add(new()
        {
            ItemId = cards.FreeAgent,
            NameId = $"free agent.{athlete.Name}",
            Type = cards.Lent ? ItemType.FreeAgent : ItemType.Token,
            Tags = cards.Lent ? ["Player", "FreeAgent", athlete.Club, $"{athlete.Position}", .. Marks(cards)] : ["Token"],
            Card = Face(athlete, ItemType.FreeAgent),
        });
    }

    /// <summary>
    /// A null series means that the athlete has no card of this rarity; then nothing is counted,
    /// added or offered.
    /// </summary>
    private void Print(AthleteCards cards, Athlete athlete, string rarity, CardSeries? series)
    {
        if (series is null)
            return;
        // Stands outside the loop because packs draw only cards of the first level: however many
        // levels follow, the rarity counts once.
        Places.Add(athlete, rarity, cards.Tier, cards.Top3);
        int top = crafting.TopLevel(rarity);
        Card face = Face(athlete, rarity) with { MaxLevel = top };
        for (int level = 1; level <= top; level++)
        {
            // Level 1 changes nothing in the series' id, so the first card carries exactly the id
            // from the card file.
            Guid id = series.Card(level);
            // The booster grows evenly and is written in hundredths: with First 150 and More 50,
            // level 3 gives (150 + 2 * 50) / 100.0 = 2.5.
            Items.Add(new()
            {
                ItemId = id,
                NameId = $"{rarity}.{athlete.Name}.{level}",
                Type = rarity,
                Tags = ["Player", "Card", athlete.Club, $"{athlete.Position}", rarity, $"Tier{cards.Tier}", $"Level{level}", .. Marks(cards)],
                Card = face with
                {
                    Level = level,
                    DustId = series.RecyclingOffer(level),
                    LevelUpId = level < top ? series.LevelUpOffer(level) : null,
                    Abilities = [new(series.Booster, (boosters[rarity].First + ((level - 1) * boosters[rarity].More)) / 100.0)],
                },
            });
            (int dustGiven, int coinsGiven) = crafting.Recycling(rarity, level);
            // Negative amounts are what the player gives up, here one copy of the card; positive
            // ones are what he receives.
            Offers.Add(Crafting(series.RecyclingOffer(level), "DustingOffer", athlete, new(id, -1), new(dust, dustGiven), new(coins, coinsGiven)));
            // The tables have no step for the top level, so asking for its next level would throw.
            if (level == top)
                continue;
            (int dustTaken, int coinsTaken) = crafting.NextLevel(rarity, level);
            Offers.Add(Crafting(
                series.LevelUpOffer(level), "LevelUpOffer", athlete, new(series.Card(level + 1), 1), new(id, -1), new(dust, -dustTaken), new(coins, -coinsTaken)));
        }
    }

    /// <summary>
    /// The free agent's item asks for these only if the athlete is lent, so "Star" can stand only
    /// on cards that must be owned.
    /// </summary>
    private static IEnumerable<string> Marks(AthleteCards cards)
    {
        if (cards.Top3)
            yield return "Top3";
        if (!cards.Lent)
            yield return "Star";
    }

    private static Offer Crafting(Guid id, string type, Athlete athlete, params ItemAmount[] items) =>
        new() { OfferId = id, NameId = $"{type}.{athlete.Name}", Type = type, Tags = ["fetch_delayed", type], Items = items };

    private static Card Face(Athlete athlete, string type) => new()
    {
        ZarnId = athlete.ZarnId,
        Name = athlete.Name,
        FirstName = athlete.FirstName,
        LastName = athlete.LastName,
        Pos = athlete.Position,
        Number = $"{athlete.Number}",
        Career = athlete.Career,
        Set = Edition,
        Team = athlete.Club,
        CardType = type,
    };
}
