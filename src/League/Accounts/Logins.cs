using System.Threading.RateLimiting;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>Names and passwords that carry a profile from one device to another.</summary>
internal sealed class Logins(Database database, Profiles profiles, LeagueClock clock) : IDisposable
{
    public const string Tables = """
        create table if not exists accounts (
            id text primary key, name text not null, folded text not null unique, salt blob not null, hash blob not null,
            made_by text not null, profile text unique references profiles on delete set null) without rowid;
        create table if not exists remembered (
            id text primary key, account text not null references accounts on delete cascade,
            secret blob not null, ends integer not null) without rowid;
        create index if not exists remembered_by_account on remembered (account);
        """;

    private const int ShortestName = 3;
    private const int ShortestPassword = 6;
    private const int LongestInput = 200;

    private static readonly TimeSpan _remembered = TimeSpan.FromDays(180);

    /// <summary>Compared with when there is no such account, so that a wrong name takes as long as a wrong password.</summary>
    private readonly Lazy<Password> _nobody = new(() => Password.Of("nobody"));

    /// <summary>Attempts on a name from one address.</summary>
    private readonly Allowance _attempts = new(atOnce: 20, comesBack: TimeSpan.FromSeconds(3));

    /// <summary>Attempts on a name from everywhere: so many more that nobody keeps its owner out by guessing.</summary>
    private readonly Allowance _allAttempts = new(atOnce: 200, comesBack: TimeSpan.FromSeconds(0.3));

    /// <summary>Passwords take a while to check. Half of the machine stays for those who play, whoever knocks.</summary>
    private readonly ConcurrencyLimiter _checks = new(new ConcurrencyLimiterOptions
    {
        PermitLimit = Math.Max(1, Environment.ProcessorCount / 2),
        QueueLimit = 20,
    });

    /// <summary>The account of a profile, or null for a guest.</summary>
    public static Guid? Of(Db db, Guid profile) => db.First($"select id from accounts where profile = {profile}", row => row.IdOrNull(0));

    public static string? NameOf(Db db, Guid profile) => db.First($"select name from accounts where profile = {profile}", row => row.Text(0));

    /// <summary>The slow half of signing in: finds the account that name and password open, or hashes the new one's.</summary>
    public async Task<Checked> Check(Credentials credentials, string key, string address, CancellationToken gone)
    {
        if (credentials.Name.Trim().Length is < ShortestName or > LongestInput || credentials.Password.Length is < ShortestPassword or > LongestInput)
            throw Refusal.Rule(6932, "Name or password too short");
        string folded = Folded(credentials.Name);
        if (!_attempts.Take($"{address} {folded}") || !_allAttempts.Take(folded))
            throw TooMany();
        using RateLimitLease turn = await _checks.AcquireAsync(cancellationToken: gone);
        if (!turn.IsAcquired)
            throw TooMany();
        (Guid Id, string MadeBy, Password Password)? account = database.Read(db => db.First<(Guid, string, Password)?>(
            $"select id, made_by, salt, hash from accounts where folded = {folded}",
            row => (row.Id(0), row.Text(1), new Password(row.Bytes(2), row.Bytes(3)))));
        if (credentials.Create && account is null)
            return ShortText.IsGood(credentials.Name.Trim(), LongestInput)
                ? new Checked(null, Password.Of(credentials.Password))
                : throw Refusal.Rule(6932, "Not all of the name can be seen");
        bool fits = (account?.Password ?? _nobody.Value).Is(credentials.Password);
        // The answer to a creation can get lost and the league restart before it is asked for again.
        if (credentials.Create && !(fits && key.Length > 0 && account!.Value.MadeBy == key))
            throw Refusal.Rule(6931, "The account name is taken");
        return fits && account is not null ? new Checked(account.Value.Id, null) : throw Refusal.Rule(6930, "Wrong name or password");
    }

    /// <summary>
    /// Gives the caller a remember-me ticket and the account's profile. An account without one takes the caller's, or a
    /// new one when that belongs to another account.
    /// </summary>
    public (Guid Profile, string Ticket) SignIn(Db db, Guid caller, Credentials credentials, Checked known, string key)
    {
        Guid account = known.Account ?? Create(db, credentials.Name.Trim(), known.New!, key);
        Guid? profile = db.First($"select profile from accounts where id = {account}", row => row.IdOrNull(0));
        if (profile is null)
        {
            profile = Of(db, caller) is null ? caller : profiles.Create(db);
            db.Run($"update accounts set profile = {profile} where id = {account}");
        }
        db.Run($"delete from remembered where ends <= {clock.RealNow}");
        var id = Guid.NewGuid();
        (string ticket, byte[] secret) = Secret.New(id);
        db.Run($"insert into remembered (id, account, secret, ends) values ({id}, {account}, {secret}, {clock.RealNow + _remembered})");
        return (profile.Value, ticket);
    }

    /// <summary>The profile that a remember-me ticket opens.</summary>
    public Guid Open(Db db, string ticket, Guid? wanted)
    {
        (byte[] Secret, Guid? Profile)? found = Secret.IdOf(ticket) is not { } id ? null : db.First<(byte[], Guid?)?>(
            $"""
            select secret, profile from remembered join accounts on accounts.id = account
            where remembered.id = {id} and ends > {clock.RealNow}
            """,
            row => (row.Bytes(0), row.IdOrNull(1)));
        if (found is not { Profile: { } profile } || !Secret.Fits(ticket, found.Value.Secret))
            throw new Refusal(403, "The remember-me ticket is unknown or has ended", 326);
        return wanted is null || wanted == profile ? profile : throw Refusal.Rule(373, "The profile isn't the account's");
    }

    public void Dispose() => _checks.Dispose();

    private static Refusal TooMany() => new(429, "Too many attempts to sign in");

    private static Guid Create(Db db, string name, Password password, string key)
    {
        var id = Guid.NewGuid();
        return db.Run($"""
            insert or ignore into accounts (id, name, folded, salt, hash, made_by)
            values ({id}, {name}, {Folded(name)}, {password.Salt}, {password.Hash}, {key})
            """) > 0 ? id : throw Refusal.Rule(6931, "The account name is taken");
    }

    private static string Folded(string name) => name.Trim().ToUpperInvariant();
}

/// <summary>What a player types to sign in; <paramref name="Create"/> makes the account.</summary>
internal sealed record Credentials(string Name, string Password, bool Create = false);

/// <summary>An account that was opened with its password, or the password of one that is still to be made.</summary>
internal sealed record Checked(Guid? Account, Password? New);
