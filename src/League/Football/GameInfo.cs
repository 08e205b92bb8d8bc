namespace Zarn.League.Football;

/// <summary>Which game is played: all that a game's plays need to know of the schedule.</summary>
public sealed record GameInfo(string GameKey, string Away, string Home, SeasonType SeasonType)
{
    /// <summary>Unix seconds.</summary>
    public long Kickoff { get; init; }

    public string Team(Side side) => side == Side.Home ? Home : Away;

    public Side SideOf(string team) => team == Home ? Side.Home : Side.Away;
}
