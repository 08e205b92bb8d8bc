using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>The sessions of players who are signed in. Each lasts an hour, and its client extends it in time.</summary>
internal sealed class Sessions(LeagueClock clock, Notices notices) : ISessions
{
    public const string Tables = """
        create table if not exists sessions (
            id text primary key, profile text not null references profiles on delete cascade, device text not null,
            secret blob not null, ends integer not null, ousted integer not null default 0, replaces text) without rowid;
        create index if not exists sessions_by_profile on sessions (profile);
        create index if not exists sessions_by_end on sessions (ends);
        """;

    /// <summary>
    /// Raised when a player has a new session. True when his game was open all the time, as on a machine that has slept: then it has signed in by
    /// itself.
    /// </summary>
    public event Action<Guid, bool>? Opened;

    private static readonly TimeSpan _life = TimeSpan.FromMinutes(60);
    private static readonly TimeSpan _lifeAfterReplacement = TimeSpan.FromMinutes(1);

    public Session? Find(Db db, string ticket)
    {
        if (Secret.IdOf(ticket) is not { } id)
            return null;
        (Session Session, byte[] Secret)? found = db.First<(Session, byte[])?>(
            $"select id, profile, ends, secret from sessions where id = {id} and ends > {clock.RealNow}",
            row => (new Session(row.Id(0), row.Id(1), row.Time(2)), row.Bytes(3)));
        return found is { } one && Secret.Fits(ticket, one.Secret) ? one.Session : null;
    }

    /// <summary>Tells a client that another device has taken over its account, until somebody signs in again on this device.</summary>
    public Refusal WhyEnded(Db db, string? ticket)
    {
        if (ticket is null || Secret.IdOf(ticket) is not { } id)
            return Refusal.NotSignedIn();
        byte[]? secret = db.First(
            $"""
            select secret from sessions ended
            where id = {id} and ousted and not exists (select 1 from sessions later where later.device = ended.device and not later.ousted)
            """,
            row => row.Bytes(0));
        return secret is not null && Secret.Fits(ticket, secret) ? Refusal.SignedInElsewhere() : Refusal.NotSignedIn();
    }

    /// <summary>
    /// Whether another device plays with this profile, so that the device may not go on with a session that has ended. What looks like another
    /// device can be the same one, whose sign-in to an account has replaced this very session, while it never got the answer.
    /// </summary>
    public bool IsTakenOver(Db db, Guid profile, Guid device, Guid ended) => db.Any(
        $"""
        select 1 from sessions
        where profile = {profile} and device <> {device} and ends > {clock.RealNow} and not ousted and replaces is not {ended}
        """);

    public List<Guid> SignedIn(Db db) => db.All($"select distinct profile from sessions where ends > {clock.RealNow}", row => row.Id(0));

    /// <summary>
    /// Opens a session, and ends all others of the profile. Another device that loses its session this way is told why; a session that
    /// this device replaces itself ends quietly.
    /// </summary>
    public (Session Session, string Ticket) Open(Db db, Guid profile, Guid device, bool hasAccount, Guid? replaces)
    {
        DateTime soon = clock.RealNow + _lifeAfterReplacement;
        List<Guid> older = db.All(
            $"""
            select id from sessions
            where ends > {clock.RealNow} and not ousted and (profile = {profile} or id = {replaces} and device = {device})
            """,
            row => row.Id(0));
        db.Run($"update sessions set ends = min(ends, {soon}), ousted = 1 where id in (select value from json_each({older}))");
        if (hasAccount && older.Exists(id => id != replaces))
            notices.Push(db, profile, "authentication", Notice.Ousted, "{}");

        db.Run($"delete from sessions where ends <= {clock.RealNow} and (not ousted or device = {device})");
        var session = new Session(Guid.NewGuid(), profile, clock.RealNow + _life);
        (string ticket, byte[] secret) = Secret.New(session.SessionId);
        db.Run($"""
            insert into sessions (id, profile, device, secret, ends, replaces)
            values ({session.SessionId}, {profile}, {device}, {secret}, {session.Ends}, {replaces})
            """);
        db.WhenDone(() => Opened?.Invoke(profile, replaces is not null));
        return (session, ticket);
    }

    /// <summary>Extends the session by another hour, unless another device has taken it over.</summary>
    public DateTime Extend(Db db, Guid id, string ticket)
    {
        DateTime ends = clock.RealNow + _life;
        return db.Run($"update sessions set ends = {ends} where id = {id} and not ousted") > 0 ? ends : throw WhyEnded(db, ticket);
    }

    public bool Alive(Db db, Guid id) => db.Any($"select 1 from sessions where id = {id} and ends > {clock.RealNow}");

    public static void End(Db db, Guid id) => db.Run($"delete from sessions where id = {id}");

    public void EndOusted(Db db, Guid id) => db.Run($"update sessions set ends = {clock.RealNow} where id = {id} and ousted");
}
