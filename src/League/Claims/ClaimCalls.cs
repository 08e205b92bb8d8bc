using Zarn.League.Storage;

namespace Zarn.League.Claims;

/// <summary>Tells players who listen that there is something to claim. The calls of each are numbered, so that none is missed.</summary>
internal sealed class ClaimCalls
{
    public const string Tables = """
        create table if not exists claim_calls (
            profile text primary key references profiles on delete cascade, number integer not null) without rowid;
        """;

    /// <summary>Raised once the claims are safe.</summary>
    public event Action<Guid>? Called;

    public void Call(Db db, Guid profile)
    {
        db.Run($"insert into claim_calls (profile, number) values ({profile}, 1) on conflict do update set number = number + 1");
        db.WhenDone(() => Called?.Invoke(profile));
    }

    /// <summary>How often the player has been called.</summary>
    public static long Count(Db db, Guid profile) => db.Count($"select number from claim_calls where profile = {profile}");
}
