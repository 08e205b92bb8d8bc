namespace Zarn.League.World.Goods;

/// <summary>A strength of pack, such as the cheapest. Each is sold for the whole league, for teams, for positions and for games.</summary>
/// <param name="Metal">The tag that gives the pack its look.</param>
/// <param name="Revision">Must rise with every change of price or cards.</param>
internal sealed record PackGrade(string Name, string Metal, int Coins, int Diamonds, PackDraw[] Draws, int Revision = 1)
{
    /// <summary>Whether the shop lists the pack draw by draw, instead of one chance for each rarity.</summary>
    public bool IsDynasty => Draws.Length > 1;
}

/// <summary>A number of cards in a pack that are drawn by the same odds.</summary>
/// <param name="Rarities">The chance of each rarity, in percent.</param>
/// <param name="Top3">Whether only the three best athletes of each team can be drawn.</param>
internal sealed record PackDraw(int Cards, Dictionary<string, double> Rarities, bool Top3 = false);

/// <summary>How often packs draw each position and tier, compared with the others. Tiers in which a team has nobody are left out.</summary>
internal sealed record PackOdds(Dictionary<Position, int> Positions, Dictionary<Position, int[]> CommonTiers, int[] BetterTiers);
