using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>Exhibitions counted neither as events that a player has finished nor for his best place. Whoever has played some has them counted now.</summary>
internal sealed class EveryEventCounts : IMigration
{
    public void Run(Db db)
    {
        // At first there were neither.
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
