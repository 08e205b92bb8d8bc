using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Toolbox.Football;

/// <summary>A place on the field as one number, from 0 at the away team's goal line to 100 at the home team's.</summary>
/// <param name="games">The season's games. In an unknown game, the team with the ball counts as the home team.</param>
public sealed class FieldRatio(GameplayScheduleManager games)
{
    private const int Midfield = 50;

    /// <summary>The number for a yard line in a team's half.</summary>
    public int GetFieldRatioFromYard(EventPlayData play, int yard, TeamId yardTerritory) =>
        yardTerritory == HomeTeamOf(play) ? EventPlayData.TerrainSize - yard : yard;

    /// <summary>The yard line for a number, and the team whose half it is in.</summary>
    public int GetYardFromFieldRatio(EventPlayData play, int fieldRatio, out TeamId yardTerritory)
    {
        TeamId home = HomeTeamOf(play);
        TeamId away = home == play.Play.Team ? play.Play.Opponent : play.Play.Team;
        bool isHome = fieldRatio > Midfield;
        yardTerritory = isHome ? home : away;
        return isHome ? EventPlayData.TerrainSize - fieldRatio : fieldRatio;
    }

    private TeamId HomeTeamOf(EventPlayData play) => games.GetGameplayScheduleForGameId(play.GameId)?.HomeTeam ?? play.Play.Team;
}
