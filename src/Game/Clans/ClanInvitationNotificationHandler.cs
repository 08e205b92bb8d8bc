using Zarn.Clans.Screens;
using Zarn.Online;
using Zarn.Results.Notifications;
using Zarn.UI.Pennants;

namespace Zarn.Clans;

/// <summary>
/// The notices in the bell about invitations to clubs, without those that a toast shows already. An invitation holds only the club's id, so
/// the club is fetched once.
/// </summary>
internal sealed class ClanInvitationNotificationHandler : NotificationHandlerBase
{
    private const float PennantWidth = 90, PennantHeight = 75;

    private readonly IClanManager _clans;
    private readonly ILive<IReadOnlySet<Guid>> _toasts;
    private readonly Live<IReadOnlyList<ClanBase>> _known;
    private readonly HashSet<Guid> _asked = [];

    /// <param name="clans">Knows the invitations.</param>
    /// <param name="toasts">The clubs whose invitation a toast shows at the moment.</param>
    public ClanInvitationNotificationHandler(IClanManager clans, ILive<IReadOnlySet<Guid>>? toasts = null)
        : this(clans, toasts ?? new Live<IReadOnlySet<Guid>>(new HashSet<Guid>()), new Live<IReadOnlyList<ClanBase>>([]))
    {
    }

    private ClanInvitationNotificationHandler(IClanManager clans, ILive<IReadOnlySet<Guid>> toasts, Live<IReadOnlyList<ClanBase>> known)
        : base(clans.ProfilePendingInvitations, clans.OnTheirWay, toasts, known) => (_clans, _toasts, _known) = (clans, toasts, known);

    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        Guid[] clans = [.. _clans.ProfilePendingInvitations.Value.Select(static invitation => invitation.GroupId).Where(clanId => !_toasts.Value.Contains(clanId))];
        foreach (Guid clanId in clans.Where(_asked.Add))
            Background.Observe(Ask(clanId));
        return from clanId in clans
               join clan in _known.Value on clanId equals clan.Id
               select Of(clan);
    }

    /// <summary>An invitation. It has no buttons while the player's answer to it is on its way.</summary>
    private Notification Of(ClanBase clan)
    {
        bool isOnItsWay = _clans.OnTheirWay.Value.Contains(clan.Id);
        return new Notification(
            clan.Id, isOnItsWay ? Texts.OnItsWay : Texts.Notification_ClubInvitationType, TextData.Literal(clan.Name),
            () => new Pennant(clan.GetPennant(), PennantHeight) { Place = Place.Centre(PennantWidth, PennantHeight) })
        {
            DebugText = $"You have been invited by {clan.Id} !",
            Actions = isOnItsWay ? [] :
            [
                new NotificationAction(Texts.Button_Decline, () => ClanDeeds.Carry(_clans.DeclineInvitation(clan.Id)), IsWayOut: true),
                new NotificationAction(Texts.Button_Join, () => ClanDeeds.Carry(_clans.AcceptInvitation(clan.Id))) { EndsList = () => _clans.Clan.Value.IsMember },
            ],
        };
    }

    /// <summary>Fetches a club. When that fails, its invitation isn't shown, and the next look at the bell tries again.</summary>
    private async Task Ask(Guid clanId)
    {
        OnlineAsyncResult<ClanBase> told = await _clans.GetClanById(clanId, CancellationToken.None);
        if (told.IsSuccess)
            _known.Value = [.. _known.Value, told.Result];
        else
            _asked.Remove(clanId);
    }
}
