using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Migrations;

/// <summary>Rivals had a team's picture, but not the colour behind it. This adds the colour.</summary>
internal sealed class RivalsShowTheirColours(LeagueWorld world) : IMigration
{
    public void Run(Db db)
    {
        Guid[] rivals = [.. Rival.All.Select(rival => rival.ProfileId)];
        foreach (Team team in world.Teams)
        {
            db.Run($"""
                update personas set background = {team.Colour}
                where background = '' and avatar glob {$"SP_Icon_Avatar_Profil_{team.Code}_*"} and profile in (select value from json_each({rivals}))
                """);
        }
    }
}
