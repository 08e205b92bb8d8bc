namespace Zarn.League.Football;

/// <summary>A whole game: its play-by-play and its injuries.</summary>
/// <param name="Plays">
/// In the order in which they are told. `PlayTime` says when each would happen in a real game; whoever plays the game
/// at another pace puts in its own.
/// </param>
public sealed record PlayedGame(GameInfo Info, IReadOnlyList<Play> Plays, IReadOnlyList<Injury> Injuries)
{
    public int AwayScore => Plays[^1].AwayScore;

    public int HomeScore => Plays[^1].HomeScore;

    public bool Overtime => Plays[^1].Quarter > GameState.LastQuarter;
}
