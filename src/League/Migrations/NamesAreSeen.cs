using Zarn.League.Hosting;
using Zarn.League.Personas;
using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>
/// Names could differ by invisible characters alone, and a picture's name could be very long. This removes long pictures and compares
/// names without invisible characters. Players keep such names, and so do two whose names now look the same.
/// </summary>
internal sealed class NamesAreSeen : IMigration
{
    public void Run(Db db)
    {
        foreach ((Guid id, string name) in db.All($"select profile, name from personas", row => (row.Id(0), row.Text(1))))
            db.Run($"update or ignore personas set folded = {ShortText.Folded(name)} where profile = {id} and folded <> {ShortText.Folded(name)}");
        db.Run($"update personas set avatar = '' where length(avatar) > {Emblem.Longest}");
        // Files of the first versions have no clubs.
        if (!db.Any($"select 1 from sqlite_master where name = 'clans'"))
            return;
        foreach ((Guid id, string name) in db.All($"select id, name from clans", row => (row.Id(0), row.Text(1))))
            db.Run($"update or ignore clans set folded = {ShortText.Folded(name)} where id = {id} and folded <> {ShortText.Folded(name)}");
    }
}
