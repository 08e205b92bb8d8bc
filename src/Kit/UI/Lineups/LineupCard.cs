using Zarn.UI.Cards;

namespace Zarn.UI.Lineups;

/// <summary>The contents of a slot in a line-up: a card with its points, or nothing yet.</summary>
public sealed record LineupCard
{
    /// <summary>The card; null for an empty slot.</summary>
    public CardFace? Face { get; init; }

    /// <summary>The points, shown below the card.</summary>
    public TextData Points { get; init; }

    /// <summary>Whether the points were scored already, and aren't just projected.</summary>
    public bool IsEarned { get; init; }

    /// <summary>The position that an empty slot is for, such as "WR".</summary>
    public TextData Position { get; init; }

    /// <summary>Whether this slot is to be filled next. It is orange then.</summary>
    public bool IsNext { get; init; }

    /// <summary>Whether the card is selected, so that the next action is about it.</summary>
    public bool IsSelected { get; init; }

    /// <summary>False after its game, and for a card that can't be chosen.</summary>
    public bool IsAvailable { get; init; } = true;

    /// <summary>Whether its athlete is playing.</summary>
    public bool IsLive { get; init; }

    /// <summary>A sign on its corner: a modifier, the red zone, undo, an injury.</summary>
    public CardMark? Mark { get; init; }
}
