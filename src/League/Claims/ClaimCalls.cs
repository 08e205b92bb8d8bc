using Zarn.League.Storage;

namespace Zarn.League.Claims;

/// <summary>
/// Tells players on the live channel that there is something to claim. Each player's calls are numbered, so that a client notices
/// missed ones.
/// </summary>
internal sealed class ClaimCalls
{
    public const string Tables = """
        create table if not exists claim_calls (
            profile text primary key references profiles on delete cascade, number integer not null) without rowid;
        """;

    /// <summary>Raised when the claims have been saved.</summary>
    public event Action<Guid>? Called;

    public void Call(Db db, Guid profile)
    {
        db.Run($"insert into claim_calls (profile, number) values ({profile}, 1) on conflict do update set number = number + 1");
        db.WhenDone(() => Called?.Invoke(profile));
    }

    /// <summary>How often the player has been called.</summary>
    public static long Count(Db db, Guid profile) => db.Count($"select number from claim_calls where profile = {profile}");
}
