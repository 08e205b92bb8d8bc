/*
 * Translates the services client's group calls into calls on ClanBook and AdmissionBook. Wanted
 * finds the club that a body names and LedBy also demands that the caller is its captain; handlers
 * choose between them by who may act. An admission with an inviter is an invitation and one
 * without is a request, and the flag "invited" carries that difference through Join and End.
 * Captains' notices take their own path through Write, which checks sender, recipients and content
 * before it pushes anything.
 */
using System.Text.Json;
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>Clubs in the form of the services client: groups with members, invitations and requests.</summary>
internal sealed class GroupsArea(ClanBook clans, AdmissionBook admissions, Notices notices) : IArea
{
    /// <summary>
    /// Counted in characters of the notice's content; exactly 2,000 still pass.
    /// </summary>
    private const int LongestMessage = 2_000;

    /// <summary>The client's numbers for who may ask to join, and for who decides about it.</summary>
    private const int Anybody = 0, Automatic = 0, Captain = 2;

    private static readonly string[] _tags = ["clan"];
    private static readonly DateTime _since = new(2025, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The notices that a captain's game sends to members.</summary>
    private static readonly string[] _messages = ["CLAN_KICKED_OUT", "CLAN_CHANGE_OWNER", "CLAN_DELETED"];

    /// <summary>A member needs each of these notices about a club once a minute at most, even from a captain who removes everybody.</summary>
    private readonly Allowance _told = new(atOnce: 1, comesBack: TimeSpan.FromMinutes(1));

    /// <summary>
    /// ClansArea works on clubs and codes as well but declares no tables, so those of ClanBook and
    /// ClanCodes are handed in here.
    /// </summary>
    public string Tables => ClanBook.Tables + AdmissionBook.Tables + ClanCodes.Tables + ClanCompany.Tables;

    public void Map(Routes routes)
    {
        RouteGroup services = routes.Services.UpToDate;
        // The answer is fixed: clubs are the one type of group. Its id has to be the one that Told
        // gives for each club, or the client couldn't match them.
        services.Ask("groups/searchGroupTypes", (_, _) => new
        {
            GroupTypes = new[]
            {
                new
                {
                    GroupTypeId = ClanNotices.GroupType,
                    SpaceId = Wire.Space,
                    Name = "clan",
                    Limits = new { MaximumMembers = Clan.MostMembers },
                    Tags = _tags,
                    Obj = new { },
                    CreatedAt = _since,
                    LastModifiedAt = _since,
                    Revision = 1,
                },
            },
        });
        // The profile comes from the body and may be another player's. OfType drops the null for
        // somebody without a club, so the list holds one group or none.
        services.AboutAnybody.Ask("groups/searchGroups", (call, db) =>
            new { Groups = new[] { ClanBook.Of(db, call.Body<OfProfile>().ProfileId) }.OfType<Clan>().Select(Told) });
        services.Ask("groups/requestGroupMembers", (call, db) => new { Members = ClanBook.Members(db, Wanted(call, db).Id) });
        services.Post("groups/removeGroupMembers", Remove);

        // Tells the client which buttons make sense: a public club gives requesters [0] and
        // validators [0], a private one [0] and [2], and any other [] and [2]. Ask has to follow
        // the same three cases, since it decides what really happens.
        services.Ask("groupsInvitations/requestConfigInfo", (call, db) =>
        {
            (int[] requesters, int[] validators) = Wanted(call, db).Face.PrivacyType switch
            {
                ClanPrivacy.Public => (new[] { Anybody }, new[] { Automatic }),
                ClanPrivacy.Private => ([Anybody], [Captain]),
                _ => ([], [Captain]),
            };
            return new { JoinRequests = new { AuthorizedRequesters = requesters, AuthorizedValidators = validators } };
        });
        // The caller is passed as inviter, which is what makes this admission an invitation.
        services.Post("groupsInvitations/sendInvitation", (call, db) =>
            new { admissions.Begin(db, LedBy(call, db), call.Body<Invitation>().InviteeProfileId, call.ProfileId).ExpiresAt });
        // The invited player answers for himself, so the profile is the caller's and any club will
        // do, as long as it exists.
        services.Post("groupsInvitations/acceptInvitation", (call, db) => Join(db, Wanted(call, db), call.ProfileId, invited: true));
        services.Post("groupsInvitations/declineInvitation", (call, db) => End(db, Wanted(call, db), call.ProfileId, invited: true, AdmissionEnd.Declined));
        services.Post("groupsInvitations/sendJoinRequest", Ask);
        services.Post("groupsInvitations/cancelJoinRequest", (call, db) => End(db, Wanted(call, db), call.ProfileId, invited: false, AdmissionEnd.Cancelled));
        // Here the captain answers for somebody else: LedBy checks the caller, and the body names
        // the player who asked.
        services.Post("groupsInvitations/acceptJoinRequest", (call, db) => Join(db, LedBy(call, db), call.Body<Request>().RequesterProfileId, invited: false));
        services.Post("groupsInvitations/declineJoinRequest", (call, db) =>
            End(db, LedBy(call, db), call.Body<Request>().RequesterProfileId, invited: false, AdmissionEnd.Declined));
        // The profiles in the body are those of the recipients, so they may be other players'.
        services.Post("playerNotification/sendNotification", Write);

        // LastModifiedAt repeats CreatedAt, because an admission keeps no time of change. The same
        // holds for requests in Told.
        routes.Gateway.Get("v1/profiles/{profileId}/groupsinvitations", (call, db) => new
        {
            Invitations = call.Page().Of(admissions.Open(db, invitations: true, profile: call.ProfileId)).Select(open => new
            {
                GroupId = open.Clan,
                InviterProfileId = open.Inviter,
                InviteeProfileId = open.Profile,
                open.CreatedAt,
                LastModifiedAt = open.CreatedAt,
                open.ExpiresAt,
            }),
        });
        routes.Gateway.Get("v1/profiles/{profileId}/groupsjoinrequests", (call, db) =>
            new { JoinRequests = call.Page().Of(admissions.Open(db, invitations: false, profile: call.ProfileId)).Select(Told) });
        routes.Gateway.Get("v1/groups/{groupId}/joinrequests", (call, db) =>
        {
            // Has to precede the list, so that a refusal keeps the names of those who wait from
            // the caller.
            ClanBook.Admit(db, call.ProfileId, call.PathId("groupId"));
            return new { JoinRequests = call.Page().Of(admissions.Open(db, invitations: false, clan: call.PathId("groupId"))).Select(Told) };
        });
    }

    private static object Told(Clan clan) => new
    {
        GroupId = clan.Id,
        GroupTypeId = ClanNotices.GroupType,
        clan.OwnerId,
        clan.CreatedAt,
        clan.LastModifiedAt,
        clan.Revision,
        Object = ClanNotices.ObjectOf(clan),
    };

    private static object Told(Admission open) => new
    {
        GroupId = open.Clan,
        RequesterProfileId = open.Profile,
        open.CreatedAt,
        LastModifiedAt = open.CreatedAt,
        open.ExpiresAt,
    };

    /// <summary>
    /// Reads just the group's id from the body; the handlers read the same body again in other
    /// shapes for the rest. An unknown id ends the call with the code Gone, so callers get a club
    /// and need no null check.
    /// </summary>
    private static Clan Wanted(Call call, Db db) =>
        ClanBook.Find(db, call.Body<OfGroup>().GroupId) ?? throw Refusal.Rule(GroupErrors.Gone, "The club is gone");

    /// <summary>
    /// A club that is gone is reported as such before the question of the captain comes up.
    /// </summary>
    private static Clan LedBy(Call call, Db db)
    {
        Clan clan = Wanted(call, db);
        return clan.OwnerId == call.ProfileId ? clan : throw Refusal.Forbidden("Only the captain may do that");
    }

    /// <summary>Removes members: the caller himself or, if he is the captain, others. The answer says why any of them stays.</summary>
    private object Remove(Call call, Db db)
    {
        Removal wanted = call.Body<Removal>();
        Clan? clan = ClanBook.Find(db, wanted.GroupId);
        // With the club gone the list is empty, so each profile asked for ends as NoMember below
        // instead of failing the whole call.
        List<ClanMember> members = clan is null ? [] : ClanBook.Members(db, clan.Id);
        // A player who only wants to leave and is no member gets a refusal. In a longer list the
        // same state is just one entry among the errors.
        if (wanted.ProfileIds is [var alone] && alone == call.ProfileId && !members.Exists(member => member.ProfileId == alone))
            throw Refusal.Rule(GroupErrors.NoMember, "Not in the club any more");
        List<object> errors = [];
        foreach (Guid profile in wanted.ProfileIds)
        {
            // A member can be found only if the club exists, which is why clan! holds in the next
            // branch. If captain C asks to remove member A, himself and stranger X, A leaves, C
            // stays with 1003 and X is reported with 13584. If member A asks to remove B, B stays
            // with 1003.
            if (members.Find(member => member.ProfileId == profile) is not { } member)
                errors.Add(new { ProfileId = profile, ErrorCode = GroupErrors.NoMember });
            else if (profile == clan!.OwnerId || (profile != call.ProfileId && call.ProfileId != clan.OwnerId))
                errors.Add(new { ProfileId = profile, ErrorCode = GroupErrors.NotAllowed });
            else
                clans.Leave(db, clan, member, sentAway: profile != call.ProfileId);
        }
        return new { Errors = errors };
    }

    /// <summary>Asks to join a club. A public one lets the player in at once.</summary>
    private object Ask(Call call, Db db)
    {
        Clan clan = Wanted(call, db);
        // The body names the requester, but he must be the caller, whose profile is the one used
        // from here on.
        if (call.Body<Request>().RequesterProfileId != call.ProfileId)
            throw Refusal.Forbidden("Nobody asks for others");
        switch (clan.Face.PrivacyType)
        {
            case ClanPrivacy.Public:
                // Joins without an admission, so nothing expires; the club's time of change fills
                // the field that the answer has in both cases.
                clans.Join(db, clan, call.ProfileId);
                return new { ExpiresAt = clan.LastModifiedAt };
            case ClanPrivacy.Private:
                // No inviter marks it as a request, which waits for the captain.
                return new { admissions.Begin(db, clan, call.ProfileId, inviter: null).ExpiresAt };
            default:
                throw Refusal.Forbidden("The club is open to those alone whom it invites");
        }
    }

    /// <summary>
    /// Serves both sides of an acceptance: "invited" says whether an invitation or a request must
    /// be open for this profile.
    /// </summary>
    private Answer Join(Db db, Clan clan, Guid profile, bool invited)
    {
        clans.Accept(db, clan, profile, invited);
        return Answer.Done;
    }

    private Answer End(Db db, Clan clan, Guid profile, bool invited, AdmissionEnd how)
    {
        admissions.End(db, clan.Id, profile, invited, how);
        return Answer.Done;
    }

    /// <summary>
    /// Sends a notice from player to player. Only captains can do that, and only to tell members what their game says about the club.
    /// </summary>
    private object Write(Call call, Db db)
    {
        Message message = call.Body<Message>();
        // The tests run from cheap to dear: type and length first, then parsing, then the
        // database. One recipient outside the club refuses the whole message, before anybody has
        // been told. An empty list of recipients passes and sends nothing.
        if (!_messages.Contains(message.Notification.Type) || message.Notification.Content.Length > LongestMessage || ClanOf(message.Notification.Content) is not { } clan
            || !clans.Knows(db, clan, call.ProfileId, asCaptain: true) || !message.ProfileIds.All(profile => clans.Knows(db, clan, profile, asCaptain: false)))
            throw Refusal.Forbidden("Only a captain writes, and to members of the club");
        // The key joins type, club and recipient, so a second CLAN_KICKED_OUT to the same member
        // within a minute is dropped while a CLAN_DELETED still goes out. The sender gets Done
        // either way.
        foreach (Guid profile in message.ProfileIds.Where(profile => _told.Take($"{message.Notification.Type} {clan} {profile}")))
            notices.Push(db, profile, "custom", message.Notification.Type, message.Notification.Content);
        return Answer.Done;
    }

    private static Guid? ClanOf(string content)
    {
        try
        {
            // Content that is no JSON, or is the JSON word null, gives null, which Write treats as
            // a refusal. The content itself is passed on as it came.
            return JsonSerializer.Deserialize<AboutClan>(content, Json.Options)?.ClanId;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record OfProfile(Guid ProfileId);

    /// <summary>
    /// Records like this one name only what a handler needs, so one body can be read as OfGroup by
    /// Wanted and as Invitation or Request by the handler.
    /// </summary>
    private sealed record OfGroup(Guid GroupId);

    private sealed record Invitation(Guid InviteeProfileId);

    private sealed record Request(Guid RequesterProfileId);

    private sealed record Removal(Guid GroupId, Guid[] ProfileIds);

    private sealed record Message(Guid[] ProfileIds, MessageText Notification);

    private sealed record MessageText(string Type, string Content);

    private sealed record AboutClan(Guid ClanId);
}
