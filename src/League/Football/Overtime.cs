namespace Zarn.League.Football;

/// <summary>Decides when overtime ends: each side gets the ball once, then the next points win.</summary>
internal sealed class Overtime
{
    private readonly bool[] _hadBall = new bool[2];

    public void Note(Snap snap) => _hadBall[(int)(snap.Kind == SnapKind.Kickoff ? snap.Team.Other() : snap.Team)] = true;

    public bool Decides(GameState now)
    {
        if (!now.Overtime || now.AwayScore == now.HomeScore)
            return false;
        Side behind = now.HomeScore < now.AwayScore ? Side.Home : Side.Away;
        bool stillPlaying = now.Next.Team == behind && now.Next.Kind != SnapKind.Kickoff;
        return _hadBall[(int)behind] && !stillPlaying;
    }
}
