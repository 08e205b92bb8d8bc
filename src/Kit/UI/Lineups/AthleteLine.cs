using Zarn.UI.Cards;

namespace Zarn.UI.Lineups;

/// <summary>The texts of an athlete in an <see cref="AthleteRow"/>. Empty ones aren't shown.</summary>
public sealed record AthleteLine
{
    public required CardFace Face { get; init; }

    /// <summary>Such as "T. Banks".</summary>
    public required TextData Name { get; init; }

    /// <summary>Below the name: number and team, or position and number.</summary>
    public TextData Detail { get; init; }

    /// <summary>The card's bonus, after the icon of its ability, in the colour of its rarity.</summary>
    public TextData Bonus { get; init; }

    public TextData Salary { get; init; }

    public TextData Points { get; init; }

    /// <summary>Shown below the points: the projected points, or the rank.</summary>
    public TextData Note { get; init; }

    /// <summary>The colour of the note, which can tell whether the points are above or below the projection.</summary>
    public ColorSetting NoteColor { get; init; } = Palette.TextDiamond3;

    /// <summary>Whether the points count. If not, they are faint.</summary>
    public bool Counts { get; init; } = true;

    /// <summary>False for an athlete who isn't on the field, or can't be chosen.</summary>
    public bool IsAvailable { get; init; } = true;

    /// <summary>A sign on the corner of his card, such as that of an injury.</summary>
    public CardMark? Mark { get; init; }

    /// <summary>Whether the coach boosts his points at the moment.</summary>
    public bool IsBoosted { get; init; }

    /// <summary>Whether the card is in the line-up already.</summary>
    public bool IsInUse { get; init; }
}
