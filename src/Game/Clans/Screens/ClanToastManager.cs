using Material.Icons;
using Zarn.Accounts;
using Zarn.Clans.Invitations;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>Shows toasts about invitations, requests to join, and what has become of the player in clubs, on whatever page they are.</summary>
internal sealed class ClanToastManager : Behaviour
{
    private const float PictureHeight = 88;

    private readonly ClanServices _services;
    private readonly IClanManager _clans;
    private readonly StandingToasts _invitations = new(), _requests;
    private readonly List<(ClanNews News, Toast Toast)> _told = [];

    public ClanToastManager(ClanServices services) => (_services, _clans, _requests) = (services, services.Clans, services.JoinRequests);

    /// <summary>The clubs whose invitation a toast shows at the moment.</summary>
    public ILive<IReadOnlySet<Guid>> Invitations => _invitations.About;

    protected override void OnCreated()
    {
        base.OnCreated();
        _clans.OnNewInvitationNotification += OnNewInvitation;
        _clans.OnNewJoinRequestNotification += OnNewJoinRequest;
        _clans.ProfilePendingInvitations.Changed += KeepInvitations;
        _clans.ClanPendingJoinRequests.Changed += KeepRequests;
        _clans.CustomNotifications.Changed += TellNews;
        _clans.Clan.Changed += KeepRequests;
        _clans.Clan.Changed += KeepNews;
        OverlayHost.Current.Toasts.HoldsQuestions.Changed += _invitations.Tell;
        TellNews();
    }

    protected override void OnDestroyed()
    {
        _clans.OnNewInvitationNotification -= OnNewInvitation;
        _clans.OnNewJoinRequestNotification -= OnNewJoinRequest;
        _clans.ProfilePendingInvitations.Changed -= KeepInvitations;
        _clans.ClanPendingJoinRequests.Changed -= KeepRequests;
        _clans.CustomNotifications.Changed -= TellNews;
        _clans.Clan.Changed -= KeepRequests;
        _clans.Clan.Changed -= KeepNews;
        OverlayHost.Instance?.Toasts.HoldsQuestions.Changed -= _invitations.Tell;
        // From now on nothing would close the toasts when their invitation or request ends. It remains in the bell.
        if (Stage.Current.Root.Exists)
        {
            _invitations.Keep(static _ => false);
            _requests.Keep(static _ => false);
        }
        base.OnDestroyed();
    }

    private void OnNewInvitation(ProfilePendingInvitation invitation) => Forget(Invite(invitation.GroupId));

    private void OnNewJoinRequest(PendingJoinRequest request) => Forget(Ask(request.RequesterProfileId));

    private bool IsInvited(Guid clanId) => _clans.ProfilePendingInvitations.Value.Any(invitation => invitation.GroupId == clanId);

    /// <summary>Whether this manager waits for the player's answer. Other members know the requests, too, but only the captain answers them.</summary>
    private bool IsAsking(Guid manager) => _clans.IsCaptain && _clans.ClanPendingJoinRequests.Value.Any(request => request.RequesterProfileId == manager);

    /// <summary>Closes the toasts of invitations that have ended elsewhere.</summary>
    private void KeepInvitations() => _invitations.Keep(IsInvited);

    private void KeepRequests() => _requests.Keep(IsAsking);

    /// <summary>Shows an invitation. When the club can't be fetched there is no toast, and the invitation is only in the bell.</summary>
    private async Task Invite(Guid clanId)
    {
        OnlineAsyncResult<ClanBase> found = await _clans.GetClanById(clanId, Gone);
        if (!Exists || found.Failed || !IsInvited(clanId))
            return;
        ClanBase clan = found.Result;
        _invitations.Show(clanId, () => new Toast(TextData.Literal(clan.Name), Texts.Toast_InvitesYou)
        {
            Picture = new Pennant(clan.GetPennant(), PictureHeight),
            Stays = true,
            Press = () => Forget(Pages.Open(new ClanDetails(_services, clan))),
        }
            .AddAction(Texts.Button_Later, kind: ButtonKind.Quiet)
            .AddAction(Texts.Button_Decline, () => Forget(ClanDeeds.Carry(_clans.DeclineInvitation(clanId))))
            .AddAction(Texts.Button_Join, () => Forget(ClanDeeds.Carry(_clans.AcceptInvitation(clanId))), ButtonKind.Primary));
    }

    /// <summary>Shows a request to join, unless the page with all requests is open.</summary>
    private async Task Ask(Guid manager)
    {
        OnlineAsyncResult<Dictionary<Guid, ProfileData>> found = await _services.FindManagers([manager], Gone);
        if (!Exists || !IsAsking(manager) || Stage.Current.Root.Find<ClanJoinRequestNotificationMenu>() is not null)
            return;
        ProfileData? profile = found.Result?.GetValueOrDefault(manager);
        _requests.Show(manager, () => new Toast(ClanMemberRequest.GetName(profile), Texts.Toast_WantsToJoin(ClanMemberEntry.GetLevel(_services, manager, profile)))
        {
            Picture = ClanMemberRequest.MakePicture(profile, PictureHeight),
            Stays = true,
        }
            .AddAction(Texts.Button_Decline, () => Forget(JoinRequestAnswers.Decline(_services, manager)))
            .AddAction(Texts.Button_Accept, () => Forget(JoinRequestAnswers.Accept(_services, manager)), ButtonKind.Primary));
    }

    private void TellNews()
    {
        foreach (ClanNews news in _clans.FlushCustomNotifications())
        {
            if (Describe(news.Kind) is { } text)
                Logger.InfoLocal(LogCategory.Clans, text, news.Clan.Name);
            // Who waited on the club's page has been led to his own club by now, and sees it.
            if (news.Kind == ClanNewsKind.LetIn && Stage.Current.Root.Find<ClanObjectivesManagement>() is not null)
                continue;
            Toast toast = MakeNews(news).AddAction(Texts.Popup_Ok);
            _told.Add((news, toast));
            toast.Leaving += left => _told.RemoveAll(one => one.Toast == left);
            toast.Show();
        }
    }

    /// <summary>What a captain has done, for the log; null for an answer to a request.</summary>
    private static string? Describe(ClanNewsKind kind) => kind switch
    {
        ClanNewsKind.KickedOut => "You have been kicked from club {0}",
        ClanNewsKind.ChangeOwner => "You have been named captain of club {0}",
        ClanNewsKind.Deleted => "Your club {0} has been deleted by the captain",
        _ => null,
    };

    /// <summary>Closes the news that are no longer true.</summary>
    private void KeepNews()
    {
        foreach ((_, Toast toast) in _told.Where(one => !one.News.IsSo(_clans.Clan.Value)).ToArray())
            toast.Close();
    }

    private static Toast MakeNews(ClanNews news) => news.Kind switch
    {
        ClanNewsKind.ChangeOwner => OfClan(news.Clan, Texts.Toast_YouAreCaptain, TextData.Literal(news.Clan.Name)),
        ClanNewsKind.LetIn => OfClan(news.Clan, TextData.Literal(news.Clan.Name), Texts.Toast_LetsYouIn),
        ClanNewsKind.TurnedDown => OfClan(news.Clan, TextData.Literal(news.Clan.Name), Texts.Toast_TurnsYouDown),
        ClanNewsKind.KickedOut => new Toast(Texts.Toast_OutOfTheClub, Texts.Toast_OutOfTheClub_Description) { Picture = MakeIcon(MaterialIconKind.AccountRemove), Stays = true },
        _ => new Toast(Texts.Toast_ClubIsGone, Texts.Toast_ClubIsGone_Description) { Picture = MakeIcon(MaterialIconKind.TrashCanOutline), Stays = true },
    };

    private static Toast OfClan(ClanNotification clan, TextData title, TextData detail) => new(title, detail)
    {
        Picture = new Pennant(new PennantLook(clan.Logo, ProfileAvatarHelper.GetBackgroundColorFromString(clan.BackgroundColor)), PictureHeight),
        Stays = true,
    };

    private static Icon MakeIcon(MaterialIconKind kind) => new(kind, Palette.TextDiamond3, 64);
}
