namespace Zarn.League.World.Goods;

/// <summary>A card that can be in a pack: always one of the first level.</summary>
internal sealed record PackCard(string Club, Position Position, string Rarity, int Tier, bool Top3);
