namespace Zarn.League.Football;

/// <summary>A whole game: its play-by-play and its injuries.</summary>
/// <param name="Plays">
/// In the order in which players get them. `PlayTime` says when each play would happen in a real game; a league at another pace replaces
/// it.
/// </param>
public sealed record PlayedGame(GameInfo Info, IReadOnlyList<Play> Plays, IReadOnlyList<Injury> Injuries)
{
    public int AwayScore => Plays[^1].AwayScore;

    public int HomeScore => Plays[^1].HomeScore;

    public bool Overtime => Plays[^1].Quarter > GameState.LastQuarter;
}
