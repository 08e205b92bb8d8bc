using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>Which cards may stand in a line-up.</summary>
internal sealed record ContestRules(PositionRule[] Positions, RarityRule[] Rarities, bool AllowBenchingFreeAgent = true)
{
    /// <summary>How many cards would have to be others for the active slots to keep the rules; 0 when they do.</summary>
    public int Missed(ReadOnlySpan<Card> active)
    {
        int missed = 0;
        foreach (PositionRule rule in Positions)
        {
            int count = 0;
            foreach (Card card in active)
                count += card.Pos == rule.Position ? 1 : 0;
            missed += Misses(rule.Min, rule.Max, count);
        }
        foreach (RarityRule rule in Rarities)
        {
            int count = 0;
            foreach (Card card in active)
                count += card.CardType == rule.Rarity ? 1 : 0;
            missed += Misses(rule.Min, rule.Max, count);
        }
        return missed;
    }

    /// <summary>A rule limits either the maximum or the minimum, never both.</summary>
    private static int Misses(int least, int? most, int count) => Math.Max(0, most is { } limit ? count - limit : least - count);
}

/// <summary>At most <paramref name="Max"/> active cards of a position or, without that, at least <paramref name="Min"/>.</summary>
internal sealed record PositionRule(Position Position, int Min = 0, int? Max = null);

/// <summary>The same for a kind of card.</summary>
internal sealed record RarityRule(string Rarity, int Min = 0, int? Max = null);
