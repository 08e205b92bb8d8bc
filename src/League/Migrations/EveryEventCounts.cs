using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>Exhibitions didn't count for the number of finished events and the best rank. This adds those that players have finished.</summary>
internal sealed class EveryEventCounts : IMigration
{
    public void Run(Db db)
    {
        // Files of the first versions lack these tables.
        if (!db.Any($"select 1 from sqlite_master where name = 'event_results'") || !db.Any($"select 1 from sqlite_master where name = 'statistics'"))
            return;
        db.Script("""
            insert into statistics (profile, name, value, changed)
            select results.profile, 'CompletedEventSum', count(*), ifnull((select max(changed) from statistics), 0)
            from event_results results join profiles on profiles.id = results.profile group by results.profile
            on conflict do update set value = max(value, excluded.value);
            insert into statistics (profile, name, value, changed)
            select results.profile, 'RankMin', min(json_extract(results.entry, '$.Position')), ifnull((select max(changed) from statistics), 0)
            from event_results results join profiles on profiles.id = results.profile group by results.profile
            having min(json_extract(results.entry, '$.Position')) > 0
            on conflict do update set value = min(value, excluded.value);
            """);
    }
}
