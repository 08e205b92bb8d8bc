/*
 * Turns changes in clubs and admissions into notices for the managers concerned. Each method
 * builds the content and hands it to Tell, which pushes one envelope to each recipient; Inherited
 * alone pushes a custom notice directly. For club events the caller passes the recipients, for
 * admissions Concerned works them out. Nothing is looked up here, so the Clan passed in must
 * already be in its new state.
 */
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>Tells managers what happens in their clubs, and what becomes of their invitations and requests.</summary>
internal sealed class ClanNotices(Notices notices, LeagueClock clock)
{
    /// <summary>The only type of group there is.</summary>
    public static readonly Guid GroupType = new("c1b0f7d4-58a2-4c9e-8f4b-0d6a3e9b7c25");

    /// <summary>
    /// The type "GroupUpdated" goes out under both listeners with different content, so the type
    /// alone doesn't identify a notice.
    /// </summary>
    private const string Groups = "groups", Invitations = "groupsInvitations";

    public void Updated(Db db, Clan clan, IEnumerable<Guid> members) => Tell(db, Groups, "GroupUpdated", members, new
    {
        GroupId = clan.Id,
        GroupTypeId = GroupType,
        clan.CreatedAt,
        clan.LastModifiedAt,
        clan.OwnerId,
        clan.Revision,
        Obj = ObjectOf(clan),
    });

    /// <summary>
    /// The club already names the new captain, so the old one has to be passed separately.
    /// </summary>
    public void OwnerUpdated(Db db, Clan clan, Guid old, IEnumerable<Guid> members) => Tell(db, Groups, "GroupOwnerUpdated", members, new
    {
        GroupId = clan.Id,
        GroupTypeId = GroupType,
        clan.CreatedAt,
        clan.LastModifiedAt,
        OldOwnerId = old,
        NewOwnerId = clan.OwnerId,
        clan.Revision,
        Obj = ObjectOf(clan),
    });

    /// <summary>
    /// Tells the new captain that he is one. Normally the old captain's game does that, but here the old captain has deleted his
    /// account.
    /// </summary>
    public void Inherited(Db db, Clan clan) => notices.Push(
        db, clan.OwnerId, "custom", "CLAN_CHANGE_OWNER", Json.Text(new { ClanId = clan.Id, PlayerId = clan.OwnerId, clan.Face.Name, clan.Face.Logo, clan.Face.BackgroundColor }));

    public void Deleted(Db db, Clan clan, IEnumerable<Guid> members) => Tell(db, Groups, "GroupDeleted", members, new
    {
        GroupId = clan.Id,
        GroupTypeId = GroupType,
        clan.CreatedAt,
        clan.LastModifiedAt,
        DeletedAt = clock.Now,
    });

    public void Added(Db db, Clan clan, ClanMember member, IEnumerable<Guid> members) => Tell(db, Groups, "MemberAdded", members, new
    {
        GroupId = clan.Id,
        GroupTypeId = GroupType,
        member.ProfileId,
        member.AddedAt,
    });

    /// <summary>A member has changed name or picture.</summary>
    public void Changed(Db db, Clan clan, ClanMember member, IEnumerable<Guid> members) => Tell(db, Groups, "MemberUpdated", members, new
    {
        GroupId = clan.Id,
        GroupTypeId = GroupType,
        member.ProfileId,
        member.AddedAt,
        LastModifiedAt = clock.Now,
        clan.Revision,
    });

    /// <summary>
    /// ClanBook lists the members before the removal, so the one who left is among the recipients.
    /// </summary>
    public void Removed(Db db, Clan clan, ClanMember member, IEnumerable<Guid> members) => Tell(db, Groups, "MemberRemoved", members, new
    {
        GroupId = clan.Id,
        GroupTypeId = GroupType,
        member.ProfileId,
        member.AddedAt,
        RemovedAt = clock.Now,
        clan.LastModifiedAt,
    });

    /// <summary>The club has changed who may join.</summary>
    public void PrivacyChanged(Db db, Clan clan, IEnumerable<Guid> members) =>
        Tell(db, Invitations, "GroupUpdated", members, new { GroupId = clan.Id, clan.LastModifiedAt });

    /// <summary>
    /// Sent when an admission begins. ExpiresAt is in league time, unlike Ends, which stays inside
    /// the server.
    /// </summary>
    public void Waits(Db db, Admission admission, Guid captain) => Tell(
        db,
        Invitations,
        admission.IsInvitation ? "InvitationSent" : "JoinRequestSent",
        Concerned(admission, captain),
        admission.IsInvitation
            ? new
            {
                GroupId = admission.Clan,
                GroupTypeId = GroupType,
                InvitedAt = admission.CreatedAt,
                InviterProfileId = admission.Inviter,
                InviteeProfileId = admission.Profile,
                admission.ExpiresAt,
            }
            : new { GroupId = admission.Clan, GroupTypeId = GroupType, RequestedAt = admission.CreatedAt, RequesterProfileId = admission.Profile, admission.ExpiresAt });

    /// <param name="captain">Who decided about a request, or could have.</param>
    public void Ended(Db db, Admission admission, AdmissionEnd how, Guid captain)
    {
        // The key is made from the enum's name: Declined gives "DeclinedAt". Renaming a value of
        // AdmissionEnd therefore changes what is sent.
        Dictionary<string, object> content = new() { ["GroupId"] = admission.Clan, [$"{how}At"] = clock.Now };
        // An expired admission carries both times: ExpiredAt, when this notice was made, and
        // ExpiresAt, when it was due to end.
        if (how == AdmissionEnd.Expired)
            content["ExpiresAt"] = admission.ExpiresAt;
        if (admission.IsInvitation)
        {
            content["InviterProfileId"] = admission.Inviter!;
            content["InviteeProfileId"] = admission.Profile;
        }
        else
        {
            content["RequesterProfileId"] = admission.Profile;
            // Only these two are a captain's decision; a cancelled or expired request names no
            // validator.
            if (how is AdmissionEnd.Accepted or AdmissionEnd.Declined)
                content["ValidatorProfileId"] = captain;
        }
        // The type is put together the same way: a declined request gives "JoinRequestDeclined",
        // an accepted invitation "InvitationAccepted".
        Tell(db, Invitations, $"{(admission.IsInvitation ? "Invitation" : "JoinRequest")}{how}", Concerned(admission, captain), content);
    }

    /// <summary>The club's name and look, as the services client reads them.</summary>
    public static object ObjectOf(Clan clan) => new
    {
        clan.Face.Name,
        clan.Face.Description,
        clan.Face.Logo,
        clan.Face.BackgroundColor,
        clan.Face.DisplayNamePlate,
    };

    /// <summary>
    /// Distinct keeps anybody from being told twice. A request concerns two, since the missing
    /// inviter is replaced by the captain; so does an invitation by the captain himself, while one
    /// by another member concerns three.
    /// </summary>
    private static IEnumerable<Guid> Concerned(Admission admission, Guid captain) =>
        new[] { admission.Profile, captain, admission.Inviter ?? captain }.Distinct();

    /// <summary>
    /// All recipients get the same content, and an empty list sends nothing.
    /// </summary>
    private void Tell(Db db, string listener, string type, IEnumerable<Guid> profiles, object content)
    {
        foreach (Guid profile in profiles)
            notices.PushEnvelope(db, profile, listener, type, content);
    }
}
