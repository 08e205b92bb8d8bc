namespace Zarn.Store.Cards;

/// <summary>A modifier that the player owns copies of. Played on a card, it multiplies some of its points for a while.</summary>
public sealed record ModifierValue : BaseCard
{
    /// <summary>What the league calls it; <see cref="ModifiersDatas"/> has what players read.</summary>
    public string Name { get; init; } = "";

    /// <summary>How long it works, in seconds of the game's clock.</summary>
    public int Time { get; init; }

    public int Level { get; init; }

    /// <summary>What it costs in adrenaline where it isn't owned.</summary>
    public int Cost { get; init; }
}
