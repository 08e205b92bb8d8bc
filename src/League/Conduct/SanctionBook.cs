using System.Text.Json;
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;

namespace Zarn.League.Conduct;

/// <summary>Players' sanctions: privileges taken for bad behaviour, for a while or for good.</summary>
internal sealed class SanctionBook(Notices notices, LeagueClock clock) : IEachMinute
{
    public const string Tables = """
        create table if not exists sanctions (
            id text primary key, profile text not null references profiles on delete cascade, behavior text not null,
            description text not null, privileges text not null, start integer not null, end integer) without rowid;
        create index if not exists sanctions_by_profile on sanctions (profile);
        """;

    /// <summary>Raised once a player has lost privileges.</summary>
    public event Action<Guid, Sanction>? Imposed;

    public List<Sanction> Of(Db db, Guid profile) => db.All(
        $"""
        select id, behavior, description, privileges, start, end from sanctions
        where profile = {profile} and ifnull(end > {clock.Now}, 1) order by start
        """,
        Read);

    /// <summary>
    /// Refuses a player who has lost the privilege. The game hides what needs it, but a request may come from another program.
    /// </summary>
    public void Demand(Db db, Guid profile, Guid privilege)
    {
        if (Of(db, profile).Exists(sanction => sanction.Privileges.Contains(privilege)))
            throw Refusal.Forbidden("A sanction has taken the privilege");
    }

    /// <summary>Takes privileges from a player and tells them why.</summary>
    public void Impose(Db db, Guid profile, Sanction sanction)
    {
        db.Run($"""
            insert into sanctions (id, profile, behavior, description, privileges, start, end)
            values ({sanction.SanctionId}, {profile}, {sanction.Behavior}, {sanction.Description}, {sanction.Privileges}, {sanction.Start}, {sanction.End})
            """);
        Tell(db, profile, "SANCTIONS2_SANCTION", sanction);
        db.WhenDone(() => Imposed?.Invoke(profile, sanction));
    }

    /// <summary>Ends a sanction early and tells the player.</summary>
    public void Lift(Db db, Guid profile, Guid id)
    {
        Sanction sanction = Of(db, profile).Find(one => one.SanctionId == id) ?? throw Refusal.Unknown("sanction");
        db.Run($"delete from sanctions where id = {id}");
        Tell(db, profile, "SANCTIONS2_LIFT", sanction);
    }

    /// <summary>Removes sanctions that have ended, and tells their players.</summary>
    public void EachMinute(Db db)
    {
        foreach ((Guid profile, Sanction sanction) in db.All(
            $"select id, behavior, description, privileges, start, end, profile from sanctions where end <= {clock.Now}",
            row => (row.Id(6), Read(row))))
        {
            db.Run($"delete from sanctions where id = {sanction.SanctionId}");
            Tell(db, profile, "SANCTIONS2_EXPIRATION", sanction);
        }
    }

    private static Sanction Read(Row row) => new(
        row.Id(0), row.Text(1), row.Text(2), JsonSerializer.Deserialize<Guid[]>(row.Text(3))!, row.Time(4), row.TimeOrNull(5));

    private void Tell(Db db, Guid profile, string type, Sanction sanction) => notices.Push(db, profile, "custom", type, Json.Text(new
    {
        SanctionType = sanction.SanctionId,
        VelAccountId = profile,
        Username = "",
        Country = "",
        PreferredLanguage = "",
        LocaleCode = "",
        Type = sanction.End is null ? 1 : 0,
        BehaviorName = sanction.Behavior,
        BehaviorDescription = sanction.Description,
        SanctionDurationSeconds = sanction.End is { } end ? (int)(end - sanction.Start).TotalSeconds : 0,
        PenaltiesStartTime = sanction.Start,
        PenaltiesEstimatedEndTime = sanction.End,
        PenaltiesStartEpochTime = Unix(sanction.Start),
        PenaltiesEstimatedEndEpochTime = Unix(sanction.End),
        Obj = new { Category = sanction.Privileges.Length > 0 ? 0 : 1 },
    }));

    private static long? Unix(DateTime? time) => time is { } moment ? new DateTimeOffset(moment).ToUnixTimeSeconds() : null;
}

/// <summary>Privileges that a player has lost until <paramref name="End"/>, or for good. Without any it is a warning.</summary>
internal sealed record Sanction(Guid SanctionId, string Behavior, string Description, Guid[] Privileges, DateTime Start, DateTime? End);
