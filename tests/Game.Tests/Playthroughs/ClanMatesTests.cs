/*
 * Runs the real game for one player beside one or two ClanMate clients, and checks that what one
 * side does shows up on the other. The player's side is driven with presses and read from the
 * screens, while the mates act through Do and are watched through Until and Hear. Changes take a
 * while to cross over, so the tests wait for an effect before they build on it. Clans is the
 * game's own manager, for steps that the player doesn't take on a screen. Mates are declared after
 * the Playthrough they depend on, and so are disposed before it.
 */
using Material.Icons;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Engine.Input;
using Zarn.Game.Tests.Clans;
using Zarn.Online;
using Zarn.UI.Fields;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Two players in one club: the screens of the real game show the actions of the other one.</summary>
public sealed class ClanMatesTests
{
    private const string Ben = "BenBravo", Cleo = "CleoCharlie";

    private static IClanManager Clans => Playthrough.Universe.Clans.Clans;

    [Fact]
    public void A_captain_lets_managers_in_invites_removes_and_hands_over()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ClanMate ben = new(play, Ben), cleo = new(play, Cleo);
        // In a private club, Ben's request has to wait for the captain, which is what the next
        // steps need.
        Guid clan = Found(play, "Late Snacks", ClanPrivacyType.Private);

        // The captain sees the request on any page.
        ben.Do(clans => clans.SendJoinRequest(clan));
        play.Sees(Ben);
        play.Press("Accept");
        ben.Until(() => ben.Clan.IsMember);
        Assert.Equal(ClanNewsKind.LetIn, ben.Hear().Kind);

        OpenClan(play);
        play.Sees(Ben);
        OpenSettings(play);
        play.Press("Invite");
        InviteClanMates invite = play.Reaches<InviteClanMates>();
        // The unknown name comes first to show that the form stays usable: the right name goes
        // into the same field afterwards.
        Type(play, invite, "Nobody At All");
        play.Press("Send");
        play.Sees("Nobody has this name.");
        Type(play, invite, Cleo);
        play.Press("Send");
        play.Sees("Invitation sent");
        // The text on the captain's screen says that the invitation was sent, not that it has
        // arrived. Cleo accepts once her own client holds it.
        cleo.Until(() => cleo.Clans.ProfilePendingInvitations.Value.Count == 1);
        cleo.Do(clans => clans.AcceptInvitation(clan));
        play.Press(Key.Escape);
        play.Reaches<ClanObjectivesManagement>();
        play.Sees(Cleo);

        OpenSettings(play);
        play.Press("Remove members");
        play.Reaches<ClanMemberSelection>();
        play.Press(Cleo);
        play.Press("Next");
        play.Reaches<ClanMemberConfirmation>();
        play.Press("Remove");
        Assert.Equal(ClanNewsKind.KickedOut, cleo.Hear().Kind);
        cleo.Until(() => cleo.Clan.IsWithout);
        play.Reaches<ClanObjectivesManagement>();
        play.Until(() => !play.CanRead(Cleo), "who was removed stays on the list");

        OpenSettings(play);
        // A captain who leaves has to choose a successor first. The one confirmation then does
        // both: Ben becomes captain and the player is out of the club.
        play.Press("Leave club");
        play.Reaches<ClanMemberSelection>();
        play.Press(Ben);
        play.Press("Next");
        play.Reaches<ClanMemberConfirmation>();
        play.Press("Hand over");
        play.Reaches<MainMenu>();
        play.Sees("No club yet");
        Assert.Equal(ClanNewsKind.ChangeOwner, ben.Hear().Kind);
        // Both halves of the handover are awaited together, since captaincy alone would also fit a
        // player who is still a member.
        ben.Until(() => ben.Clans.IsCaptain && !ben.Clan.Clan!.Members.Exists(member => member.ProfileId == OnlineSDK.Instance.ProfileId));
    }

    [Fact]
    public void A_member_is_told_what_the_captain_does()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ClanMate ben = new(play, Ben), cleo = new(play, Cleo);
        Guid self = OnlineSDK.Instance.ProfileId;
        Guid bens = ben.Do(static clans => clans.CreateClan(Form("Left Sock", ClanPrivacyType.Closed))).Clan!.Id;
        cleo.Do(static clans => clans.CreateClan(Form("Right Sock", ClanPrivacyType.Closed)));
        ben.Do(clans => clans.SendInvitation(self));
        play.Sees("Left Sock");
        cleo.Do(clans => clans.SendInvitation(self));
        play.Sees("Right Sock");

        // There are two invitations, and the player opens the other one.
        play.Press(play.Stage.Root.FindAll<IconButton>().First(static button => button is { Icon: MaterialIconKind.ChevronLeft, ActiveInTree: true }));
        play.Press("Left Sock");
        play.Reaches<ClanDetails>();
        play.Press("Accept");
        play.Reaches<ClanObjectivesManagement>();
        Assert.Equal(bens, Clans.Clan.Value.Clan?.Id);
        // Joining one club has to take the other club's invitation off the screen, though nobody
        // has declined it.
        play.Until(() => !play.CanRead("Right Sock"), "the other invitation stays");

        // The captaincy goes to the player and then back to Ben, who needs it further down to
        // remove the player and to delete the club.
        ben.Do(clans => clans.ChangeOwner(self));
        play.Sees("You are the captain");
        play.Press("OK");
        OpenSettings(play);
        play.Press("Hand over captaincy");
        play.Press(Ben);
        play.Press("Next");
        play.Press("Hand over");
        ben.Until(() => ben.Clans.IsCaptain);

        // What was told isn't true any more once the player has a club of his own.
        ben.Do(clans => clans.KickMember(self));
        play.Sees("You are out of the club");
        // OK isn't pressed on the message above, so it has to vanish because of the new club.
        Found(play, "Third Sock", ClanPrivacyType.Closed);
        play.Until(() => !play.CanRead("You are out of the club"), "the news stay");
        play.Wait(Clans.DeleteClan());
        play.Reaches<MainMenu>();
        play.Sees("No club yet");

        // The page leads to the player's club, however the invitation is accepted.
        ben.Do(clans => clans.SendInvitation(self));
        play.Press("Left Sock");
        play.Reaches<ClanDetails>();
        // Accepted through the manager and not with the button, so the open page has to notice the
        // change by itself and move on.
        play.Wait(Clans.AcceptInvitation(bens));
        play.Reaches<ClanObjectivesManagement>();
        // Once Ben's client counts both members, the player is surely in the club when it is
        // deleted, and the news is due.
        ben.Until(() => ben.Clan.Clan!.Members.Count == 2);
        ben.Do(static clans => clans.DeleteClan());
        play.Sees("Your club is gone");
        play.Press("OK");
        play.Sees("No club yet");
    }

    [Fact]
    public void The_player_is_told_the_answer_to_a_join_request()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ClanMate ben = new(play, Ben);
        Guid self = OnlineSDK.Instance.ProfileId, clan = ben.Do(static clans => clans.CreateClan(Form("Left Sock", ClanPrivacyType.Private))).Clan!.Id;

        // The player gets no notice about an action of their own.
        Ask();
        play.Wait(Clans.CancelJoinRequest(clan));
        // The old request must be gone on Ben's side before the next one. Otherwise, IsAsked would
        // already be true for it, and Ask would return too early.
        ben.Until(() => !IsAsked());

        Ask();
        ben.Do(clans => clans.DeclineJoinRequest(self));
        play.Sees("didn’t let you in");
        play.Press("OK");

        Ask();
        ben.Do(clans => clans.AcceptJoinRequest(self));
        play.Sees("has let you in");
        // The notice of the declined request was closed with a single OK. A surplus one, say for
        // the cancelled request, could still be waiting and would be caught here.
        Assert.False(play.CanRead("didn’t let you in"));
        play.Until(() => Clans.Clan.Value.Clan?.Id == clan, "the player isn’t in the club");

        // Waits first for the player's call and then for the request to reach Ben, so that his
        // answer can't run ahead of it.
        void Ask()
        {
            play.Wait(Clans.SendJoinRequest(clan));
            ben.Until(IsAsked);
        }

        bool IsAsked() => ben.Clans.ClanPendingJoinRequests.Value.Any(request => request.RequesterProfileId == self);
    }

    [Fact]
    public void A_club_that_is_deleted_while_its_page_is_open_says_so()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ClanMate ben = new(play, Ben);
        ben.Do(static clans => clans.CreateClan(Form("Left Sock", ClanPrivacyType.Public)));
        play.Press("Community");
        play.Press("Join in");
        play.Press("Find a club");
        play.Press("Left Sock");
        play.Reaches<ClanDetails>();
        play.Sees("Join the club");

        ben.Do(static clans => clans.UpdateClan(Form("Left Sock", ClanPrivacyType.Closed)));
        // Ben has just closed the club, but the button from its public days is still pressed. The
        // refusal has to give the reason.
        play.Press("Join the club");
        play.Press("OK");
        play.Sees("This club takes only managers it invites.");

        // The club's page shows the same as the list, even if it was opened a moment ago.
        ben.Do(static clans => clans.UpdateClan(Form("Left Sock", ClanPrivacyType.Private)));
        play.Press(Key.Escape);
        JoinClan list = play.Reaches<JoinClan>();
        // Both labels are looked for within the same entry, or another club that takes members on
        // request would do as well.
        play.Until(() => list.FindAll<ClanListEntry>().Any(static entry => entry.FindAll<Label>().Any(static label => label.Text == "On request") && entry.FindAll<Label>().Any(static label => label.Text == "Left Sock")), "the list is old");
        play.Press("Left Sock");
        play.Sees("Ask to join");
        // An invitation makes asking needless, so the open page has to change its offer from Ask
        // to join to Accept.
        ben.Do(clans => clans.SendInvitation(OnlineSDK.Instance.ProfileId));
        play.Sees("Accept");
        ben.Do(static clans => clans.DeleteClan());
        play.Sees("This club is gone.");
        play.Press("OK");
        play.Reaches<JoinClan>();
    }

    [Fact]
    public void A_new_name_is_read_at_once_wherever_the_club_is()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ClanMate ben = new(play, Ben);
        Guid clan = ben.Do(static clans => clans.CreateClan(Form("Left Sock", ClanPrivacyType.Public))).Clan!.Id;
        // The club is public, so this request makes the player a member without an answer from
        // Ben.
        play.Wait(Clans.SendJoinRequest(clan));
        OpenClan(play);
        play.Sees(Ben);

        ben.Rename("Benedict");
        play.Sees("Benedict");
        Assert.False(play.CanRead(Ben));

        IChatManager chat = Playthrough.Universe.Chat.Chat;
        // A line with a name has to exist before the player is renamed. The test is about a line
        // already written taking on the new name.
        play.Until(() => chat.History.Any(static line => line.Member.Name.Length > 0), "nobody has joined");
        play.Wait(Playthrough.Universe.Accounts.Profiles.UpdateProfile("Newcomer"));
        play.Until(() => chat.History.Any(static line => line.Member.Name == "Newcomer"), "who has joined has the old name");
    }

    /// <summary>
    /// Founds the club without the screens and returns its id. A failed creation throws here,
    /// before a test goes on without a club.
    /// </summary>
    private static Guid Found(Playthrough play, string name, ClanPrivacyType privacy) => play.Wait(Clans.CreateClan(Form(name, privacy))).Result!.Clan!.Id;

    /// <summary>
    /// Clubs differ in name and privacy alone, so what a test sees can't come from the other
    /// settings.
    /// </summary>
    private static ClanForm Form(string name, ClanPrivacyType privacy) => new(name, "", "sofa", "0DA8A3", true, privacy);

    private static void OpenClan(Playthrough play)
    {
        Playthrough.Ways.GoToClan();
        play.Reaches<ClanObjectivesManagement>();
    }

    /// <summary>
    /// Expects the club's page to be open or on its way. The page is looked up again after the
    /// pause, so that the button belongs to the page shown by then. The button is found by its
    /// icon.
    /// </summary>
    private static void OpenSettings(Playthrough play)
    {
        play.Reaches<ClanObjectivesManagement>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<ClanObjectivesManagement>().FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.Cog));
        play.Run(TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// Replaces the text in the form's first field. The text goes to the stage's input and not to
    /// the field, hence the focus first. Without SelectAll, a second call would add to the first:
    /// “Nobody At All” and then “CleoCharlie” would make one long name.
    /// </summary>
    private static void Type(Playthrough play, Element form, string text)
    {
        TextField field = form.Find<TextField>()!;
        field.Focus();
        field.SelectAll();
        play.Stage.Input.TextTyped(text);
        play.Step();
    }
}
