namespace Zarn.Store.Cards;

/// <summary>A modifier that the player owns copies of. When it is played on a card, it multiplies some of its points for a while.</summary>
public sealed record ModifierValue : BaseCard
{
    /// <summary>The league's name for it; <see cref="ModifiersDatas"/> has the one that players read.</summary>
    public string Name { get; init; } = "";

    /// <summary>How long it works, in seconds of the game clock.</summary>
    public int Time { get; init; }

    public int Level { get; init; }

    /// <summary>The price in adrenaline for a player who has no copy.</summary>
    public int Cost { get; init; }
}
