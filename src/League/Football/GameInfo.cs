namespace Zarn.League.Football;

/// <summary>What a game's plays need to know from the schedule.</summary>
public sealed record GameInfo(string GameKey, string Away, string Home, SeasonType SeasonType)
{
    /// <summary>Unix seconds.</summary>
    public long Kickoff { get; init; }

    public string Team(Side side) => side == Side.Home ? Home : Away;

    public Side SideOf(string team) => team == Home ? Side.Home : Side.Away;
}
