using System.Numerics;
using Zarn.Gallery;
using Zarn.UI.Fields;

namespace Zarn.Clans.Screens;

/// <summary>Who wants to join the player's club, who is invited, and who has to leave.</summary>
internal sealed class ClubAskingPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("clubs-requests", static () => new ClubJoinRequestNotificationMenu(ClubPictures.Services(Asked(3)))) { AlsoLight = true },
        new("clubs-requests-too-many", static () => new ClubJoinRequestNotificationMenu(ClubPictures.Services(Asked(4)))) { Size = _wide },
        new("clubs-requests-ended", static () => new ClubJoinRequestNotificationMenu(ClubPictures.Services(Ended()))) { Then = static (_, page) => page.FindAll<Button>().Last().Click() },
        new("clubs-new-members", static () =>
        {
            ClubTown town = new(ClubTown.Own with
            {
                PrivacyType = ClanPrivacyType.Public,
                Members = [.. ClubTown.Own.Members.Select(static member => member with { AddedAt = TimeUtils.ServerTime() })],
            });
            return new ClubNewcomers(town).MakePage(ClubPictures.Services(town));
        }),
        new("clubs-toasts", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu), AlsoLight = true },
        new("clubs-invite", static () => new ClubInviteClubMates(ClubPictures.Services(WithCode()))) { AlsoLight = true },
        new("clubs-invite-unknown", static () => new ClubInviteClubMates(ClubPictures.Services(new ClubTown(ClubTown.Own)))) { Then = static (_, page) =>
        {
            page.Find<TextField>()!.Text = "TouchdownTilde";
            page.Find<Button>()!.Click();
        } },
        new("clubs-code", static () => new Element { Place = Place.Fill() }) { Then = static (_, _) => ClubInvitePopup.Open(ClubPictures.Services(new ClubTown())) },
        new("clubs-remove", static () => new ClubMemberSelection(ClubPictures.Services(new ClubTown(ClubTown.Own)), MemberChoice.Remove)) { Then = static (_, page) => page.FindAll<ListRow>().ElementAt(2).Click(), AlsoLight = true },
        new("clubs-remove-confirm", static () => Confirmation(MemberChoice.Remove)),
        new("clubs-hand-over-confirm", static () => Confirmation(MemberChoice.HandOver)),
    ];

    private static ClubMemberConfirmation Confirmation(MemberChoice purpose)
    {
        ClubTown town = new(ClubTown.Own);
        Guid[] chosen = [.. ClubTown.Managers.Skip(1).Take(purpose == MemberChoice.Remove ? 3 : 1).Select(static manager => manager.ProfileId)];
        ClubMemberConfirmation page = new(ClubPictures.Services(town), purpose, chosen, ClubTown.Managers.ToDictionary(static manager => manager.ProfileId));
        if (purpose == MemberChoice.Remove)
            Background.Observe(town.KickMember(chosen[1]));
        return page;
    }

    private static ClubTown WithCode()
    {
        ClubTown town = new(ClubTown.Own);
        Background.Observe(town.GenerateClubCode());
        return town;
    }

    private static void Tell(Element menu)
    {
        ClubTown town = new(ClubTown.Own);
        menu.Add(new ClubToastManager(ClubPictures.Services(town)));
        town.Invite(ClubTown.Others[1]);
        town.Ask(ClubTown.Managers[8].ProfileId);
        foreach (ClanNewsKind kind in (ClanNewsKind[])[ClanNewsKind.ChangeOwner, ClanNewsKind.KickedOut, ClanNewsKind.Deleted])
            town.Tell(kind, ClubTown.Own);
    }

    /// <summary>A club of seven whom some of the others ask.</summary>
    private static ClubTown Asked(int managers)
    {
        ClubTown town = new(ClubTown.Own);
        foreach (Accounts.ProfileData manager in ClubTown.Managers.TakeLast(managers))
            town.Ask(manager.ProfileId);
        return town;
    }

    private static ClubTown Ended()
    {
        ClubTown town = Asked(2);
        town.Refusal = ClubTown.Refuse(Online.Errors.FeatureClanCode.AcceptJoinRequestExpired, Online.Sdk.ErrorDetails.InvitationExpired);
        return town;
    }
}
