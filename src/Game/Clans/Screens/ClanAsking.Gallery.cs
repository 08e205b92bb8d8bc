/*
 * Lists named pictures, each with a function that builds a page and, for many, a Then step that
 * clicks or raises news once the page exists. The pages run on a ClanTown in place of the league,
 * and each function makes its own, so what one picture does to its club doesn't reach the next.
 * The helpers below prepare that town: Asked and Ended fill in requests, Tell puts toasts over an
 * empty page, and Confirmation builds the last step of removing members or handing over the club.
 */
using System.Numerics;
using Zarn.Gallery;
using Zarn.UI.Fields;

namespace Zarn.Clans.Screens;

/// <summary>Pictures of requests to join, invitations, and the removal of members.</summary>
internal sealed class ClanAskingPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("clubs-requests", static () => new ClanJoinRequestNotificationMenu(ClanScreenExamples.Services(Asked(3)))) { AlsoLight = true },
        new("clubs-requests-too-many", static () => new ClanJoinRequestNotificationMenu(ClanScreenExamples.Services(Asked(4)))) { Size = _wide },
        new("clubs-requests-ended", static () => new ClanJoinRequestNotificationMenu(ClanScreenExamples.Services(Ended()))) { Then = static (_, page) => page.FindAll<Button>().Last().Click() },
        new("clubs-new-members", static () =>
        {
            // Makes the club public and gives each member the current server time as joining date.
            // The page and its services must get this same town.
            ClanTown town = new(ClanTown.Own with
            {
                PrivacyType = ClanPrivacyType.Public,
                Members = [.. ClanTown.Own.Members.Select(static member => member with { AddedAt = TimeUtils.ServerTime() })],
            });
            return new ClanNewcomers(town).MakePage(ClanScreenExamples.Services(town));
        }),
        new("clubs-toasts", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu, ClanNewsKind.ChangeOwner) },
        new("clubs-toasts-answers", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu, ClanNewsKind.LetIn, ClanNewsKind.TurnedDown) },
        new("clubs-toasts-invitation", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu).Invite(ClanTown.Others[1]), AlsoLight = true },
        new("clubs-toasts-request", static () => new Element { Place = Place.Fill() }) { Then = static (_, menu) => Tell(menu).Ask(ClanTown.Managers[8].ProfileId) },
        new("clubs-invite", static () => new InviteClanMates(ClanScreenExamples.Services(new ClanTown(ClanTown.Own)))) { Then = static (_, page) => page.FindAll<Button>().Last().Click(), AlsoLight = true },
        new("clubs-invite-stores", static () => new InviteClanMates(ClanScreenExamples.Services(new ClanTown(ClanTown.Own)) with { Stores = new() { Android = "https://play.example/store/apps/details?id=zarn", Apple = "https://apps.example/app/zarn/id6504413920" } }))
        {
            Then = static (_, page) =>
            {
                // The order matters: the store links are looked up only after the page's last
                // button has been clicked, and a missing element would throw here.
                page.FindAll<Button>().Last().Click();
                page.Find<StoreLinks>()!.Find<IconButton>()!.Click();
            },
            AlsoLight = true,
        },
        new("clubs-invite-unknown", static () => new InviteClanMates(ClanScreenExamples.Services(new ClanTown(ClanTown.Own)))) { Then = static (_, page) =>
        {
            // The name must be in the field before the click. This is the page's first button,
            // whereas the pictures above click its last.
            page.Find<TextField>()!.Text = "TouchdownTilde";
            page.Find<Button>()!.Click();
        } },
        new("clubs-code", static () => new Element { Place = Place.Fill() }) { Then = static (_, _) =>
        {
            // The popup opens in the overlay host and not in the page, which is only an empty
            // element, so its field is looked up there.
            ClanInvitePopup.Open(ClanScreenExamples.Services(new ClanTown()));
            UI.Overlays.OverlayHost.Current.Find<TextField>()!.Text = "K7QX-4M";
            UI.Overlays.OverlayHost.Current.Find<UI.Overlays.GenericModalPopup>()!.OnConfirmButtonPressed();
        } },
        new("clubs-remove", static () => new ClanMemberSelection(ClanScreenExamples.Services(new ClanTown(ClanTown.Own)), MemberChoice.Remove)) { Then = static (_, page) => page.FindAll<ListRow>().ElementAt(2).Click(), AlsoLight = true },
        new("clubs-remove-confirm", static () => Confirmation(MemberChoice.Remove)),
        new("clubs-hand-over-confirm", static () => Confirmation(MemberChoice.HandOver)),
        new("clubs-hand-over-gone", static () => Confirmation(MemberChoice.HandOverAndLeave)),
    ];

    private static ClanMemberConfirmation Confirmation(MemberChoice purpose)
    {
        ClanTown town = new(ClanTown.Own);
        // Leaves out the first manager. Removal takes the next three, at indexes 1 to 3; both
        // kinds of handing over take only the one at index 1.
        Guid[] chosen = [.. ClanTown.Managers.Skip(1).Take(purpose == MemberChoice.Remove ? 3 : 1).Select(static manager => manager.ProfileId)];
        ClanMemberConfirmation page = new(ClanScreenExamples.Services(town), purpose, chosen, ClanTown.Managers.ToDictionary(static manager => manager.ProfileId));
        // Kicks the last one chosen after the page was built with them: the third of three for
        // Remove, the only one for HandOverAndLeave. With HandOver all stay.
        if (purpose != MemberChoice.HandOver)
            Background.Observe(town.KickMember(chosen[^1]));
        return page;
    }

    /// <summary>Shows toasts of clubs over a page.</summary>
    private static ClanTown Tell(Element menu, params ReadOnlySpan<ClanNewsKind> news)
    {
        ClanTown town = new(ClanTown.Own);
        // The toasts must be in the menu before any news is told. The town is returned so that a
        // caller can go on with Invite or Ask; without kinds the loop does nothing.
        menu.Add(new ClanToastManager(ClanScreenExamples.Services(town)));
        foreach (ClanNewsKind kind in news)
            town.Tell(kind, ClanTown.Own);
        return town;
    }

    /// <summary>The player's own club, with requests to join from some managers.</summary>
    private static ClanTown Asked(int managers)
    {
        ClanTown town = new(ClanTown.Own);
        foreach (Accounts.ProfileData manager in ClanTown.Managers.TakeLast(managers))
            town.Ask(manager.ProfileId);
        return town;
    }

    private static ClanTown Ended()
    {
        ClanTown town = Asked(2);
        // Set after the requests are in, so that it meets the click on the page's last button.
        // ClanRefusals.AnsweringRequest maps this number to the same code, and IsOver counts it as
        // a request that no longer exists.
        town.Refusal = ClanTown.Refuse(Online.Errors.FeatureClanCode.AcceptJoinRequestExpired, Online.Sdk.ErrorDetails.InvitationExpired);
        return town;
    }
}
