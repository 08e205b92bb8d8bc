using System.Globalization;

namespace Zarn.League.World.Goods;

/// <summary>Writes down what a pack draws and, worked out from that, the odds that players are shown.</summary>
internal sealed class PackFiller(PackOdds odds)
{
    private const int Decimals = 6;
    private const string Any = "None";

    /// <param name="cards">Every card that may be in the pack.</param>
    /// <param name="place">The clubs or the position that the cards have in common, as tags; none for the whole league.</param>
    public (Draw[] Draws, Odds Odds) Fill(PackGrade grade, IReadOnlyList<PackCard> cards, params string[] place)
    {
        // No kicker is among the best of his club.
        if (!cards.Any(card => card.Top3))
            grade = grade with { Draws = [.. grade.Draws.Select(draw => draw with { Top3 = false })] };
        List<Draw> draws = [];
        List<(double Share, PackCard Card)> chances = [];
        int size = grade.Draws.Sum(draw => draw.Cards);
        foreach (PackDraw draw in grade.Draws)
        {
            List<PossibleItem> kinds = [];
            foreach (Kind kind in Kinds(draw, [.. cards.Where(card => card.Top3 || !draw.Top3)], place))
            {
                kinds.Add(new(1, 1, Math.Round(kind.Share, Decimals), [.. kind.Tags, .. draw.Top3 ? ["Top3"] : Array.Empty<string>(), "Card", "Level1"]));
                chances.AddRange(kind.Cards.Select(card => (kind.Share * draw.Cards / size / kind.Cards.Length, card)));
            }
            draws.Add(new Draw(draw.Cards, [.. kinds]));
        }
        return ([.. draws], Tell(grade, chances, cards));
    }

    private IEnumerable<Kind> Kinds(PackDraw draw, PackCard[] cards, string[] place)
    {
        double all = draw.Rarities.Values.Sum();
        return draw.Rarities.SelectMany(rarity =>
        {
            PackCard[] fitting = [.. cards.Where(card => card.Rarity == rarity.Key)];
            return (rarity.Key == ItemType.Common ? Commons(fitting) : Split(fitting, card => card.Tier, tier => odds.BetterTiers[tier - 1]))
                .SelectMany(kind => ByClub(kind, place))
                .Select(kind => kind with { Share = kind.Share * rarity.Value / all, Tags = [.. kind.Tags, rarity.Key] });
        });
    }

    /// <summary>Commons are dealt by position first, so that a pack is useful for a line-up.</summary>
    private IEnumerable<Kind> Commons(PackCard[] cards) =>
        Split(cards, card => card.Position, position => odds.Positions[position]).SelectMany(position =>
            Split(position.Cards, card => card.Tier, tier => odds.CommonTiers[position.Cards[0].Position][tier - 1])
                .Select(tier => tier with { Share = tier.Share * position.Share, Tags = [.. position.Tags, .. tier.Tags] }));

    private static IEnumerable<Kind> Split<TKey>(PackCard[] cards, Func<PackCard, TKey> by, Func<TKey, double> weight)
    {
        IGrouping<TKey, PackCard>[] groups = [.. cards.GroupBy(by).OrderBy(group => group.Key)];
        double all = groups.Sum(group => weight(group.Key));
        return groups.Select(group =>
            new Kind(weight(group.Key) / all, [group.Key is int tier ? $"Tier{tier}" : $"{group.Key}"], [.. group]));
    }

    /// <summary>No tag stands for "one of these two clubs", so each gets its share.</summary>
    private static IEnumerable<Kind> ByClub(Kind kind, string[] place) => place.Length < 2
        ? [kind with { Tags = [.. kind.Tags, .. place.Except(kind.Tags)] }]
        : kind.Cards.GroupBy(card => card.Club).Select(club =>
            new Kind(kind.Share * club.Count() / kind.Cards.Length, [.. kind.Tags, club.Key], [.. club]));

    private static Odds Tell(PackGrade grade, List<(double Share, PackCard Card)> chances, IReadOnlyList<PackCard> cards)
    {
        double Of(Func<PackCard, bool> fits) => chances.Where(chance => fits(chance.Card)).Sum(chance => chance.Share);
        double Shown(Func<PackCard, bool> fits) => Round(Of(fits));
        CardOdds Row(string kind, string position, Func<PackCard, bool> fits)
        {
            double all = Of(fits);
            return new(kind, position, [Enumerable.Range(1, 5).ToDictionary(
                tier => tier.ToString(CultureInfo.InvariantCulture), tier => Round(Of(card => fits(card) && card.Tier == tier) / all))]);
        }

        Position[] positions = [.. cards.Select(card => card.Position).Distinct().Order()];
        CardOdds[] better = grade.IsDynasty
            ? [Row("dynasty", Any, card => card.Rarity != ItemType.Common)]
            : [Row("premium", Any, card => card.Rarity == ItemType.Premium), Row("legendary", Any, card => card.Rarity == ItemType.Legendary)];
        return new Odds(
            [.. better, .. positions.Select(position => Row("common", $"{position}", card => card.Rarity == ItemType.Common && card.Position == position))],
            grade.IsDynasty ? [.. grade.Draws.Select(draw => Line(draw, cards))] : [],
            new RarityOdds(
                Shown(card => card.Rarity == ItemType.Premium),
                Shown(card => card.Rarity == ItemType.Legendary),
                Shown(card => card.Rarity == ItemType.Common)),
            positions.Length == 1 ? null : new PositionOdds(
                Shown(card => card.Position == Position.QB), Shown(card => card.Position == Position.RB), Shown(card => card.Position == Position.WR),
                Shown(card => card.Position == Position.TE), Shown(card => card.Position == Position.K)));
    }

    private static DrawOdds Line(PackDraw draw, IReadOnlyList<PackCard> cards)
    {
        int[] tiers = [.. cards.Where(card => draw.Rarities.ContainsKey(card.Rarity) && (card.Top3 || !draw.Top3)).Select(card => card.Tier)];
        string kind = draw.Rarities.ContainsKey(ItemType.Common) ? "common" : "dynasty";
        return new(kind, draw.Top3 ? "top3" : "all", draw.Cards, tiers.Min(), tiers.Max());
    }

    /// <summary>To a tenth of a percent, which is as exact as anybody reads it.</summary>
    private static double Round(double share) => Math.Round(share, 3);

    /// <summary>Cards that are equally likely, with the tags that pick exactly them.</summary>
    private sealed record Kind(double Share, string[] Tags, PackCard[] Cards);
}
