using Zarn.UI.Cards;

namespace Zarn.UI.Lineups;

/// <summary>What an <see cref="AthleteRow"/> tells of an athlete. What is empty isn't shown.</summary>
public sealed record AthleteLine
{
    public required CardFace Face { get; init; }

    /// <summary>Such as "T. Banks".</summary>
    public required TextData Name { get; init; }

    /// <summary>Below the name: number and team, or position and number.</summary>
    public TextData Detail { get; init; }

    /// <summary>What the card adds, in the colour of its rarity.</summary>
    public TextData Bonus { get; init; }

    public TextData Salary { get; init; }

    public TextData Points { get; init; }

    /// <summary>Below the points: what was projected, or the place among others.</summary>
    public TextData Note { get; init; }

    /// <summary>Its colour, where it says whether the points are more or less than that.</summary>
    public ColorSetting NoteColor { get; init; } = Palette.TextDiamond3;

    /// <summary>Whether the points count; if not, they step back.</summary>
    public bool Counts { get; init; } = true;

    /// <summary>False for an athlete who isn't on the field, or can't be chosen.</summary>
    public bool IsAvailable { get; init; } = true;

    /// <summary>A sign at the corner of his card: what may keep him from playing.</summary>
    public CardMark? Mark { get; init; }

    /// <summary>Whether the coach raises what he earns at the moment.</summary>
    public bool IsBoosted { get; init; }

    /// <summary>Whether the card is in the line-up already.</summary>
    public bool IsInUse { get; init; }
}
