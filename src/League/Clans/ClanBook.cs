/*
 * Keeps the clubs, their members and, for ten minutes, those who have left or stepped down. Found,
 * Edit and Join check their rules before they write rows; then AdmissionBook settles open
 * invitations and requests, the watchers hear who joined or left, and ClanNotices tells the
 * managers. Accept and AnswerRequests let managers in through Join, and an account's deletion runs
 * through End or the other Leave. End, Join and Leave take a Clan and don't check who asks, so
 * callers must do that, with Led for instance. Whether members are listed before or after the rows
 * change decides who is told.
 */
using Zarn.League.Accounts;
using Zarn.League.Hosting;
using Zarn.League.Personas;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>The clubs and their members. A manager is in one club at most, and a club always has a captain.</summary>
internal sealed class ClanBook(ClanNotices notices, AdmissionBook admissions, IEnumerable<IMemberWatcher> watchers, LeagueClock clock) : IFarewell, IPersonaWatcher
{
    /// <summary>
    /// The primary key of clan_members is the profile alone, which holds a manager to one club.
    /// former_members names the club without a reference, so that its rows outlive a deleted club
    /// and Knows can still find them.
    /// </summary>
    public const string Tables = """
        create table if not exists clans (
            id text primary key, owner text not null, name text not null, folded text not null unique, description text not null,
            logo text not null, color text not null, plate integer not null, privacy integer not null, language text not null,
            created integer not null, changed integer not null, revision integer not null) without rowid;
        create table if not exists clan_members (
            profile text primary key references profiles on delete cascade, clan text not null references clans on delete cascade,
            added integer not null) without rowid;
        create index if not exists clan_members_by_clan on clan_members (clan);
        create table if not exists former_members (
            clan text not null, profile text not null references profiles on delete cascade, captain integer not null, until integer not null,
            primary key (clan, profile)) without rowid;
        create index if not exists former_members_by_profile on former_members (profile);
        """;

    private const int ShortestName = 3, LongestName = 15, LongestDescription = 72;

    /// <summary>
    /// How long former members and captains are remembered: the captain's game tells members only after it has removed them or stepped
    /// down.
    /// </summary>
    private static readonly TimeSpan _aftermath = TimeSpan.FromMinutes(10);

    private readonly OffensiveWords _offensive = new();

    public static Clan? Find(Db db, Guid id) => db.First(
        $"select id, owner, name, description, logo, color, plate, privacy, language, created, changed, revision from clans where id = {id}", Clan.Read);

    public static Clan Get(Db db, Guid id) => Find(db, id) ?? throw new Refusal(404, "There is no such club", ClanErrors.NotFound);

    /// <summary>
    /// IdOrNull makes the result nullable, so that a manager without a club gives null and not an
    /// empty id.
    /// </summary>
    public static Clan? Of(Db db, Guid profile) =>
        db.First($"select clan from clan_members where profile = {profile}", row => row.IdOrNull(0)) is { } id ? Find(db, id) : null;

    /// <summary>The club's members, the longest-standing first.</summary>
    public static List<ClanMember> Members(Db db, Guid clan) => db.All(
        $"select profile, added from clan_members where clan = {clan} order by added, profile", row => new ClanMember(row.Id(0), row.Time(1)));

    /// <summary>Finds clubs: first those whose founder speaks the language, then the others, and the newest first among each.</summary>
    public static List<Clan> Search(Db db, string name, ClanPrivacy? privacy, string language, int offset, int limit) => db.All(
        $"""
        select id, owner, name, description, logo, color, plate, privacy, language, created, changed, revision from clans
        where instr(folded, {ShortText.Folded(name)}) > 0 and ifnull(privacy = {privacy}, 1)
        order by language <> {language}, created desc, id limit {limit} offset {offset}
        """,
        Clan.Read);

    /// <summary>
    /// A null privacy filters nothing: the comparison with null is null, and ifnull turns that into
    /// 1.
    /// </summary>
    public static List<Clan> All(Db db) => Search(db, "", null, "", 0, int.MaxValue);

    public Clan Found(Db db, Guid captain, ClanEdit edit, string language, Guid? id = null)
    {
        // Only membership counts here, as everywhere in Of; the owner column of clans isn't asked.
        if (Of(db, captain) is not null)
            throw Refusal.Rule(ClanErrors.InClanAlready, "The captain is in a club already");
        var clan = new Clan
        {
            Id = id ?? Guid.NewGuid(),
            OwnerId = captain,
            Face = Checked(db, edit, null, ClanErrors.NotCreated),
            Language = language,
            CreatedAt = clock.Now,
            LastModifiedAt = clock.Now,
        };
        Save(db, clan);
        // The captain needs a member row of his own, since Of, IsFull and Members read only
        // clan_members.
        db.Run($"insert into clan_members (profile, clan, added) values ({captain}, {clan.Id}, {clock.Now})");
        admissions.EndAll(db, profile: captain);
        return clan;
    }

    /// <summary>Changes the club. When another member is named as owner, he becomes its captain.</summary>
    public Clan Edit(Db db, Guid captain, Guid id, Guid owner, ClanEdit edit)
    {
        Clan old = Led(db, captain, id);
        // Read before anything changes. Managers whom AnswerRequests lets in further down aren't
        // on this list; Join tells them by itself.
        Guid[] members = Ids(db, id);
        if (!members.Contains(owner))
            throw new Refusal(403, "Only a member can be captain", ClanErrors.NotMember);
        // The copy leaves old untouched for the comparisons below. The revision rises even if the
        // edit changes nothing.
        Clan clan = old with
        {
            OwnerId = owner,
            Face = Checked(db, edit, old, ClanErrors.NotUpdated),
            LastModifiedAt = clock.Now,
            Revision = old.Revision + 1,
        };
        Save(db, clan);
        if (owner != captain)
        {
            // The old captain stays a member, but Knows goes on accepting him as captain for ten
            // minutes.
            Remember(db, id, captain, wasCaptain: true);
            notices.OwnerUpdated(db, clan, captain, members);
        }
        // Privacy is blanked on both sides, so that the records compare only name, description,
        // emblem and plate. A change of privacy alone sends just PrivacyChanged; a new logo
        // together with new privacy sends both notices.
        if (clan.Face with { PrivacyType = null } != old.Face with { PrivacyType = null })
            notices.Updated(db, clan, members);
        if (clan.Face.PrivacyType != old.Face.PrivacyType)
        {
            // Must follow Save: for an accepted request AdmissionBook reads the captain from the
            // stored club, which may be the new owner by now. Declined requests name the captain
            // who made the edit.
            AnswerRequests(db, clan, captain);
            notices.PrivacyChanged(db, clan, members);
        }
        return clan;
    }

    public void End(Db db, Clan clan)
    {
        // Read first, because deleting the club takes its member rows along.
        Guid[] members = Ids(db, clan.Id);
        foreach (Guid member in members)
            Remember(db, clan.Id, member, wasCaptain: member == clan.OwnerId);
        // Has to come before the delete. AdmissionBook looks up the club's captain for each
        // notice, which is refused with 404 once the club is gone, and the cascade would drop the
        // admissions without telling anybody.
        admissions.EndAll(db, clan: clan.Id);
        notices.Deleted(db, clan, members);
        foreach (Guid member in members)
            TellLeft(db, clan, member, sentAway: false);
        // This one delete also clears members, admissions, the code and the rivals' record,
        // through their cascading references.
        db.Run($"delete from clans where id = {clan.Id}");
    }

    /// <summary>
    /// Doesn't look at the club's privacy: whoever calls it has settled that the manager may come
    /// in.
    /// </summary>
    public void Join(Db db, Clan clan, Guid profile)
    {
        if (Of(db, profile) is not null)
            throw Refusal.Rule(GroupErrors.AlreadyInClan, "Already in a club");
        if (IsFull(db, clan.Id))
            throw Refusal.Rule(GroupErrors.Full, "The club is full");
        // Made once, so that the row and the notice carry the same moment.
        var member = new ClanMember(profile, clock.Now);
        db.Run($"insert into clan_members (profile, clan, added) values ({profile}, {clan.Id}, {member.AddedAt})");
        // Cancels what else the manager has open, at this club and at others. So nobody in a club
        // keeps an open request, and AnswerRequests doesn't run into the refusal above.
        admissions.EndAll(db, profile: profile);
        foreach (IMemberWatcher watcher in watchers)
            watcher.Joined(db, clan.Id, profile);
        // Listed after the insert, so that the newcomer is told too.
        notices.Added(db, clan, member, Ids(db, clan.Id));
    }

    /// <summary>Lets in a manager who was invited or has asked to join.</summary>
    public void Accept(Db db, Clan clan, Guid profile, bool invited)
    {
        // Comes first for two reasons: it throws when the admission is gone or has expired, before
        // anybody joins, and it removes the admission, which Join would otherwise report as
        // cancelled.
        admissions.End(db, clan.Id, profile, invited, AdmissionEnd.Accepted);
        Join(db, clan, profile);
    }

    /// <param name="sentAway">Whether the captain removed the member.</param>
    public void Leave(Db db, Clan clan, ClanMember member, bool sentAway)
    {
        // Listed before the delete, so that the one who leaves is told as well. Captaincy isn't
        // passed on here; for a captain that must have happened before.
        Guid[] members = Ids(db, clan.Id);
        db.Run($"delete from clan_members where profile = {member.ProfileId}");
        Remember(db, clan.Id, member.ProfileId, wasCaptain: false);
        TellLeft(db, clan, member.ProfileId, sentAway);
        notices.Removed(db, clan, member, members);
    }

    public void Changed(Db db, Guid profile)
    {
        if (Of(db, profile) is not { } clan)
            return;
        List<ClanMember> members = Members(db, clan.Id);
        // Everybody but the manager himself is told. Find can't miss, as Of has just found him
        // among the members.
        notices.Changed(db, clan, members.Find(one => one.ProfileId == profile)!, members.Select(static one => one.ProfileId).Where(one => one != profile));
    }

    /// <summary>Removes a player who deletes his account. If he is the captain, the longest-standing member takes over.</summary>
    public void Leave(Db db, Guid profile)
    {
        if (Of(db, profile) is not { } clan)
            return;
        List<ClanMember> members = Members(db, clan.Id);
        if (clan.OwnerId == profile)
        {
            // Members come in order of joining, so the first who isn't the captain has been there
            // longest. With captain A, then B, then C, B takes over; with A alone, the club ends.
            if (members.Find(one => one.ProfileId != profile) is not { } heir)
            {
                End(db, clan);
                return;
            }
            // The handover is saved before the member row goes, so that the club isn't left with a
            // captain who is no member.
            clan = clan with { OwnerId = heir.ProfileId, LastModifiedAt = clock.Now, Revision = clan.Revision + 1 };
            Save(db, clan);
            notices.OwnerUpdated(db, clan, profile, members.Select(one => one.ProfileId));
            notices.Inherited(db, clan);
        }
        Leave(db, clan, members.Find(one => one.ProfileId == profile)!, sentAway: false);
    }

    public static bool IsFull(Db db, Guid clan) => db.Count($"select count(*) from clan_members where clan = {clan}") >= Clan.MostMembers;

    /// <summary>The club; refused to everybody but its captain.</summary>
    public static Clan Led(Db db, Guid captain, Guid id)
    {
        Clan clan = Get(db, id);
        return clan.OwnerId == captain ? clan : throw new Refusal(403, "Only its captain may do that", ClanErrors.NotOwner);
    }

    /// <summary>Refuses a player who isn't a member of the club.</summary>
    public static void Admit(Db db, Guid profile, Guid clan)
    {
        if (!db.Any($"select 1 from clan_members where profile = {profile} and clan = {clan}"))
            throw new Refusal(403, "Only for members of the club", ClanErrors.NotMember);
    }

    /// <summary>Whether the player is a member or the captain of the club, or was within the last minutes.</summary>
    public bool Knows(Db db, Guid clan, Guid profile, bool asCaptain) =>
        (asCaptain
            ? Find(db, clan)?.OwnerId == profile
            : db.Any($"select 1 from clan_members where profile = {profile} and clan = {clan}"))
        || db.Any($"select 1 from former_members where clan = {clan} and profile = {profile} and captain >= {asCaptain} and until > {clock.RealNow}");

    /// <summary>
    /// Ends the open requests after a change of who may join. If the club is now open to everybody, the managers are let in, the oldest
    /// request first, and requests for which there is no room are cancelled; else the captain declines them.
    /// </summary>
    private void AnswerRequests(Db db, Clan clan, Guid captain)
    {
        // Private and Closed are treated alike: requests made under the old rule are declined,
        // even if managers may ask again under the new one.
        if (clan.Face.PrivacyType != ClanPrivacy.Public)
        {
            admissions.DeclineRequests(db, clan, captain);
            return;
        }
        // Open returns a finished list, so the loop may delete admissions. All last equally long,
        // so the order of their ends is the order in which they were made.
        foreach (Admission request in admissions.Open(db, invitations: false, clan: clan.Id))
        {
            // Asked anew each time, since every Accept fills a place. With 8 members and 4
            // requests, the two oldest get in and the other two are cancelled.
            if (IsFull(db, clan.Id))
                admissions.End(db, clan.Id, request.Profile, invitation: false, AdmissionEnd.Cancelled);
            else
                Accept(db, clan, request.Profile, invited: false);
        }
    }

    private void TellLeft(Db db, Clan clan, Guid member, bool sentAway)
    {
        foreach (IMemberWatcher watcher in watchers)
            watcher.Left(db, clan.Id, member, sentAway);
    }

    /// <summary>
    /// An array and not a lazy query, so that later deletes don't change who is on it.
    /// </summary>
    private static Guid[] Ids(Db db, Guid clan) => [.. Members(db, clan).Select(member => member.ProfileId)];

    private void Remember(Db db, Guid clan, Guid profile, bool wasCaptain)
    {
        // Clears ended rows of all clubs first. Otherwise max below could revive a captain's mark
        // from long ago.
        db.Run($"delete from former_members where until <= {clock.RealNow}");
        // A captain's mark survives a later, plain departure. Who steps down at 12:00 and leaves
        // at 12:04 stays known as captain until 12:14.
        db.Run($"""
            insert into former_members (clan, profile, captain, until) values ({clan}, {profile}, {wasCaptain}, {clock.RealNow + _aftermath})
            on conflict do update set captain = max(captain, excluded.captain), until = excluded.until
            """);
    }

    private static void Save(Db db, Clan clan)
    {
        ClanEdit face = clan.Face;
        // Inserts a new club or updates the one with this id; language and creation time are left
        // as they were. The folded name is kept while the name is the same, because Checked looks
        // for clashes only when the name is new and the column is unique.
        db.Run($"""
            insert into clans (id, owner, name, folded, description, logo, color, plate, privacy, language, created, changed, revision)
            values ({clan.Id}, {clan.OwnerId}, {face.Name}, {ShortText.Folded(face.Name)}, {face.Description}, {face.Logo}, {face.BackgroundColor},
                {face.DisplayNamePlate}, {face.PrivacyType}, {clan.Language}, {clan.CreatedAt}, {clan.LastModifiedAt}, {clan.Revision})
            on conflict (id) do update set owner = excluded.owner, name = excluded.name, folded = iif(name = excluded.name, folded, excluded.folded), description = excluded.description,
                logo = excluded.logo, color = excluded.color, plate = excluded.plate, privacy = excluded.privacy, changed = excluded.changed,
                revision = excluded.revision
            """);
    }

    /// <param name="old">The club as it is now; null for a new one. Texts that haven't changed aren't checked again.</param>
    /// <param name="code">The error for everything that has no code of its own.</param>
    private ClanEdit Checked(Db db, ClanEdit edit, Clan? old, int code)
    {
        // Trimmed before all checks, and the trimmed texts are what callers save. A name of three
        // blanks counts as missing.
        edit = edit with { Name = edit.Name.Trim(), Description = edit.Description.Trim() };
        if (edit.Name.Length == 0)
            throw Refusal.Rule(ClanErrors.NameMissing, "A club needs a name");
        // IsDefined turns away numbers that were cast to the enum without being one of its values.
        if (edit.PrivacyType is null || !Enum.IsDefined(edit.PrivacyType.Value))
            throw Refusal.Rule(ClanErrors.PrivacyMissing, "Nobody knows who may join");
        // With no old club this is true, so a new club's name gets every check.
        bool hasNewName = edit.Name != old?.Face.Name;
        if ((hasNewName && (edit.Name.Length < ShortestName || !ShortText.IsGood(edit.Name, LongestName)))
            || (edit.Description != old?.Face.Description && !ShortText.IsGood(edit.Description, LongestDescription))
            || !Emblem.IsPossible(edit.Logo, edit.BackgroundColor))
            throw Refusal.Rule(code, "Name, description or emblem aren't possible");
        if (_offensive.In(edit.Name))
            throw Refusal.Rule(ClanErrors.Offensive, "The name holds an offensive word");
        // "is not" also works with null: for a new club it holds for every row, where <> would
        // match none. For an existing club it leaves out its own row, so a new spelling that folds
        // to the same key is allowed.
        if (hasNewName && db.Any($"select 1 from clans where folded = {ShortText.Folded(edit.Name)} and id is not {old?.Id}"))
            throw Refusal.Rule(ClanErrors.NameTaken, "Another club has this name");
        return edit;
    }
}
