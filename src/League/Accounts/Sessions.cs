using Microsoft.AspNetCore.Http;
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>Who is signed in. A session lives for an hour, then its client extends it.</summary>
internal sealed class Sessions(LeagueClock clock, Notices notices)
{
    /// <summary>What a session is told when another device has taken its account over.</summary>
    public const string Ousted = "SessionTerminatedDueToConcurrentConnectDetected";

    public const string Tables = """
        create table if not exists sessions (
            id text primary key, profile text not null references profiles on delete cascade, device text not null,
            secret blob not null, ends integer not null, ousted integer not null default 0) without rowid;
        create index if not exists sessions_by_profile on sessions (profile);
        create index if not exists sessions_by_end on sessions (ends);
        """;

    /// <summary>Raised when somebody has signed in.</summary>
    public event Action? Opened;

    /// <summary>What became of a session when its profile was opened again. The first ends quietly.</summary>
    private const int Replaced = 1, TakenOver = 2;

    private const string Scheme = "vel_v1 t=";

    private static readonly TimeSpan _life = TimeSpan.FromMinutes(60);
    private static readonly TimeSpan _lifeAfterReplacement = TimeSpan.FromMinutes(1);

    public static string? TicketOf(HttpRequest request) =>
        request.Headers.Authorization.ToString() is { } header && header.StartsWith(Scheme, StringComparison.Ordinal)
            ? header[Scheme.Length..]
            : null;

    /// <summary>The session of a ticket that is still good.</summary>
    public Session? Find(Db db, string ticket) => Read(db, ticket) is { Session: var session } && session.Ends > clock.RealNow ? session : null;

    /// <summary>The refusal of a ticket that isn't good. Who was signed out by another device is told so, however late he asks.</summary>
    public static Refusal WhyNot(Db db, string? ticket) => ticket is not null && Read(db, ticket) is { Fate: TakenOver }
        ? new Refusal(401, "Another device has signed in", 4010)
        : Refusal.NotSignedIn();

    private static (Session Session, int Fate)? Read(Db db, string ticket)
    {
        if (Secret.IdOf(ticket) is not { } id)
            return null;
        (Session Session, int Fate, byte[] Secret)? found = db.First<(Session, int, byte[])?>(
            $"select id, profile, ends, ousted, secret from sessions where id = {id}",
            row => (new Session(row.Id(0), row.Id(1), row.Time(2)), row.Int(3), row.Bytes(4)));
        return found is { } one && Secret.Fits(ticket, one.Secret) ? (one.Session, one.Fate) : null;
    }

    /// <summary>Players with a valid ticket: those whom the season waits for.</summary>
    public List<Guid> SignedIn(Db db) => db.All($"select distinct profile from sessions where ends > {clock.RealNow}", row => row.Id(0));

    /// <summary>
    /// Opens a session. Whoever plays the profile elsewhere is told so and loses his, but for a session that this device
    /// gives up itself.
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
        db.Run($"""
            update sessions set ends = min(ends, {soon}), ousted = iif({hasAccount} and id is not {replaces}, {TakenOver}, {Replaced})
            where id in (select value from json_each({older}))
            """);
        if (hasAccount && older.Exists(id => id != replaces))
            notices.Push(db, profile, "authentication", Ousted, "{}");

        db.Run($"delete from sessions where ends <= {clock.RealNow} and (ousted <> {TakenOver} or device = {device})");
        var session = new Session(Guid.NewGuid(), profile, clock.RealNow + _life);
        (string ticket, byte[] secret) = Secret.New(session.SessionId);
        db.Run($"""
            insert into sessions (id, profile, device, secret, ends)
            values ({session.SessionId}, {profile}, {device}, {secret}, {session.Ends})
            """);
        db.WhenDone(() => Opened?.Invoke());
        return (session, ticket);
    }

    /// <summary>Gives the session another hour. One that was taken over isn't extended.</summary>
    public DateTime Extend(Db db, Guid id)
    {
        DateTime ends = clock.RealNow + _life;
        return db.Run($"update sessions set ends = {ends} where id = {id} and not ousted") > 0 ? ends : throw Refusal.NotSignedIn();
    }

    public bool Alive(Db db, Guid id) => db.Any($"select 1 from sessions where id = {id} and ends > {clock.RealNow}");

    public static void End(Db db, Guid id) => db.Run($"delete from sessions where id = {id}");

    /// <summary>Ends a session that has heard that it was taken over.</summary>
    public void EndOusted(Db db, Guid id) => db.Run($"update sessions set ends = {clock.RealNow} where id = {id} and ousted");
}
