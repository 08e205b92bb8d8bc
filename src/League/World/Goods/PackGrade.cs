namespace Zarn.League.World.Goods;

/// <summary>A strength of packs: the same for the whole league, a team, a position or a game.</summary>
/// <param name="Metal">The tag that gives the pack its look.</param>
/// <param name="Revision">One more with every change of price or cards.</param>
internal sealed record PackGrade(string Name, string Metal, int Coins, int Diamonds, PackDraw[] Draws, int Revision = 1)
{
    /// <summary>Whether the shop tells draw by draw what is in it, instead of one chance for each rarity.</summary>
    public bool IsDynasty => Draws.Length > 1;
}

/// <summary>Some cards of a pack.</summary>
/// <param name="Rarities">Percent for each.</param>
/// <param name="Top3">Only the best of their teams.</param>
internal sealed record PackDraw(int Cards, Dictionary<string, double> Rarities, bool Top3 = false);

/// <summary>Weights of positions and tiers. Where a team has nobody of a tier, the others share its part.</summary>
internal sealed record PackOdds(Dictionary<Position, int> Positions, Dictionary<Position, int[]> CommonTiers, int[] BetterTiers);
