using Zarn.League.Accounts;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>Open invitations and requests, each for a week. There is at most one of each kind between a club and a manager.</summary>
internal sealed class AdmissionBook(ClanNotices notices, LeagueClock clock) : IEachMinute
{
    public const string Tables = """
        create table if not exists admissions (
            clan text not null references clans on delete cascade, profile text not null references profiles on delete cascade,
            inviter text, created integer not null, ends integer not null, told integer not null default 0) ;
        create unique index if not exists admissions_by_clan on admissions (clan, profile, inviter is null);
        create index if not exists admissions_by_profile on admissions (profile);
        """;

    private const int MostOfClan = 50, MostOfProfile = 20;

    private static readonly TimeSpan _life = TimeSpan.FromDays(7);

    /// <summary>Open invitations or requests, the oldest first.</summary>
    public List<Admission> Open(Db db, bool invitations, Guid? clan = null, Guid? profile = null) => db.All(
        $"""
        select clan, profile, inviter, created, ends from admissions
        where (inviter is null) <> {invitations} and ifnull(clan = {clan}, 1) and ifnull(profile = {profile}, 1) and ends > {clock.RealNow} order by ends, profile
        """,
        Read);

    /// <summary>Opens an invitation or a request. When there is one already, that is returned and nobody is told again.</summary>
    public Admission Begin(Db db, Clan clan, Guid profile, Guid? inviter)
    {
        if (!Profiles.Exists(db, profile))
            throw Refusal.Unknown("profile");
        if (ClanBook.Of(db, profile) is not null)
            throw Refusal.Rule(GroupErrors.AlreadyInClan, "Already in a club");
        if (ClanBook.IsFull(db, clan.Id))
            throw Refusal.Rule(GroupErrors.Full, "The club is full");
        if (Open(db, inviter is not null, clan.Id, profile) is [var open])
            return open;
        if (Open(db, inviter is not null, clan: clan.Id).Count >= MostOfClan)
            throw Refusal.Rule(GroupErrors.ClanHasTooManyWaiting, "Too many are waiting at the club");
        if (Open(db, inviter is not null, profile: profile).Count >= MostOfProfile)
            throw Refusal.Rule(GroupErrors.ProfileHasTooManyWaiting, "The manager waits at too many clubs");
        DateTime ends = clock.RealNow + _life;
        var admission = new Admission(clan.Id, profile, inviter, clock.Now, ends, ends - clock.Offset);
        Remove(db, admission);
        db.Run($"insert into admissions (clan, profile, inviter, created, ends) values ({clan.Id}, {profile}, {inviter}, {clock.Now}, {admission.Ends})");
        notices.Waits(db, admission, clan.OwnerId);
        return admission;
    }

    /// <summary>Ends an invitation or a request; refused when it has ended already.</summary>
    public void End(Db db, Guid clan, Guid profile, bool invitation, AdmissionEnd how)
    {
        Admission found = db.First(
            $"select clan, profile, inviter, created, ends from admissions where clan = {clan} and profile = {profile} and (inviter is null) <> {invitation}", Read)
            ?? throw Refusal.Rule(GroupErrors.Gone, "The club, the invitation or the request is gone");
        if (found.Ends <= clock.RealNow)
            throw Refusal.Rule(GroupErrors.Expired, "It has expired");
        End(db, found, how);
    }

    /// <summary>Cancels all invitations and requests of a manager or a club, because they have become pointless.</summary>
    public void EndAll(Db db, Guid? clan = null, Guid? profile = null)
    {
        foreach (Admission open in Open(db, invitations: true, clan, profile).Concat(Open(db, invitations: false, clan, profile)))
            End(db, open, AdmissionEnd.Cancelled);
    }

    public void DeclineRequests(Db db, Clan clan, Guid captain)
    {
        foreach (Admission open in Open(db, invitations: false, clan: clan.Id))
            End(db, open, AdmissionEnd.Declined, captain);
    }

    /// <summary>
    /// Tells managers that an invitation or a request has expired. It is kept another week, so that a late answer is told why it fails.
    /// </summary>
    public void EachMinute(Db db)
    {
        db.Run($"delete from admissions where ends <= {clock.RealNow - _life}");
        List<Admission> due = db.All($"select clan, profile, inviter, created, ends from admissions where ends <= {clock.RealNow} and not told", Read);
        foreach (Admission old in due)
            notices.Ended(db, old, AdmissionEnd.Expired, ClanBook.Get(db, old.Clan).OwnerId);
        if (due.Count > 0)
            db.Run($"update admissions set told = 1 where ends <= {clock.RealNow}");
    }

    private void End(Db db, Admission admission, AdmissionEnd how, Guid? captain = null)
    {
        Remove(db, admission);
        notices.Ended(db, admission, how, captain ?? ClanBook.Get(db, admission.Clan).OwnerId);
    }

    private static void Remove(Db db, Admission one) => db.Run(
        $"delete from admissions where clan = {one.Clan} and profile = {one.Profile} and (inviter is null) <> {one.IsInvitation}");

    private Admission Read(Row row) => new(
        row.Id(0), row.Id(1), row.IdOrNull(2), row.Time(3), row.Time(4), row.Time(4) - clock.Offset);
}
