/*
 * Checks how toasts, the bell, popups and club pages put questions to the player, and how they
 * cope when the club changes before the answer. ClanTown plays the league: Invite, Ask, Withdraw,
 * Tell and Become change what is true, Refusal makes a request fail, and Silence holds answers
 * back until its task ends. Services wires a town to the screens, which a test shows with Open,
 * Live or OpenBell. After each change _client.Run must let time pass, so that the screens have
 * followed before they are examined.
 */
using System.Numerics;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.Results.Notifications;
using Zarn.Shop;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Game.Tests.Clans;

/// <summary>Questions of clubs and managers to the player, and the answers.</summary>
public sealed class ClanAskingTests : IDisposable
{
    private readonly ClientStage _client = new();

    /// <summary>
    /// The tests look for English texts on the screen, so the language is fixed before any of them
    /// is made.
    /// </summary>
    public ClanAskingTests() => LocalizationDB.Init(LanguageID.English);

    /// <summary>
    /// Three managers who are not yet in the player's club and can therefore ask to join it.
    /// </summary>
    private static Guid[] Strangers => [.. ClanTown.Managers.TakeLast(3).Select(static manager => manager.ProfileId)];

    /// <summary>
    /// Hidden toasts are included, as a toast can exist without being visible at the moment. The
    /// array is a snapshot, so it has to be read again after each change.
    /// </summary>
    private static Toast[] Toasts => [.. OverlayHost.Current.FindAll<Toast>(withHidden: true)];

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Answering_one_of_several_invitations_answers_the_club_that_it_shows()
    {
        ClanTown town = new();
        ClanToastManager manager = new(Services(town));
        // The bell's handler gets the invitations of the toast manager. Through them it knows
        // which ones are on show as toasts and leaves those out, so no invitation is asked about
        // in two places.
        Bell bell = new(Guid.NewGuid(), new ClanInvitationNotificationHandler(town, manager.Invitations));
        Live(manager);
        foreach (ClanData clan in ClanTown.Others.Take(3))
            town.Invite(clan);
        _client.Run(1);
        Assert.Equal(3, Toasts.Length);
        Assert.Empty(bell.Value);

        // While the toasts are hidden, the questions are behind the bell.
        OverlayHost.Current.Toasts.HoldForLesson(true);
        // Holding the toasts back moves all three questions to the bell, and releasing them moves
        // all three back. No invitation may get lost or be shown twice on the way.
        _client.Run(0.1);
        Assert.Equal(3, bell.Value.Count);
        OverlayHost.Current.Toasts.HoldForLesson(false);
        _client.Run(0.1);
        Assert.Empty(bell.Value);

        // One invitation is withdrawn, one is put off.
        town.Withdraw(ClanTown.Others[0].Id);
        _client.Run(1);
        Assert.Equal(2, Toasts.Length);
        // The first button puts the invitation off: its toast goes, and the question is behind the
        // bell from then on. The toast is found by the club's name, as its position may change
        // when others go.
        Press(Toasts.Single(static toast => Shows(toast, ClanTown.Others[1].Name)), 0);
        Assert.Equal(ClanTown.Others[1].Id, Assert.Single(bell.Value).Key);

        // The third button joins. By now one toast is left, and the answer must go to the club
        // named on it, not to the first one that invited the player.
        Press(Toasts.Single(), 2);
        Assert.Equal(ClanTown.Others[2].Id, town.Clan.Value.Clan?.Id);
        Assert.Empty(Toasts);
    }

    [Fact]
    public void Toasts_of_invitations_go_with_the_menu_and_the_invitations_stay_behind_the_bell()
    {
        ClanTown town = new();
        ClanToastManager manager = new(Services(town));
        Bell bell = new(Guid.NewGuid(), new ClanInvitationNotificationHandler(town, manager.Invitations));
        Live(manager);
        town.Invite(ClanTown.Others[0]);
        _client.Run(1);
        Assert.Single(Toasts);
        // Destroying the owner stands for leaving the menu. The invitation hasn't been answered by
        // that, so it must turn up behind the bell.
        manager.Owner.Destroy();
        _client.Run(1);
        Assert.Empty(Toasts);
        Assert.Single(bell.Value);
    }

    [Fact]
    public void Joining_a_club_from_the_bell_closes_the_list_but_a_refusal_leaves_it_open()
    {
        ClanTown town = new();
        town.Invite(ClanTown.Others[0]);
        // Survey adds a notice that remains when the invitation is answered. If the list closes
        // after joining, that is because the player has joined and not because the list has run
        // empty.
        OpenBell(new ClanInvitationNotificationHandler(town), new Survey());
        foreach (Code? refusal in (Code?[])[ClanTown.Refuse(FeatureClanCode.GenericError), null])
        {
            // The first round is refused and the second succeeds. Because the list stays open
            // after the refusal, the same button can be pressed again in the second round.
            town.Refusal = refusal;
            OverlayHost.Current.Find<Sheet>()!.FindAll<Button>().Last().Click();
            _client.Run(1);
            Assert.Equal(refusal is not null, OverlayHost.Current.Find<Sheet>() is not null);
        }
    }

    [Fact]
    public void News_of_what_a_captain_did_are_shown_once_however_late()
    {
        ClanTown town = new();
        // This news comes before there is a manager to show it, the next one after. Both must end
        // up as toasts.
        town.Tell(ClanNewsKind.KickedOut, ClanTown.Others[0]);
        Live(new ClanToastManager(Services(town)));
        town.Tell(ClanNewsKind.Deleted, ClanTown.Others[1]);
        _client.Run(1);
        Assert.Equal(2, Toasts.Length);
        // A second manager over the same town must not repeat the news, so what has been shown is
        // remembered outside the manager.
        Live(new ClanToastManager(Services(town)));
        Assert.Equal(2, Toasts.Length);

        // They go when they are no longer true.
        town.Tell(ClanNewsKind.TurnedDown, ClanTown.Own);
        // Membership makes the refusal told just before untrue, and the two older toasts go as
        // well. Only the news of being let in remains.
        town.Become(ClanTown.Own);
        town.Tell(ClanNewsKind.LetIn, ClanTown.Own);
        _client.Run(1);
        Assert.True(Shows(Toasts.Single(), "has let you in"));
        town.Tell(ClanNewsKind.ChangeOwner, ClanTown.Own);
        _client.Run(1);
        Assert.Equal(2, Toasts.Length);
        // The news of being captain holds only while the player owns the club. With another owner
        // its toast goes, while the one about being let in stays until the player has left.
        town.Become(ClanTown.Own with { OwnerId = ClanTown.Managers[1].ProfileId });
        _client.Run(1);
        Assert.Single(Toasts);
        town.Become(null);
        _client.Run(1);
        Assert.Empty(Toasts);

        // Who stands on his club's page sees that he is in.
        town.Become(ClanTown.Own);
        Open(new ClanObjectivesManagement(Services(town)));
        town.Tell(ClanNewsKind.LetIn, ClanTown.Own);
        _client.Run(1);
        Assert.Empty(Toasts);
    }

    [Fact]
    public void Who_hands_the_club_over_is_no_longer_asked_about_join_requests()
    {
        ClanTown town = new(ClanTown.Own);
        Live(new ClanToastManager(Services(town)));
        town.Ask(Strangers[0]);
        _client.Run(1);
        Assert.Single(Toasts);
        // Only the owner differs from before, so the request itself is still waiting. The toast
        // must go because the player may no longer answer it.
        town.Become(ClanTown.Own with { OwnerId = ClanTown.Managers[1].ProfileId });
        _client.Run(1);
        Assert.Empty(Toasts);
    }

    [Fact]
    public void No_toasts_about_join_requests_appear_while_their_page_is_open()
    {
        ClanTown town = new(ClanTown.Own);
        ClanServices services = Services(town);
        Live(new ClanToastManager(services));
        town.Ask(Strangers[0]);
        _client.Run(1);
        Assert.Single(Toasts);
        // Opening the page removes the toast that is already there, and the request that follows
        // must not produce a new one. The page lists both requests anyway.
        Open(new ClanJoinRequestNotificationMenu(services));
        town.Ask(Strangers[1]);
        _client.Run(1);
        Assert.Empty(Toasts);
    }

    [Fact]
    public void All_join_requests_can_be_answered_at_once_and_the_page_closes_after_the_last()
    {
        ClanTown town = new(ClanTown.Own);
        ClanJoinRequestNotificationMenu page = Ask(town);
        // The last button of the page accepts all requests. Except leaves nothing when all three
        // strangers are among the members, in whatever order they were let in.
        page.FindAll<Button>().Last().Click();
        _client.Run(1);
        Assert.Empty(Strangers.Except(town.Clan.Value.Clan!.Members.Select(static member => member.ProfileId)));
        Assert.False(page.Exists);
    }

    [Fact]
    public void A_new_join_request_does_not_move_the_one_that_is_being_pressed()
    {
        ClanTown town = new(ClanTown.Own);
        ClanJoinRequestNotificationMenu page = Ask(town);
        // The row and its button are looked up before the new request arrives, so this is the
        // place that the finger really touches.
        IconButton accept = page.FindAll<ListRow>().First().FindAll<IconButton>().Last();
        // Elements are laid out in canvas units but the input takes pixels, so the point has to be
        // converted.
        Vector2 at = _client.Stage.ToPixels(accept.CanvasArea.Centre);
        _client.Stage.Input.PointerPressed(at.X, at.Y);
        _client.Run(0.1);
        town.Ask(ClanTown.Managers[7].ProfileId);
        _client.Run(0.1);
        // The new request already has a row while the finger is still down. It must have been
        // added without pushing the pressed row away.
        Assert.Equal(Strangers.Length + 1, page.FindAll<ListRow>().Count());
        _client.Stage.Input.PointerReleased(at.X, at.Y);
        _client.Run(1);
        // The first row belonged to the stranger who asked last. Whoever was let in is last among
        // the members, so this shows that the press reached the intended person.
        Assert.Equal(Strangers[^1], town.Clan.Value.Clan!.Members[^1].ProfileId);
    }

    /// <summary>The next request moves to the place of the one that was answered.</summary>
    [Fact]
    public void A_double_press_answers_only_one_join_request()
    {
        ClanTown town = new(ClanTown.Own);
        // Three requests wait and exactly two must remain. The second press lands on the row that
        // has moved up, and must not answer it.
        DoublePress(Ask(town).FindAll<ListRow>().First().FindAll<IconButton>().Last());
        Assert.Equal(Strangers.Length - 1, town.ClanPendingJoinRequests.Value.Count);
    }

    [Fact]
    public void A_double_press_behind_the_bell_declines_only_one_invitation()
    {
        ClanTown town = new();
        foreach (ClanData clan in ClanTown.Others.Take(3))
            town.Invite(clan);
        OpenBell(new ClanInvitationNotificationHandler(town));
        // The last row's first button declines. With three invitations two must be left, although
        // the next one can come under the pointer between the presses.
        DoublePress(OverlayHost.Current.Find<Sheet>()!.FindAll<ListRow>().Last().FindAll<Button>().First());
        Assert.Equal(2, town.ProfilePendingInvitations.Value.Count);
    }

    [Fact]
    public void The_menu_offers_no_other_clubs_once_the_player_is_a_member()
    {
        ClanTown town = new();
        ClanMenuPanel panel = new(Services(town));
        _client.Stage.Root.Children.Add(panel);
        panel.ToggleMenu();
        _client.Run(1);
        Assert.True(Shows(OverlayHost.Current, "Create a club"));
        // The player becomes a member while the menu is open, so the open menu has to drop the
        // offer by itself.
        town.Become(ClanTown.Others[0]);
        _client.Run(1);
        Assert.False(Shows(OverlayHost.Current, "Create a club"));
    }

    [Fact]
    public void The_menu_of_a_club_follows_who_asks_and_who_comes()
    {
        // The captain is the only member at first. There is nobody to remove and no request to
        // answer, so both ways begin closed.
        ClanTown town = new(ClanTown.Own with { Members = [ClanTown.Own.Members[0]] });
        ClanServices services = Services(town) with { Ways = new ClanWays { Newcomers = new ClanNewcomers(town), OpenNotificationMenu = static () => { }, DropClanMate = static () => { } } };
        Open(new ClanObjectivesManagement(services)).FindAll<IconButton>().ElementAt(1).Click();
        _client.Run(1);
        Assert.Equal((false, false), Offers());
        town.Ask(Strangers[0]);
        _client.Run(1);
        Assert.Equal((true, false), Offers());
        // The request is started without waiting for it; the Run that follows lets it finish.
        // Accepting empties the list of requests and adds a second member, so the pair turns from
        // (true, false) to (false, true).
        Background.Observe(town.AcceptJoinRequest(Strangers[0]));
        _client.Run(1);
        Assert.Equal((false, true), Offers());

        static (bool Requests, bool Remove) Offers() => (IsOpen(Texts.Club_Menu_JoinRequests), IsOpen(Texts.Club_Menu_RemoveMembers));

        // The ways are always listed and only switched on or off, so a missing row is an error
        // here and makes Single fail.
        static bool IsOpen(TextData way) => OverlayHost.Current.FindAll<ListRow>().Single(row => row.Title == way).Interactable;
    }

    /// <summary>
    /// Both cases carry the same refusal code and differ only in the detail number. An expired
    /// invitation gets a popup of its own, while a full club gets the usual ErrorPopup without that
    /// title.
    /// </summary>
    [Theory]
    [InlineData(ErrorDetails.InvitationExpired, "No longer waiting")]
    [InlineData(ErrorDetails.GroupFull, "")]
    public void Only_a_request_that_has_ended_is_said_to_have_ended(int number, string title)
    {
        ClanTown town = new(ClanTown.Own) { Refusal = ClanTown.Refuse(FeatureClanCode.GenericError, number) };
        Ask(town).FindAll<Button>().Last().Click();
        _client.Run(1);
        GenericModalPopup popup = OverlayHost.Current.Find<GenericModalPopup>()!;
        Assert.Equal(title.Length > 0, Shows(popup, "No longer waiting"));
        Assert.Equal(title.Length == 0, popup is ErrorPopup);
    }

    [Fact]
    public void A_captain_removes_whom_he_has_chosen_and_leaves_alone_who_has_left()
    {
        ClanTown town = new(ClanTown.Own);
        ClanMemberSelection page = Open(new ClanMemberSelection(Services(town), MemberChoice.Remove));
        // The expected people are taken in the order of the score, as on the page, and without the
        // player. So members[n] is the person in row n.
        Guid[] members = [.. ((IClanManager)town).SortMembersByScore().Select(static member => member.ProfileId).Where(member => !town.IsSelf(member))];
        // A double press counts as one choice. If it were taken as two, the first member would be
        // chosen and dropped again.
        DoublePress(page.Find<ListRow>()!);
        // Row 1 is chosen, and row 2 is chosen and dropped again. Together with row 0 from above,
        // members 0 and 1 are to be removed.
        foreach (int row in (int[])[1, 2, 2])
            page.FindAll<ListRow>().ElementAt(row).Click();
        page.FindAll<Button>().Last().Click();
        _client.Run(1);
        // The second chosen member goes while the confirmation is open. The confirmation marks
        // that row as left and asks about one member instead of two.
        Background.Observe(town.KickMember(members[1]));
        _client.Run(1);
        ClanMemberConfirmation confirmation = _client.Stage.Root.Find<ClanMemberConfirmation>()!;
        Assert.Equal([false, true], confirmation.FindAll<PlaceRow>().Select(static row => row.HasLeft));
        Assert.True(Shows(confirmation, "Remove 1 member?"));
        confirmation.FindAll<Button>().Last().Click();
        _client.Run(2);
        // Member 0 was removed and member 1 had gone already. Everybody from member 2 on must
        // still be there, including the one whose choice was undone.
        Assert.Equal(members.Skip(2), ((IClanManager)town).SortMembersByScore().Select(static member => member.ProfileId).Where(member => !town.IsSelf(member)));
        Assert.False(page.Exists);
    }

    [Fact]
    public void A_member_who_joins_while_the_list_is_open_appears_with_a_name()
    {
        ClanTown town = new(ClanTown.Own);
        ClanMemberSelection page = Open(new ClanMemberSelection(Services(town), MemberChoice.Remove));
        // The new member comes with an id only, so the name has to be looked up while the page is
        // open.
        town.Become(ClanTown.Own with { Members = [.. ClanTown.Own.Members, new ClanMember { ProfileId = ClanTown.Managers[7].ProfileId }] });
        _client.Run(1);
        Assert.True(Shows(page, ClanTown.Managers[7].Name));
    }

    [Fact]
    public void A_captain_who_leaves_hands_over_to_one_member_first()
    {
        ClanTown town = new(ClanTown.Own);
        List<Guid?> owners = [];
        // Records the owner after each change of the club, so that the order of the steps can be
        // checked and not just the result.
        town.Clan.Changed += () => owners.Add(town.Clan.Value.Clan?.OwnerId);
        ClanMemberSelection page = Open(new ClanMemberSelection(Services(town), MemberChoice.HandOverAndLeave));
        // Only one successor can be chosen, so row 1 replaces row 0. Pressing row 1 again must not
        // drop it, unlike in the list for removing members.
        foreach (int row in (int[])[0, 1, 1])
            page.FindAll<ListRow>().ElementAt(row).Click();
        page.FindAll<Button>().Last().Click();
        _client.Run(1);
        ClanMemberConfirmation confirmation = _client.Stage.Root.Find<ClanMemberConfirmation>()!;
        Assert.NotNull(confirmation.Find<CaptainMark>());
        confirmation.FindAll<Button>().Last().Click();
        _client.Run(2);
        // Exactly two changes are expected: first the successor becomes owner, then the player has
        // no club. Leaving before the club is handed over would show up as another sequence.
        Assert.Equal([ClanTown.Own.Members[2].ProfileId, null], owners);
        Assert.False(page.Exists);
    }

    [Fact]
    public void A_captain_whose_successor_has_left_is_told_whether_anybody_else_can_lead()
    {
        ClanTown town = new(ClanTown.Own);
        ClanMemberSelection page = Open(new ClanMemberSelection(Services(town), MemberChoice.HandOver));
        page.Find<ListRow>()!.Click();
        page.FindAll<Button>().Last().Click();
        _client.Run(1);
        ClanMemberConfirmation confirmation = _client.Stage.Root.Find<ClanMemberConfirmation>()!;
        // Drops the member at place 1, who was chosen in the first row. Others remain, so the page
        // can still advise choosing somebody else.
        town.Become(ClanTown.Own with { Members = [.. ClanTown.Own.Members.Where((_, place) => place != 1)] });
        _client.Run(1);
        Assert.True(Shows(confirmation, "The new captain has left the club. Choose somebody else."));
        // Now only the captain is left. There is no possible successor, so the text changes and
        // the button is switched off.
        town.Become(ClanTown.Own with { Members = [ClanTown.Own.Members[0]] });
        _client.Run(1);
        Assert.True(Shows(confirmation, "Nobody is left who could lead the club."));
        Assert.False(confirmation.FindAll<Button>().Last().Interactable);
    }

    [Fact]
    public void A_member_whose_removal_has_no_answer_yet_cannot_be_removed_once_more()
    {
        TaskCompletionSource answer = new();
        // Requests to this town get no answer until the task is completed, which keeps the removal
        // pending for as long as the test needs.
        ClanTown town = new(ClanTown.Own) { Silence = answer.Task };
        ClanMemberSelection page = Open(new ClanMemberSelection(Services(town), MemberChoice.Remove));
        page.Find<ListRow>()!.Click();
        page.FindAll<Button>().Last().Click();
        _client.Run(1);
        Button remove = _client.Stage.Root.Find<ClanMemberConfirmation>()!.FindAll<Button>().Last();
        remove.Click();
        _client.Run(1);
        // While the answer is pending the button says so and can't be pressed, which prevents a
        // second request for the same member.
        Assert.Equal((Texts.OnItsWay, false), (remove.Text, remove.Interactable));
        answer.SetResult();
        _client.Run(2);
        // One member less shows that the removal was carried out once, and only after its answer
        // did the page close.
        Assert.Equal(ClanTown.Own.Members.Count - 1, town.Clan.Value.Clan!.Members.Count);
        Assert.False(page.Exists);
    }

    [Fact]
    public void A_club_that_is_gone_is_left_at_once()
    {
        ClanTown town = new();
        // The page is opened with what was known of the club earlier, but the league no longer has
        // it. The page has to find that out by itself.
        town.Clans.Clear();
        ClanDetails page = Open(new ClanDetails(Services(town), ClanTown.Others[0]));
        _client.Run(1);
        Assert.True(Shows(OverlayHost.Current.Find<ErrorPopup>()!, "This club is gone."));
        Assert.False(page.Exists);
    }

    [Fact]
    public void Who_gets_into_a_club_is_led_there_however_late_the_league_tells_of_it()
    {
        ClanTown town = new();
        int called = 0;
        Open(new ClanDetails(Services(town) with { Ways = new ClanWays { GoToClan = () => called++ } }, ClanTown.Others[0]));
        // The page is already open when the town forgets, and the membership is told only a moment
        // later. The player must be led to the club then, exactly once.
        town.Forget();
        _client.Run(1);
        town.Become(ClanTown.Others[0]);
        _client.Run(1);
        Assert.Equal(1, called);
    }

    [Fact]
    public void The_keyboard_comes_back_to_the_club_that_was_looked_at()
    {
        JoinClan page = Open(new JoinClan(Services(new ClanTown())));
        _client.Run(1);
        // The subject identifies the club behind an entry. The entry itself may be a different
        // element after coming back.
        object? clan = page.FindAll<ClanListEntry>().ElementAt(1).Subject;
        // Tab is pressed until some club is selected, then Down until it is the wanted one. The
        // limit of ten keys keeps the loop from running on if the selection never gets there.
        for (int i = 0; i < 10 && On() != clan; i++)
            Type(On() is null ? Key.Tab : Key.Down);
        Type(Key.Enter);
        _client.Run(1);
        Assert.NotNull(Stage.Current.Root.Find<ClanDetails>());
        Type(Key.Escape);
        _client.Run(1);
        Assert.Equal(clan, On());

        // Gives null when nothing or something other than a club's entry is selected, which is
        // what makes the loop above choose Tab.
        static object? On() => (Stage.Current.Input.Selected as ClanListEntry)?.Subject;

        void Type(Key key)
        {
            Stage.Current.Input.KeyDown(key, KeyModifiers.None);
            _client.Run(0.1);
        }
    }

    [Fact]
    public void A_member_who_joins_while_the_list_of_newcomers_is_open_still_counts_as_new()
    {
        // The members join one hour apart, at 0, 1 and 2 hours, and the one who comes later at 3.
        // That gives them a clear order in time.
        DateTime first = new(2026, 3, 1, 0, 0, 0, DateTimeKind.Utc);
        ClanData clan = ClanTown.Own with { PrivacyType = ClanPrivacyType.Public, Members = [.. ClanTown.Own.Members.Take(3).Select((member, place) => member with { AddedAt = first.AddHours(place) })] };
        ClanTown town = new(clan);
        ClanNewcomers newcomers = new(town);
        Page page = Open(newcomers.MakePage(Services(town)));
        // The fourth member joins after the page has been opened. Closing it may count only the
        // first three as seen, so one newcomer must remain.
        town.Become(clan with { Members = [.. clan.Members, ClanTown.Own.Members[3] with { AddedAt = first.AddHours(3) }] });
        page.Close();
        _client.Run(1);
        Assert.Equal(1, newcomers.Value);
        // The new member is also remembered after a restart.
        Assert.Equal(ClanTown.Own.Members[3].ProfileId, Assert.Single(new ClanNewcomers(town).GetNewPlayers()).ProfileId);
    }

    [Fact]
    public void A_late_answer_to_a_club_code_does_not_open_the_club_once_the_popup_is_closed()
    {
        TaskCompletionSource answer = new();
        ClanTown town = new() { Silence = answer.Task };
        int called = 0;
        ClanInvitePopup.Open(Services(town) with { Ways = new ClanWays { GoToClan = () => called++ } });
        _client.Run(1);
        GenericModalPopup popup = OverlayHost.Current.Find<GenericModalPopup>()!;
        popup.Find<TextField>()!.Text = "K7PX3W";
        // The code is sent, and the popup is closed before the answer is there. Closing doesn't
        // take the request back.
        popup.OnConfirmButtonPressed();
        _client.Run(1);
        popup.Close();
        _client.Run(1);
        answer.SetResult();
        _client.Run(1);
        // The player is a member in the end, yet GoToClan wasn't called. Someone who has closed
        // the popup is not to be pulled away to another page.
        Assert.Equal((true, 0), (town.Clan.Value.IsMember, called));
    }

    /// <summary>The league would take a second one for the first, and the player would get the first one's answer.</summary>
    [Fact]
    public void While_a_club_or_a_code_has_no_answer_yet_no_other_can_be_sent()
    {
        TaskCompletionSource answer = new();
        ClanTown town = new() { Silence = answer.Task };
        // The request is started beside the form, which is opened only afterwards. So the form and
        // the popup must learn from the club manager that an answer is pending, not from a press
        // of their own.
        Background.Observe(town.CreateClan(new ClanForm("Night Shift", "", "", "", true, ClanPrivacyType.Private)));
        ClanConfiguration form = Open(new ClanConfiguration(Services(town)));
        form.Find<TextField>()!.Text = "Day Shift";
        ClanInvitePopup.Open(Services(town));
        OverlayHost.Current.Find<TextField>()!.Text = "K7PX3W";
        _client.Run(1);
        Button found = form.FindAll<Button>().Last(), join = OverlayHost.Current.FindAll<Button>().Single(static button => button.Text == Texts.Button_Join);
        // The founding button tells that a request is on its way, while the popup's button is
        // merely switched off. Both texts are already filled in, so an empty field can't be the
        // reason.
        Assert.Equal((Texts.OnItsWay, false, false), (found.Text, found.Interactable, join.Interactable));

        // The refusal is set before the answer is released and decides how the pending request
        // ends. Afterwards both buttons must work again, as the player still has no club.
        town.Refusal = ClanTown.Refuse(FeatureClanCode.CreateClanDuplicateName);
        answer.SetResult();
        _client.Run(1);
        Assert.Equal((Texts.Club_Create, true, true), (found.Text, found.Interactable, join.Interactable));
    }

    [Fact]
    public void A_late_refusal_of_a_code_is_told_before_the_next_code_can_be_sent()
    {
        TaskCompletionSource answer = new();
        ClanTown town = new() { Silence = answer.Task, Refusal = ClanTown.Refuse(FeatureClanCode.ClanCodeExpired, (int)CustomErrorClanCode.ClanCodeExpired) };
        ClanInvitePopup.Open(Services(town));
        _client.Run(1);
        GenericModalPopup first = OverlayHost.Current.Find<GenericModalPopup>()!;
        first.Find<TextField>()!.Text = "K7PX3W";
        first.OnConfirmButtonPressed();
        first.Close();
        // A second popup opens while the first one's code is still being checked. The refusal
        // belongs to the closed popup, but it must still be told.
        ClanInvitePopup.Open(Services(town));
        _client.Run(1);
        answer.SetResult();
        _client.Run(1);
        OverlayHost.Current.Find<ErrorPopup>()!.OnConfirmButtonPressed();
        _client.Run(1);
        // Once the message is confirmed, the second popup is in front again with its field
        // focused, so the next code can be typed at once.
        Assert.True(OverlayHost.Current.Find<TextField>()!.Focused);
    }

    [Fact]
    public void A_refusal_is_told_although_the_player_was_let_in_elsewhere_meanwhile()
    {
        TaskCompletionSource answer = new();
        ClanTown town = new() { Silence = answer.Task, Refusal = ClanTown.Refuse(FeatureClanCode.CreateClanAlreadyInClan) };
        ClanConfiguration form = Open(new ClanConfiguration(Services(town)));
        form.Find<TextField>()!.Text = "Night Shift";
        form.FindAll<Button>().Last().Click();
        _client.Run(1);
        // The player gets into a club in another way while the founding is pending. This closes
        // the form, but the refusal that comes afterwards must still be shown.
        town.Become(ClanTown.Others[0]);
        answer.SetResult();
        _client.Run(1);
        Assert.True(Shows(OverlayHost.Current.Find<ErrorPopup>()!, "You are already in a club. Leave it first."));
        Assert.False(form.Exists);
    }

    [Fact]
    public void A_form_that_can_change_nothing_any_more_closes_unless_it_founds_the_club_itself()
    {
        ClanTown town = new();
        ClanConfiguration founding = Open(new ClanConfiguration(Services(town)));
        // Who founds a club begins with its name.
        Assert.True(founding.Find<TextField>()!.Focused);
        // A member can't found a club, so the form has no use any more and closes.
        town.Become(ClanTown.Others[0]);
        _client.Run(1);
        Assert.False(founding.Exists);

        town.Become(ClanTown.Own);
        ClanConfiguration editing = Open(new ClanConfiguration(Services(town)));
        Assert.False(editing.Find<TextField>()!.Focused);
        // A changed name leaves the player captain, so the form can still do something and stays
        // open.
        town.Become(ClanTown.Own with { Name = "Day Shift" });
        _client.Run(1);
        Assert.True(editing.Exists);
        // The pennant's editor covers the form, and closes with it.
        editing.FindAll<IconButton>().Last().Click();
        _client.Run(1);
        Assert.NotNull(_client.Stage.Root.Find<ClanAvatarEditor>());
        // Now somebody else is captain and the form can't save anything. The editor lies on top of
        // it, so both have to close.
        town.Become(ClanTown.Own with { OwnerId = ClanTown.Managers[1].ProfileId });
        _client.Run(2);
        Assert.Equal((null, false), (_client.Stage.Root.Find<ClanAvatarEditor>(), editing.Exists));

        town.Become(null);
        int called = 0;
        ClanConfiguration own = Open(new ClanConfiguration(Services(town) with { Ways = new ClanWays { GoToClan = () => called++ } }));
        own.Find<TextField>()!.Text = "Night Shift";
        own.FindAll<Button>().Last().Click();
        _client.Run(1);
        // Here the membership comes from the form's own request. It calls GoToClan once and stays
        // open, as opposed to the founding form above that was overtaken by a membership from
        // elsewhere.
        Assert.Equal((true, 1), (own.Exists, called));
    }

    [Fact]
    public void Showing_other_clubs_goes_through_all_of_them_and_begins_again()
    {
        ClanTown town = new();
        JoinClan page = Open(new JoinClan(Services(town)));
        // The parts of the tuple are evaluated from left to right, so the page is turned between
        // the counts. Seven clubs make a full page of six, then one with the last club, then the
        // first page again.
        Assert.Equal((6, 1, 6), (Count(), ShowOthers(), ShowOthers()));
        // If the page is full, there may be more clubs after it.
        town.Clans.RemoveAt(0);
        // Now there are six clubs, exactly one full page. Nothing comes after it, and the list
        // must begin again instead of staying empty.
        Assert.Equal(6, ShowOthers());

        int ShowOthers()
        {
            page.FindAll<Button>().Last().Click();
            _client.Run(1);
            return Count();
        }

        int Count() => page.FindAll<ClanListEntry>().Count();
    }

    /// <summary>That club stands above the list.</summary>
    [Fact]
    public void Who_finds_only_the_club_that_he_has_asked_is_told_that_there_is_no_other()
    {
        ClanTown town = new();
        JoinClan page = Open(new JoinClan(Services(town)));
        Background.Observe(town.SendJoinRequest(ClanTown.Others[1].Id));
        // The club already asked is not repeated in the list, so a search for it finds no other. A
        // name that fits no club at all gets a different text.
        foreach ((string name, string told) in ((string, string)[])[(ClanTown.Others[1].Name, "No other club found"), ("Nobody", "No club found")])
        {
            page.Find<TextField>()!.Text = name;
            _client.Run(1);
            Assert.True(page.Find<EmptyState>() is { } empty && Shows(empty, told));
        }
    }

    [Fact]
    public void A_club_that_ends_with_the_request_to_join_it_leaves_the_list()
    {
        ClanTown town = new();
        JoinClan page = Open(new JoinClan(Services(town)));
        Guid asked = ClanTown.Others[1].Id;
        Background.Observe(town.SendJoinRequest(asked));
        _client.Run(1);
        // The club is taken away first and the request after it. With the request gone the club
        // could return from above into the list, but it no longer exists.
        town.Clans.RemoveAt(1);
        town.Withdraw(asked);
        _client.Run(1);
        Assert.DoesNotContain(page.FindAll<ClanListEntry>(), entry => Equals(entry.Subject, asked));
    }

    [Fact]
    public void An_empty_name_is_not_searched_for()
    {
        int asked = 0;
        InviteClanMates page = Open(new InviteClanMates(Services(new ClanTown(ClanTown.Own)) with
        {
            FindManagerByName = (_, _) =>
            {
                // Counts the searches, so that one too many shows up in the total at the end.
                asked++;
                return Task.FromResult(OnlineAsyncResult.Success(Strangers[0]));
            },
        }));
        TextField name = page.Find<TextField>()!;
        // Enter doesn't leave the field while the text is too short.
        name.Focus();
        foreach (string typed in (string[])["", "Ayumi"])
        {
            name.Text = typed;
            // Enter is sent to whatever has the focus. The second round works only if the first
            // Enter, with an empty name, has left the focus in the field.
            Stage.Current.Input.KeyDown(Key.Enter, KeyModifiers.None);
            _client.Run(1);
        }
        // Two rounds and one search: the empty name was never passed on.
        Assert.Equal(1, asked);
    }

    [Fact]
    public void The_top_contributor_to_the_chest_stands_first_and_its_rewards_are_named()
    {
        ClanTown town = new(ClanTown.Own);
        // The test keeps the offer, so that it can later check that this very object is handed on
        // to be opened.
        StoreOffer pack = new(new Offer { Type = OfferType.CardPack, Tags = [OfferTag.PackOffers, OfferTag.LeaguePack, OfferTag.Gold] }, static _ => null);
        List<StoreOffer> opened = [];
        ClanObjectivesManagement page = Open(new ClanObjectivesManagement(Services(town) with
        {
            FindPrizes = _ => [new CurrencyPrize(CurrencyType.DustCurrency, 40), new PackPrize(pack, 2)],
            OpenPack = opened.Add,
            Switches = new ShopExample.Switches(FeatureSwitch.ClubChestV2),
            Kickoffs = new Kickoffs(new Live<IReadOnlyList<ZarnEvent>>([]), LongestWait: TimeSpan.FromMinutes(8)),
        }));
        // The league may tell of the chest after the page has opened.
        town.Fill(1000);
        _client.Run(1);
        // The league's clock will be there sooner than in the three days that are left.
        Assert.Null(page.Find<Countdown>());
        PlaceRow[] members = [.. page.FindAll<PlaceRow>()];
        // The rows are ordered by what the members have put in. Manager 6 leads, and manager 0
        // comes last.
        Assert.True(Shows(members[0], ClanTown.Managers[6].Name) && Shows(members[^1], ClanTown.Managers[0].Name));

        // The last threshold is the highest, and its popup names the points needed as well as the
        // dust among the prizes.
        page.FindAll<ClanObjectiveThreshold>().Last().Click();
        _client.Run(1);
        GenericModalPopup reward = OverlayHost.Current.Find<GenericModalPopup>()!;
        Assert.True(Shows(reward, "3,500 points") && Shows(reward, "Dust"));
        reward.Find<PlainButton>()!.Click();
        _client.Run(1);
        // Same compares the object and not its contents. The popup also has to close, as the pack
        // opens in its place.
        Assert.Same(pack, Assert.Single(opened));
        Assert.False(reward.Exists);
    }

    /// <summary>The notice opens the club's page only if that has a button for the reward.</summary>
    [Theory]
    [InlineData(true, true, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, true)]
    public void A_reward_of_the_chest_can_always_be_claimed(bool isMember, bool hasChest, bool behindTheBell)
    {
        // Only a member whose club has a chest gets a notice that leads to the club's page.
        // Without a club or without a chest that page has no button for the reward, so the notice
        // must carry its own.
        ClanTown town = new(isMember ? ClanTown.Own : null);
        if (hasChest)
            town.Fill(400);
        EventWeekend weekend = new();
        weekend.Claims.Give(new PlayerClaim { ClaimId = Guid.NewGuid(), Obj = new PlayerClaimObj { Source = ClaimSource.GroupBattlepass } });
        ClanServices services = Services(town) with { Claims = weekend.Claims, Switches = new ShopExample.Switches(FeatureSwitch.ClubChestV2) };
        Zarn.Results.Notifications.Notification reward = Assert.Single(new ClanClaimNotificationHandler(services).GetAssociatedNotifications());
        // The two values exclude each other: either one action behind the bell and no target, or a
        // target and no such action. Single above makes sure that there is exactly one notice in
        // all cases.
        Assert.Equal((behindTheBell, !behindTheBell), (reward.Actions.Count == 1, reward.LeadsTo is not null));
    }

    [Fact]
    public void A_wrong_club_code_stays_to_be_mended()
    {
        ClanTown town = new();
        ClanInvitePopup.Open(Services(town));
        _client.Run(1);
        FormField field = OverlayHost.Current.Find<FormField>()!;
        Button join = OverlayHost.Current.FindAll<Button>().Single(static button => button.Text == Texts.Button_Join);
        // Enter with nothing typed neither closes the popup nor takes the focus away.
        _client.Stage.Input.KeyDown(Key.Enter, KeyModifiers.None);
        _client.Run(0.1);
        Assert.True(field.Input.Focused);
        Enter(" ");
        // For blanks the button is off, but no error is shown, as the player hasn't entered
        // anything yet that could be wrong.
        Assert.Equal((false, true), (join.Interactable, field.Error.IsNullOrEmpty));
        Enter("K7P-X3W");
        Assert.True(join.Interactable);
        // The hyphen makes the code invalid, and the field says so while the button stays on.
        // Despite the name of this text, lower case is accepted further down.
        Assert.Equal(Texts.Error_ClubCodeNotUpperCase, field.Error);
        town.Refusal = ClanTown.Refuse(FeatureClanCode.ClanCodeExpired, (int)CustomErrorClanCode.ClanCodeExpired);
        Enter("K7PX3W");
        Assert.Equal(Texts.Error_ClubCodeExpired, field.Error);
        // A code refused by the league stays in the field, so the player can correct a single
        // character instead of typing it all again.
        Assert.Equal("K7PX3W", field.Input.Text);
        town.Refusal = null;
        Enter("4htq9m");
        Assert.True(town.Clan.Value.IsMember);
        Assert.Null(OverlayHost.Current.Find<FormField>());

        // There is nothing to enter any more once a captain has let the player in, even if a code is being checked.
        foreach (bool isChecked in (bool[])[false, true])
        {
            // Each round starts without a club and with a new popup, as the last round ended with
            // the player let in.
            town.Become(null);
            ClanInvitePopup.Open(Services(town));
            _client.Run(1);
            TaskCompletionSource answer = new();
            if (isChecked)
            {
                (town.Silence, town.Refusal) = (answer.Task, ClanTown.Refuse(FeatureClanCode.ClanCodeAlreadyInClan));
                // Enter writes through this variable, which still points to the field of the popup
                // closed before. It has to be set again before a code is entered.
                field = OverlayHost.Current.Find<FormField>()!;
                Enter("K7PX3W");
            }
            // The player is let in before the answer is released. In the second round the code is
            // then refused because of that membership, and the popup must be gone all the same.
            town.Become(ClanTown.Own);
            answer.SetResult();
            _client.Run(1);
            Assert.Null(OverlayHost.Current.Find<FormField>());
        }

        void Enter(string code)
        {
            // Confirms through the popup's method and not by a click on the button, so it also
            // works while the button is switched off.
            field.Input.Text = code;
            OverlayHost.Current.Find<GenericModalPopup>()!.OnConfirmButtonPressed();
            _client.Run(1);
        }
    }

    /// <summary>
    /// Opens a page and lets a second pass, so that it is ready when it is returned. The task of
    /// opening is only observed, not waited for.
    /// </summary>
    private T Open<T>(T page) where T : Page
    {
        Background.Observe(Pages.Open(page));
        _client.Run(1);
        return page;
    }

    /// <summary>
    /// Services for a town with the parts that a test seldom needs. Some of them throw, so a screen
    /// that claims, opens packs or searches by name unexpectedly doesn't go unnoticed; tests that
    /// need them replace them using "with". FindManagers leaves out ids it doesn't know instead of
    /// failing.
    /// </summary>
    private static ClanServices Services(ClanTown town) => new()
    {
        Clans = town,
        Claims = new EventWeekend().Claims,
        AcceptClaims = static (_, _) => throw new NotSupportedException(),
        FindPrizes = static _ => [],
        OpenPack = static _ => throw new NotSupportedException(),
        FindManagers = static (wanted, _) => Task.FromResult(OnlineAsyncResult.Success(ClanTown.Managers.Where(manager => wanted.Contains(manager.ProfileId)).ToDictionary(static manager => manager.ProfileId))),
        FindManagerByName = static (_, _) => throw new NotSupportedException(),
        OwnLevel = static () => 24,
        Switches = new ShopExample.Switches(FeatureSwitch.ClanV2),
        Kickoffs = new EventWeekend().Services.Kickoffs,
    };

    /// <summary>
    /// The whole text must match, not a part of it. Hidden elements count too, so this tells what a
    /// screen contains rather than what is in view.
    /// </summary>
    private static bool Shows(Element element, string text) => element.FindAll<LocalizedText>(withHidden: true).Any(one => one.Text == text);

    /// <summary>
    /// Lets the strangers ask in their order and then opens the page. Tests about a certain row
    /// rely on that order.
    /// </summary>
    private ClanJoinRequestNotificationMenu Ask(ClanTown town)
    {
        foreach (Guid stranger in Strangers)
            town.Ask(stranger);
        return Open(new ClanJoinRequestNotificationMenu(Services(town)));
    }

    /// <summary>
    /// The manager works only as part of an element on the stage. It gets an element of its own for
    /// that, which a test can destroy like a menu.
    /// </summary>
    private void Live(ClanToastManager manager)
    {
        Element menu = new();
        menu.Add(manager);
        _client.Stage.Root.Children.Add(menu);
        _client.Run(1);
    }

    private void OpenBell(params IReadOnlyList<NotificationHandlerBase> notices)
    {
        CurrencyDisplay header = new(new Purse(), new Signposts());
        header.Add(new NotificationBell(new Bell(Guid.NewGuid(), notices)));
        _client.Stage.Root.Children.Add(header);
        _client.Run(1);
        // The bell is added to the header last, so its button is the last one there.
        header.FindAll<IconButton>().Last().Click();
        _client.Run(1);
    }

    private void DoublePress(Element button)
    {
        // The place is worked out once for both presses. If the list moves up after the first, the
        // second hits whatever lies there now, as a real finger would.
        Vector2 at = _client.Stage.ToPixels(button.CanvasArea.Centre);
        for (int press = 0; press < 2; press++)
        {
            _client.Stage.Input.PointerPressed(at.X, at.Y);
            _client.Run(0.1);
            _client.Stage.Input.PointerReleased(at.X, at.Y);
            _client.Run(0.1);
        }
    }

    /// <summary>
    /// Buttons are counted from 0. On the toast of an invitation 0 puts it off and 2 joins the
    /// club.
    /// </summary>
    private void Press(Toast toast, int button)
    {
        toast.FindAll<Button>(withHidden: true).ElementAt(button).Click();
        _client.Run(1);
    }

    /// <summary>
    /// A notice that has nothing to do with clubs and doesn't go away, so the list behind the bell
    /// is never empty while it is among the handlers.
    /// </summary>
    private sealed class Survey : NotificationHandlerBase
    {
        public override IEnumerable<Zarn.Results.Notifications.Notification> GetAssociatedNotifications() =>
            [new("survey", TextData.Literal("kind"), TextData.Literal("title"), static () => new Element()) { LeadsTo = static () => { } }];
    }
}
