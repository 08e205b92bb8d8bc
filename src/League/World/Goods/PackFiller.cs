using System.Globalization;

namespace Zarn.League.World.Goods;

/// <summary>Works out the draws of a pack, and from these the odds that players are shown.</summary>
internal sealed class PackFiller(PackOdds odds)
{
    private static readonly Position[] _positions = [Position.QB, Position.RB, Position.WR, Position.TE, Position.K];

    /// <param name="places">The cards to draw from: one place, or the two teams of a game.</param>
    public (Draw[] Draws, Odds Odds) Fill(PackGrade grade, params CardPlace[] places)
    {
        // Kickers are never among the three best of a team, so their packs can't ask for those.
        if (places.All(place => place.Counts(top3: true).Sum() == 0))
            grade = grade with { Draws = [.. grade.Draws.Select(draw => draw with { Top3 = false })] };
        var chances = new KindTable();
        double size = grade.Draws.Sum(draw => draw.Cards);
        Draw[] draws = [.. grade.Draws.Select(draw => new Draw(draw.Cards, Kinds(draw, places, draw.Cards / size, chances)))];
        return (draws, Tell(grade, chances, places));
    }

    /// <param name="part">The draw's share of the pack's cards.</param>
    /// <param name="chances">The chances of the whole pack, to which this draw's are added.</param>
    private PossibleItem[] Kinds(PackDraw draw, CardPlace[] places, double part, KindTable chances)
    {
        List<PossibleItem> kinds = [];
        double all = draw.Rarities.Values.Sum();
        foreach ((string rarity, double percent) in draw.Rarities)
        {
            if (rarity != ItemType.Common)
            {
                AddTiers(rarity, null, odds.BetterTiers, percent / all);
                continue;
            }
            // Common cards are drawn by position first, so that a pack has what a line-up needs.
            Position[] there = [.. _positions.Where(position => Count(rarity, position, null) > 0)];
            double weights = there.Sum(position => odds.Positions[position]);
            foreach (Position position in there)
                AddTiers(rarity, position, odds.CommonTiers[position], percent / all * odds.Positions[position] / weights);
        }
        return [.. kinds];

        double Count(string rarity, Position? position, int? tier) => places.Sum(place => place.Counts(draw.Top3).Sum(rarity, position, tier));

        void AddTiers(string rarity, Position? position, int[] tierWeights, double share)
        {
            double weights = 0;
            for (int tier = 1; tier <= tierWeights.Length; tier++)
                weights += Count(rarity, position, tier) > 0 ? tierWeights[tier - 1] : 0;
            for (int tier = 1; tier <= tierWeights.Length; tier++)
            {
                // Tags can't say "one of these two teams", so each team's cards are a kind of their own.
                foreach (CardPlace place in places)
                {
                    KindTable counts = place.Counts(draw.Top3);
                    double here = counts.Sum(rarity, position, tier);
                    if (here > 0)
                        AddKind(rarity, position, tier, place, here, share * tierWeights[tier - 1] / weights * here / Count(rarity, position, tier));
                }
            }
        }

        void AddKind(string rarity, Position? position, int tier, CardPlace place, double count, double share)
        {
            const int decimals = 6;
            // The client reads the kind of a first-time pack's card from the first tag, so a position stands there.
            string[] tags = [.. position is null ? Array.Empty<string>() : [$"{position}"], $"Tier{tier}", rarity, "Card", "Level1", .. place.Tags];
            kinds.Add(new(1, 1, Math.Round(share, decimals), draw.Top3 ? [.. tags, "Top3"] : tags));
            foreach (Position one in _positions)
                chances[rarity, one, tier] += position is null || one == position
                    ? share * part * place.Counts(draw.Top3)[rarity, one, tier] / count
                    : 0;
        }
    }

    private static Odds Tell(PackGrade grade, KindTable chances, CardPlace[] places)
    {
        Position[] positions = [.. _positions.Where(position => chances.Sum(position: position) > 0)];
        CardOdds[] better = grade.IsDynasty
            ? [Row(chances, "dynasty", null, ItemType.Premium, ItemType.Legendary)]
            : [Row(chances, "premium", null, ItemType.Premium), Row(chances, "legendary", null, ItemType.Legendary)];
        return new Odds(
            [.. better, .. positions.Select(position => Row(chances, "common", position, ItemType.Common))],
            grade.IsDynasty ? [.. grade.Draws.Select(draw => Line(draw, places))] : [],
            new RarityOdds(Round(chances.Sum(ItemType.Premium)), Round(chances.Sum(ItemType.Legendary)), Round(chances.Sum(ItemType.Common))),
            positions.Length == 1 ? null : new PositionOdds(
                Round(chances.Sum(position: Position.QB)), Round(chances.Sum(position: Position.RB)), Round(chances.Sum(position: Position.WR)),
                Round(chances.Sum(position: Position.TE)), Round(chances.Sum(position: Position.K))));
    }

    /// <summary>The share of each tier among cards of some rarities and, unless it is null, of one position.</summary>
    /// <param name="chances">The number of cards of each kind, or their odds.</param>
    public static CardOdds Row(KindTable chances, string name, Position? position, params string[] rarities)
    {
        double all = rarities.Sum(rarity => chances.Sum(rarity, position));
        return new(name, position?.ToString() ?? "None", [Enumerable.Range(1, KindTable.Tiers).ToDictionary(
            tier => tier.ToString(CultureInfo.InvariantCulture),
            tier => Round(rarities.Sum(rarity => chances.Sum(rarity, position, tier)) / all))]);
    }

    private static DrawOdds Line(PackDraw draw, CardPlace[] places)
    {
        int[] tiers = [.. Enumerable.Range(1, KindTable.Tiers)
            .Where(tier => draw.Rarities.Keys.Any(rarity => places.Any(place => place.Counts(draw.Top3).Sum(rarity, tier: tier) > 0)))];
        string kind = draw.Rarities.ContainsKey(ItemType.Common) ? "common" : "dynasty";
        return new(kind, draw.Top3 ? "top3" : "all", draw.Cards, tiers[0], tiers[^1]);
    }

    /// <summary>Rounds to a tenth of a percent; the shop shows no more.</summary>
    private static double Round(double share) => Math.Round(share, 3);
}
