/*
 * Maps the routes that open, extend and end sessions, sign a player in and delete an account.
 * Creating a session and signing in work in two steps: the first reads or checks the call without
 * the database, and its result is handed to the second, which gets the database. Answers that
 * carry a ticket go through Holding, which ties their repetition to the session.
 */
using System.Text;
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Parameters;
using Zarn.League.Statistics;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>The routes for signing in and out, as a guest or with an account.</summary>
internal sealed class AccountsArea(Sessions sessions, Profiles profiles, Logins logins, ParameterGroups parameters,
    PlayerStatistics statistics, SignalBook signals, IEnumerable<IFarewell> areas, CallersLog log) : IArea
{
    public string Tables => Profiles.Tables + Sessions.Tables + Logins.Tables;

    public void Map(Routes routes)
    {
        // There is no session yet on this route, so the device from the body stands for the
        // caller. The handlers of the other routes take the session or the profile from the call.
        routes.Services.OpenTo(call => call.Body<SessionRequest>().Credentials.Device)
            .Post("facade/createSession", Read, CreateSession);
        routes.Services.Post("facade/deleteSession", (call, db) =>
        {
            Sessions.End(db, call.Session.SessionId);
            return Answer.Done;
        });
        routes.Services.Post("authentication/extendSession", (call, db) =>
        {
            string ticket = call.Ticket!;
            // The client keeps the ticket it sent; the answer only tells it the new end.
            DateTime ends = sessions.Extend(db, call.Session.SessionId, ticket);
            return Holding(call.Session.SessionId, new { Ticket = ticket, TicketExpiresAt = ends });
        });
        routes.Services.Post(
            "velmoraConnect/launchVelmoraConnectAuthentication",
            call => logins.Check(call.Body<Credentials>(), call.Key, call.From),
            SignIn);
        routes.Services.Post("user/deleteAccount", (call, db) =>
        {
            // The areas take their leave while the account and the profile still exist, so they
            // can still look things up by the profile. The profile's own row goes last.
            foreach (IFarewell area in areas)
                area.Leave(db, call.ProfileId);
            db.Run($"delete from accounts where profile = {call.ProfileId}");
            db.Run($"delete from profiles where id = {call.ProfileId}");
            return new { Status = "Deleted" };
        });
    }

    /// <summary>
    /// Only the unsent signals are forgiven if they can't be read. A refusal of the body itself is
    /// not caught here.
    /// </summary>
    private (SessionRequest Request, Signal[] Unsent) Read(Call call)
    {
        SessionRequest request = call.Body<SessionRequest>();
        return (request, Unsent(call, request.PreviousEventSessions));
    }

    private object CreateSession(Call call, Db db, (SessionRequest Request, Signal[] Unsent) sent)
    {
        SessionRequest request = sent.Request;
        SessionCredentials who = request.Credentials;
        // Has to be asked before Bind below, after which the device would be known in any case.
        bool isKnownDevice = Profiles.OfDevice(db, who.Device) is not null;
        // An empty ticket counts as none, so the device decides.
        string? remembered = who.RememberMeTicket is { Length: > 0 } ticketOfAccount ? ticketOfAccount : null;
        // A ticket wins over the device: if the device belonged to a guest, it is bound to the
        // ticket's profile from here on. Without a ticket the device's profile is used, and a new
        // one is created only if it has none.
        Guid profile = remembered is not null
            ? logins.Open(db, remembered, who.RoamingProfileId)
            : Profiles.OfDevice(db, who.Device) ?? profiles.Create(db);
        // Null for a guest, who therefore can't be refused by the check below. That check comes
        // before Bind, so a refused device isn't bound again and no session is opened.
        Guid? account = Logins.Of(db, profile);
        // A device that was asleep wants to go on. Only its player may take the account back, by signing in.
        if (remembered is null && account is not null && request.ReplacesSessionId is { } ended && sessions.IsTakenOver(db, profile, who.Device, ended))
            throw Refusal.SignedInElsewhere();
        Profiles.Bind(db, who.Device, profile);
        // A new device can't have anything left to report.
        if (isKnownDevice)
            signals.Take(db, profile, sent.Unsent);
        // The count is per session, so it starts again at 0 even when the new session replaces
        // another.
        statistics.Set(db, profile, Statistic.AdsInSession, 0);
        (Session session, string ticket) = sessions.Open(db, profile, who.Device, account is not null, request.ReplacesSessionId);
        return Holding(session.SessionId, new
        {
            session.SessionId,
            session.ProfileId,
            UserId = account,
            Ticket = ticket,
            TicketExpiresAt = session.Ends,
            Wire.Environment,
            SpaceId = Wire.Space,
            ParametersGroups = parameters.Groups(request.SpaceParametersGroups ?? [], call),
            ResourceUrls = ResourceUrls.All(call.Address),
            NotificationSeq = Notices.Last(db, profile),
        });
    }

    private object SignIn(Call call, Db db, Checked known)
    {
        (Guid profile, string ticket) = logins.SignIn(db, call.ProfileId, call.Body<Credentials>(), known, call.Key);
        // The answer is tied to the session that made the call, as signing in opens no other one
        // here.
        return Holding(call.Session.SessionId, new
        {
            RoamingProfileId = profile,
            VelmoraConnectProfileId = profile,
            RememberMeTicket = ticket,
        });
    }

    /// <summary>
    /// Reports that the client couldn't send before it closed. Unreadable ones are dropped, because they mustn't keep the player out.
    /// </summary>
    private Signal[] Unsent(Call call, string? signals)
    {
        if (string.IsNullOrEmpty(signals))
            return [];
        try
        {
            // The signals come as JSON inside a string of the body. They are thus parsed apart
            // from it, and a broken list costs only the signals, not the session.
            return Json.Read<Signal[]>(Encoding.UTF8.GetBytes(signals));
        }
        catch (Refusal unreadable)
        {
            log.Write(call.From, $"Unsent signals are lost: {unreadable.Message}");
            return [];
        }
    }

    /// <summary>An answer that holds a ticket. It may be repeated only as long as its session lives.</summary>
    private Answer Holding(Guid session, object answer) => Answer.Of(answer) with { StillGood = db => sessions.Alive(db, session) };

    private sealed record SessionRequest(
        SessionCredentials Credentials, string[]? SpaceParametersGroups = null, Guid? ReplacesSessionId = null,
        string? PreviousEventSessions = null);

    private sealed record SessionCredentials(Guid MobileUserId, Guid? RoamingProfileId = null, string? RememberMeTicket = null)
    {
        /// <summary>
        /// Computed once when the record is made. A copy made using "with" and another MobileUserId
        /// would keep the old value. The lookups and the binding above use this form, not the raw
        /// id.
        /// </summary>
        public Guid Device { get; } = Secret.Hidden(MobileUserId);
    }
}
