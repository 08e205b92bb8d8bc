using Zarn.League.World;

namespace Zarn.League;

/// <summary>
/// Draws pictures and films for the community's feed. The league can't draw, so the program that starts it may pass one in. Called on
/// any thread, and free to take its time.
/// </summary>
public interface IStudio
{
    /// <summary>The picture of a post's author, as a PNG that is cut round: one of the pictures of clubs, on a colour.</summary>
    /// <param name="picture">"zarn" is the league itself, "whistle" a coach.</param>
    /// <param name="color">RRGGBB.</param>
    byte[] Author(string picture, string color);

    /// <summary>Three cards, as a JPEG. The post is about the one in the middle.</summary>
    byte[] Cards(Card left, Card middle, Card right);

    /// <summary>How a game went: a JPEG, and an MP4 that begins with it. No film where none can be made.</summary>
    (byte[] Picture, byte[]? Film) Game(GameCourse game);
}

/// <summary>What a film tells of a game.</summary>
/// <param name="Away">Team codes, like <paramref name="Home"/>.</param>
/// <param name="Quarters">The score at the end of each.</param>
public sealed record GameCourse(string Away, string Home, IReadOnlyList<QuarterScore> Quarters);

public sealed record QuarterScore(int Away, int Home);
