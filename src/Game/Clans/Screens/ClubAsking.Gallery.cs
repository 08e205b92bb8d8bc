/*
 * Lists pictures of the pages for join requests, new members, invitations, removal and handing
 * over, and of the toasts that bring club news. A factory makes the page from a ClubTown, and Then
 * plays the player's part on it where a picture needs a click or some text. Asked and Ended
 * prepare towns with open requests, and Confirmation builds the page that follows a choice of
 * members. The toast pictures start from an empty element instead: Tell adds a toast manager to it
 * and then lets the town send news through that manager's services.
 */
using System.Numerics;
using Zarn.Gallery;
using Zarn.UI.Fields;

namespace Zarn.Clans.Screens;

/// <summary>Who wants to join the player's club, who is invited, and who has to leave.</summary>
internal sealed class ClubAskingPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Many entries find their target by position, such as the last Button or the third ListRow.
    /// Adding or moving a button on one of those pages can therefore change what its picture
    /// presses.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("clubs-requests", static () => new ClubJoinRequestNotificationMenu(ClubScreenExamples.Services(Asked(3)))) { AlsoLight = true },
        new("clubs-requests-too-many", static () => new ClubJoinRequestNotificationMenu(ClubScreenExamples.Services(Asked(4)))) { Size = _wide },
        new("clubs-requests-ended", static () => new ClubJoinRequestNotificationMenu(ClubScreenExamples.Services(Ended()))) { Then = static (_, page) => page.FindAll<Button>().Last().Click() },
        new("clubs-new-members", static () =>
        {
            // Works on a copy of the own club in which each member's AddedAt is the present server
            // time, so that all of them count as just added. ClubTown.Own itself is not changed.
            ClubTown town = new(ClubTown.Own with
            {
                PrivacyType = ClanPrivacyType.Public,
                Members = [.. ClubTown.Own.Members.Select(static member => member with { AddedAt = TimeUtils.ServerTime() })],
            });
            // The same town goes to ClubNewcomers and to the services, so both work on the same
            // members.
            return new ClubNewcomers(town).MakePage(ClubScreenExamples.Services(town));
        }),
        new("clubs-toasts", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu, ClanNewsKind.ChangeOwner) },
        new("clubs-toasts-answers", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu, ClanNewsKind.LetIn, ClanNewsKind.TurnedDown) },
        new("clubs-toasts-invitation", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu).Invite(ClubTown.Others[1]), AlsoLight = true },
        new("clubs-toasts-request", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu).Ask(ClubTown.Managers[8].ProfileId) },
        new("clubs-invite", static () => new ClubInviteClubMates(ClubScreenExamples.Services(new ClubTown(ClubTown.Own)))) { Then = static (_, page) => page.FindAll<Button>().Last().Click(), AlsoLight = true },
        new("clubs-invite-stores", static () => new ClubInviteClubMates(ClubScreenExamples.Services(new ClubTown(ClubTown.Own)) with { Stores = new() { Android = "https://play.example/store/apps/details?id=zarn", Apple = "https://apps.example/app/zarn/id6504413920" } }))
        {
            Then = static (_, page) =>
            {
                // The last button is pressed before the store links are looked up, and the first
                // icon button within those links is pressed after it.
                page.FindAll<Button>().Last().Click();
                page.Find<StoreLinks>()!.Find<IconButton>()!.Click();
            },
            AlsoLight = true,
        },
        new("clubs-invite-unknown", static () => new ClubInviteClubMates(ClubScreenExamples.Services(new ClubTown(ClubTown.Own)))) { Then = static (_, page) =>
        {
            // The name must be in the field before the button is pressed, because the press acts
            // on the text that is there.
            page.Find<TextField>()!.Text = "TouchdownTilde";
            page.Find<Button>()!.Click();
        } },
        new("clubs-code", static () => new Element { Place = Place.Fill() }) { Then = static (_, _) =>
        {
            // The popup opens in the overlay host and not inside the empty page, so its field and
            // the popup itself are looked up through OverlayHost.Current. It has to be open before
            // either can be found.
            ClubInvitePopup.Open(ClubScreenExamples.Services(new ClubTown()));
            UI.Overlays.OverlayHost.Current.Find<TextField>()!.Text = "K7QX-4M";
            UI.Overlays.OverlayHost.Current.Find<UI.Overlays.GenericModalPopup>()!.OnConfirmButtonPressed();
        } },
        new("clubs-remove", static () => new ClubMemberSelection(ClubScreenExamples.Services(new ClubTown(ClubTown.Own)), MemberChoice.Remove)) { Then = static (_, page) => page.FindAll<ListRow>().ElementAt(2).Click(), AlsoLight = true },
        new("clubs-remove-confirm", static () => Confirmation(MemberChoice.Remove)),
        new("clubs-hand-over-confirm", static () => Confirmation(MemberChoice.HandOver)),
        new("clubs-hand-over-gone", static () => Confirmation(MemberChoice.HandOverAndLeave)),
    ];

    private static ClubMemberConfirmation Confirmation(MemberChoice purpose)
    {
        ClubTown town = new(ClubTown.Own);
        // Skips the first manager, then takes three for a removal and one for a handover. Remove
        // gives the managers at 1, 2 and 3; HandOver and HandOverAndLeave give just the one at 1.
        Guid[] chosen = [.. ClubTown.Managers.Skip(1).Take(purpose == MemberChoice.Remove ? 3 : 1).Select(static manager => manager.ProfileId)];
        // The dictionary holds all managers and not only the chosen ones. ToDictionary throws if
        // two share a ProfileId.
        ClubMemberConfirmation page = new(ClubScreenExamples.Services(town), purpose, chosen, ClubTown.Managers.ToDictionary(static manager => manager.ProfileId));
        // The last chosen member is kicked once the page exists, so the page is built while that
        // member still belongs to the club. For Remove this is the manager at 3, for
        // HandOverAndLeave the one at 1.
        if (purpose != MemberChoice.HandOver)
            Background.Observe(town.KickMember(chosen[^1]));
        return page;
    }

    /// <summary>Clubs that reach the player on whatever page they are.</summary>
    private static ClubTown Tell(Element menu, params ReadOnlySpan<ClanNewsKind> news)
    {
        ClubTown town = new(ClubTown.Own);
        // The toast manager is added before any news is told, so that it is there to receive it.
        // With no kinds given the loop does nothing, and the caller uses the returned town for an
        // invitation or a request.
        menu.Add(new ClubToastManager(ClubScreenExamples.Services(town)));
        foreach (ClanNewsKind kind in news)
            town.Tell(kind, ClubTown.Own);
        return town;
    }

    /// <summary>A club of seven whom some of the others ask.</summary>
    private static ClubTown Asked(int managers)
    {
        ClubTown town = new(ClubTown.Own);
        // TakeLast picks from the end of the list and keeps its order; asking for more managers
        // than there are gives all of them.
        foreach (Accounts.ProfileData manager in ClubTown.Managers.TakeLast(managers))
            town.Ask(manager.ProfileId);
        return town;
    }

    private static ClubTown Ended()
    {
        ClubTown town = Asked(2);
        // The refusal is set after both requests have been made, so it is in place when the
        // picture presses the last button.
        town.Refusal = ClubTown.Refuse(Online.Errors.FeatureClanCode.AcceptJoinRequestExpired, Online.Sdk.ErrorDetails.InvitationExpired);
        return town;
    }
}
