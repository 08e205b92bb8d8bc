using Zarn.League.World;

namespace Zarn.League;

/// <summary>
/// Draws for the community's feed. The league has no brush of its own, so whoever starts it may lend it one. Asked on any thread,
/// and free to take its time.
/// </summary>
public interface IStudio
{
    /// <summary>Who speaks, as a PNG that is cut round: a thing, by its name among the pictures of clubs, on a colour.</summary>
    /// <param name="picture">"zarn" is the league itself, "whistle" a coach.</param>
    /// <param name="color">RRGGBB.</param>
    byte[] Author(string picture, string color);

    /// <summary>Three cards, as a JPEG. The one in the middle is what it is about.</summary>
    byte[] Cards(Card left, Card middle, Card right);

    /// <summary>How a game went: a JPEG and an MP4 that begins with it. Without the film where none can be made.</summary>
    (byte[] Picture, byte[]? Film) Game(GameCourse game);
}

/// <summary>A game as a film tells it.</summary>
/// <param name="Away">Team codes, like <paramref name="Home"/>.</param>
/// <param name="Quarters">How it stood at the end of each.</param>
public sealed record GameCourse(string Away, string Home, IReadOnlyList<QuarterScore> Quarters);

public sealed record QuarterScore(int Away, int Home);
