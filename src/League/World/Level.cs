namespace Zarn.League.World;

/// <summary>A manager level: the experience it spans and what reaching it gives, in currencies.</summary>
public sealed record Level(int Experience, ItemAmount[] Rewards);
