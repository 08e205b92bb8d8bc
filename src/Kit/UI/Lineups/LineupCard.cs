using Zarn.UI.Cards;

namespace Zarn.UI.Lineups;

/// <summary>One place of a line-up as it is shown: a card with its points, or an empty place.</summary>
public sealed record LineupCard
{
    /// <summary>The card in it; null leaves the place empty.</summary>
    public CardFace? Face { get; init; }

    /// <summary>What stands under the card.</summary>
    public TextData Points { get; init; }

    /// <summary>Whether the points are there already, and not just expected.</summary>
    public bool IsEarned { get; init; }

    /// <summary>What an empty place asks for, such as "WR".</summary>
    public TextData Position { get; init; }

    /// <summary>Whether it is the place to fill next, which is orange.</summary>
    public bool IsNext { get; init; }

    /// <summary>Whether the next press is about this card.</summary>
    public bool IsSelected { get; init; }

    /// <summary>False once its game is over, and for what can't be chosen.</summary>
    public bool IsAvailable { get; init; } = true;

    /// <summary>Whether its athlete is playing.</summary>
    public bool IsLive { get; init; }

    /// <summary>A sign at its corner: a modifier, the red zone, undo, an injury.</summary>
    public CardMark? Mark { get; init; }
}
