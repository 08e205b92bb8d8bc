using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>Accounts: a name and a password, with which a player opens the same profile on another device.</summary>
internal sealed class Logins(Database database, Profiles profiles, LeagueClock clock)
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

    /// <summary>
    /// Checked when an account doesn't exist, so that a wrong name takes as long as a wrong password and can't be told from it.
    /// </summary>
    private readonly Lazy<Password> _nobody = new(() => Password.Of("nobody"));

    /// <summary>Limits attempts on a name from one address.</summary>
    private readonly Allowance _attempts = new(atOnce: 20, comesBack: TimeSpan.FromSeconds(3));

    /// <summary>Limits attempts on a name from all addresses together: so many that nobody can lock the owner out by guessing.</summary>
    private readonly Allowance _allAttempts = new(atOnce: 200, comesBack: TimeSpan.FromSeconds(0.3));

    /// <summary>The account of a profile, or null for a guest.</summary>
    public static Guid? Of(Db db, Guid profile) => db.First($"select id from accounts where profile = {profile}", row => row.IdOrNull(0));

    public static string? NameOf(Db db, Guid profile) => db.First($"select name from accounts where profile = {profile}", row => row.Text(0));

    /// <summary>The slow half of signing in, outside any write: checks name and password, or hashes the password of a new account.</summary>
    public Checked Check(Credentials credentials, string key, string address)
    {
        if (credentials.Name.Trim().Length is < ShortestName or > LongestInput || credentials.Password.Length is < ShortestPassword or > LongestInput)
            throw Refusal.Rule(6932, "Name or password too short");
        string folded = Folded(credentials.Name);
        if (!_attempts.Take($"{address} {folded}") || !_allAttempts.Take(folded))
            throw new Refusal(429, "Too many attempts to sign in");
        (Guid Id, string MadeBy, Password Password)? account = database.Read(db => db.First<(Guid, string, Password)?>(
            $"select id, made_by, salt, hash from accounts where folded = {folded}",
            row => (row.Id(0), row.Text(1), new Password(row.Bytes(2), row.Bytes(3)))));
        if (credentials.Create && account is null)
            return ShortText.IsGood(credentials.Name.Trim(), LongestInput)
                ? new Checked(null, Password.Of(credentials.Password))
                : throw Refusal.Rule(6932, "Not all of the name can be seen");
        bool fits = (account?.Password ?? _nobody.Value).Is(credentials.Password);
        // The name is taken, unless this is the repetition of the request that created the account: its answer may have been lost.
        if (credentials.Create && !(fits && key.Length > 0 && account!.Value.MadeBy == key))
            throw Refusal.Rule(6931, "The account name is taken");
        return fits && account is not null ? new Checked(account.Value.Id, null) : throw Refusal.Rule(6930, "Wrong name or password");
    }

    /// <summary>
    /// Gives the caller a remember-me ticket and the account's profile. An account without a profile takes over the caller's, or gets a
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

    /// <summary>The profile of a remember-me ticket; refused when the ticket isn't valid.</summary>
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

/// <summary>What a player enters to sign in. With <paramref name="Create"/> the account is a new one.</summary>
internal sealed record Credentials(string Name, string Password, bool Create = false);

/// <summary>The account that name and password fit, or the hashed password for a new account.</summary>
internal sealed record Checked(Guid? Account, Password? New);
