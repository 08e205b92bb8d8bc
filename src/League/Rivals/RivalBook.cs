using System.Text.Json;
using Zarn.League.Football;
using Zarn.League.Personas;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>Enters the rivals among the players' profiles, with a name and a picture, so that they are found like players.</summary>
internal sealed class RivalBook(LeagueWorld world, LeagueClock clock)
{
    /// <summary>Enters all rivals in a new league. Later it does nothing, unless some were lost with a damaged file.</summary>
    public void Enroll(Db db)
    {
        if (PersonaBook.Find(db, [.. Rival.All.Select(rival => rival.ProfileId)]).Count == Rival.Count)
            return;
        Persona[] personas = [.. Rival.All.Zip(RivalNames.Make(Rival.Count), Face)];
        string list = JsonSerializer.Serialize(personas.Select(persona => new { persona.ProfileId, persona.Name }));
        db.Run($"""
            insert or ignore into profiles (id, platform_name, created)
            select value ->> 'ProfileId', value ->> 'Name', {clock.Now} from json_each({list})
            """);
        PersonaBook.Enroll(db, personas);
    }

    private Persona Face(Rival rival, string name)
    {
        // The number of profile pictures that each team has.
        const int pictures = 8;
        var dice = new Dice(Dice.Seed(0, name));
        Team team = dice.Pick(world.Teams);
        return new Persona(rival.ProfileId, name, $"SP_Icon_Avatar_Profil_{team.Code}_{dice.Between(1, pictures):000}", team.Colour, rival.FirstLevel);
    }
}
