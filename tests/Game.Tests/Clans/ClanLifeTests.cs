/*
 * Plays clubs through several clients of one league and checks what each of them then knows. A
 * test makes an OnlinePlay, which holds the league and its clock, and then one ClanMate for each
 * player. Do and Fail wait only for the answer to the acting player's own action, so what another
 * client has to learn is awaited with play.Until or Hear before it is checked. Hear also empties
 * the list of news and demands exactly one entry, so the order of the Hear calls matters. The
 * league's Disturbances belong to the league and not to one client, and they last until Calm.
 */
using Zarn.Clans;
using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.Core.Json;
using Zarn.Game.Tests.Online;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Clans;

/// <summary>Clubs with several clients in one league.</summary>
public sealed class ClanLifeTests
{
    [Fact]
    public void A_club_is_founded_filled_handed_over_and_ended()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play), cleo = new(play);
        List<Guid> asked = [], invited = [];
        // The lists are filled from before the first action, so the checks at the end would also
        // show an event that was raised twice.
        anna.Clans.OnNewJoinRequestNotification += request => asked.Add(request.RequesterProfileId);
        cleo.Clans.OnNewInvitationNotification += invitation => invited.Add(invitation.GroupId);

        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites"))).Clan!.Id;
        // Form makes a private club unless told otherwise, so the request succeeds but leaves ben
        // outside until the captain accepts it.
        Assert.False(ben.Do(clans => clans.SendJoinRequest(kites)).IsMember);
        Assert.Equal(kites, Assert.Single(ben.Clans.ProfilePendingJoinRequests.Value).GroupId);
        play.Until(() => asked.Contains(ben.Id));
        anna.Do(clans => clans.AcceptJoinRequest(ben.Id));
        play.Until(() => ben.Clan.IsMember);
        Assert.Empty(ben.Clans.ProfilePendingJoinRequests.Value);
        Assert.Equal(ClanNewsKind.LetIn, ben.Hear().Kind);

        anna.Do(clans => clans.SendInvitation(cleo.Id));
        play.Until(() => invited.Count > 0);
        Assert.Equal(kites, cleo.Do(clans => clans.AcceptInvitation(kites)).Clan?.Id);
        // The comparison includes the order: the founder first, then the others as they joined.
        Assert.Equal([anna.Id, ben.Id, cleo.Id], cleo.Clan.Clan!.Members.Select(static member => member.ProfileId));

        // The captain can't leave before another member is the captain.
        Assert.Equal(Texts.Error_ClubCaptainCannotLeave, anna.Fail(clans => clans.LeaveClan()));
        anna.Do(clans => clans.ChangeOwner(ben.Id));
        Assert.True(anna.Do(clans => clans.LeaveClan()).IsWithout);
        // Ben's client learns of two changes, the handover and anna's leaving, so both must hold:
        // he is the captain, and of three members two are left.
        play.Until(() => ben.Clans.IsCaptain && ben.Clan.Clan!.Members.Count == 2);
        Assert.Equal(ClanNewsKind.ChangeOwner, ben.Hear().Kind);

        // A player who was removed can found a club at once.
        ben.Do(clans => clans.KickMember(cleo.Id));
        Assert.Equal(ClanNewsKind.KickedOut, cleo.Hear().Kind);
        play.Until(() => cleo.Clan.IsWithout);
        cleo.Do(clans => clans.CreateClan(Form("Kites 2")));

        anna.Do(clans => clans.SendJoinRequest(kites));
        // Looks for anna's request among all of them and not for a count of one, because other
        // players may have asked too.
        play.Until(() => ben.Clans.ClanPendingJoinRequests.Value.Any(request => request.RequesterProfileId == anna.Id));
        ben.Do(clans => clans.AcceptJoinRequest(anna.Id));
        play.Until(() => anna.Clan.IsMember);
        Assert.Equal(ClanNewsKind.LetIn, anna.Hear().Kind);
        Assert.True(ben.Do(clans => clans.DeleteClan()).IsWithout);
        Assert.Equal(ClanNewsKind.Deleted, anna.Hear().Kind);
        play.Until(() => anna.Clan.IsWithout);

        // Each event was raised once. The club may also have got requests from the league's own managers.
        Assert.Single(asked, ben.Id);
        Assert.Equal([kites], invited);
    }

    [Fact]
    public void Who_hands_his_club_over_and_gets_it_back_at_once_is_told_so_again()
    {
        using OnlinePlay play = new();
        using Cable cable = new(play.League.Address);
        using ClanMate anna = new(play), ben = new(play, cable.Address);
        // Only ben's client reaches the league through the cable, so stopping the cable later
        // holds him up and leaves anna's client alone.
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites"))).Clan!.Id;
        anna.Do(clans => clans.SendInvitation(ben.Id));
        ben.Do(clans => clans.AcceptInvitation(kites));
        play.Until(() => anna.Clan.Clan!.Members.Count == 2);
        anna.Do(clans => clans.ChangeOwner(ben.Id));
        Assert.Equal(ClanNewsKind.ChangeOwner, ben.Hear().Kind);

        // His game doesn't read in between that she was the captain.
        play.League.Disturbances.Refuse("searchGroups");
        ben.Do(clans => clans.ChangeOwner(anna.Id));
        // The log has one such entry from anna's first handover, so the second tells that the
        // notice of ben's handover has arrived. The cable must be stuck before the disturbances
        // end, or ben's client could read in between that anna is the captain.
        play.Until(() => play.Log.Entries.Count(static entry => entry.Message.StartsWith("New notif receive CLAN_CHANGE_OWNER", StringComparison.Ordinal)) == 2);
        cable.IsStuck = true;
        play.League.Disturbances.Calm();
        Assert.Equal(ClanNewsKind.ChangeOwner, anna.Hear().Kind);
        // The club as it is after the third handover. The notice for ben is built from it below,
        // with him as the captain again.
        ClanData club = anna.Do(clans => clans.ChangeOwner(ben.Id)).Clan!;
        // Her own notice may be too soon after the first: the league passes on one a minute.
        play.Wait(play.League.Notify(ben.Id, "custom", "CLAN_CHANGE_OWNER", JsonHelper.ToJson(ClanNotification.Of(club, ben.Id))));
        cable.IsStuck = false;
        // For ben's client the captain is the same as when he last heard of it, yet the new
        // handover has to be told.
        Assert.Equal(ClanNewsKind.ChangeOwner, ben.Hear().Kind);
    }

    [Fact]
    public void A_chest_that_cannot_be_read_is_told_as_such()
    {
        using OnlinePlay play = new();
        // Set before the client exists, so that it can't have read a chest while it started.
        play.League.Disturbances.Refuse("entities", status: 404);
        using ClanMate anna = new(play);
        // The cast is needed because the method is called on the manager itself and not through
        // IClanManager.
        Code failure = play.Wait(((ClanManager)anna.Clans).GetClanChestConfig(CancellationToken.None)).Error!;
        Assert.Equal(FeatureClanCode.FetchClanChest, failure.Step);
        Assert.True(failure.IsNotFound);
    }

    /// <summary>Such as from the league's space for tests, where the player may have another club.</summary>
    [Fact]
    public void A_notice_from_another_space_is_ignored()
    {
        using OnlinePlay play = new();
        // Changed while the league's answers are rewritten and read by the test, which may be on
        // different threads, hence Interlocked and Volatile.
        int heard = 0;
        // From the start, because each client always has a question for notices on its way.
        play.League.Disturbances.Rewrite("playerNotification/poll", notices =>
        {
            // Counts answers that carry such a notice, not the notices in them: an answer with two
            // of them adds one.
            if (notices.Contains("MemberAdded", StringComparison.Ordinal))
                Interlocked.Increment(ref heard);
            // Only the id of the space is changed, so the notice still arrives and is well formed,
            // and the space is the one reason to ignore it.
            return notices.Replace($"{WireIds.RetailSpace}", $"{Guid.NewGuid()}", StringComparison.Ordinal);
        });
        using ClanMate anna = new(play), ben = new(play);
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites", ClanPrivacyType.Public))).Clan!.Id;
        // Her own action leads to another look at the club, which must not come after the next one.
        anna.Do(static clans => clans.GetClan(CancellationToken.None));
        ben.Do(clans => clans.SendJoinRequest(kites));
        // The count shows that the notices have been handed out. The steps after it give anna's
        // client time to react wrongly, without which the next check would prove nothing.
        play.Until(() => Volatile.Read(ref heard) > 1);
        play.Step(100);
        // One member is the old state, which shows that the notice was ignored. The two members
        // read on request then show that ben had really joined.
        Assert.Single(anna.Clan.Clan!.Members);
        Assert.Equal(2, anna.Do(static clans => clans.GetClan(CancellationToken.None)).Clan!.Members.Count);
    }

    /// <summary>Random actions in any order, with lost answers: in the end all clients know the same as the league.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, true)]
    public void Everybody_sees_what_the_league_holds(int seed, bool isSpoilt)
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play), cleo = new(play);
        ClanMate[] mates = [anna, ben, cleo];
        // Each round draws the same six numbers in the same order, even those that its action
        // doesn't use, so a seed stands for one fixed row of choices.
        Random dice = new(seed);
        if (isSpoilt)
            play.League.Disturbances.Spoil(oneIn: 4);
        List<string> steps = [];
        for (int step = 0; step < 60; step++)
        {
            // Both can be the same player, so players also try to invite, remove or let in
            // themselves.
            ClanMate who = mates[dice.Next(3)], other = mates[dice.Next(3)];
            // The club of the other player at this moment. If there is none, the empty id is sent,
            // which is one more action that the league has to cope with.
            Guid clan = other.Clan.Clan?.Id ?? Guid.Empty;
            ClanPrivacyType access = (ClanPrivacyType)dice.Next(3);
            (string Name, Func<Task<OnlineAsyncResult<OwnClan>>> Begin) deed = dice.Next(14) switch
            {
                0 or 1 => ("founds", () => who.Clans.CreateClan(Form($"Kites {step}", access))),
                2 => ("edits", () => who.Clans.UpdateClan(Form($"Kites {step}", access))),
                3 => ("deletes", () => who.Clans.DeleteClan()),
                4 => ("leaves", () => who.Clans.LeaveClan()),
                5 => ("removes", () => who.Clans.KickMember(other.Id)),
                6 => ("hands over", () => who.Clans.ChangeOwner(other.Id)),
                7 => ("invites", () => who.Clans.SendInvitation(other.Id)),
                8 => ("accepts", () => who.Clans.AcceptInvitation(clan)),
                9 => ("declines", () => who.Clans.DeclineInvitation(clan)),
                10 => ("asks", () => who.Clans.SendJoinRequest(clan)),
                11 => ("withdraws", () => who.Clans.CancelJoinRequest(clan)),
                12 => ("lets in", () => who.Clans.AcceptJoinRequest(other.Id)),
                _ => ("refuses", () => who.Clans.DeclineJoinRequest(other.Id)),
            };
            // The switch only chose the action; it starts here. Its result isn't checked, because
            // random actions may well be refused.
            Task<OnlineAsyncResult<OwnClan>> end = deed.Begin();
            // Some start the next action before the last one has ended.
            if (dice.Next(3) > 0)
                play.Wait(end);
            // Players are written as their places in mates: "0 invites 2" means that anna invites
            // cleo.
            steps.Add($"{Array.IndexOf(mates, who)} {deed.Name} {Array.IndexOf(mates, other)}");
            play.Step(dice.Next(30));
        }
        // Has to come before the comparison, which asks the league itself and needs its answers.
        play.League.Disturbances.Calm();

        foreach (ClanMate mate in mates)
        {
            // Declared outside the try and set within the condition, so that the message below can
            // show the last two texts that were compared.
            string seen = "", held = "";
            try
            {
                // Both texts are made anew at each try, since actions that nobody waited for may
                // still change the league and the clients.
                play.Until(() => (seen = mate.Tell()) == (held = play.Wait(mate.Ask())));
            }
            catch (Exception)
            {
                Assert.Fail($"{Array.IndexOf(mates, mate)} sees\n{seen}\nand the league holds\n{held}\nafter\n{string.Join('\n', steps)}");
            }
        }
    }

    [Fact]
    public void Each_refusal_has_a_sentence_of_its_own()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play);
        List<ClanBase> clans = play.Wait(ben.Clans.SearchClans(1, 100, "", null, CancellationToken.None)).Result!;
        // It must not be closed, because a closed club refuses a request for another reason than
        // being full. First throws if the league has no such club of its own.
        ClanBase full = clans.First(clan => clan.Members.Count == ben.Clans.MaxClanSize && clan.PrivacyType != ClanPrivacyType.Closed);

        Assert.Equal(Texts.Error_ClubCodeNameEmpty, anna.Fail(clans => clans.CreateClan(Form(" "))));
        Assert.Equal(Texts.Club_ClubNameExists, anna.Fail(clans => clans.CreateClan(Form(full.Name))));
        Assert.Equal(Texts.Name_Invalid_Error, anna.Fail(clans => clans.CreateClan(Form("Bullshit Bowl"))));
        Assert.Equal(Texts.Error_ClubCodeClanNotFound, anna.Fail(clans => clans.ValidateClanCode("ZZZZZZ")));

        // From here on anna has a club, which the refusals below need. It is closed so that ben's
        // request to it is refused further down.
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites", ClanPrivacyType.Closed))).Clan!.Id;
        Assert.Equal(Texts.Club_ClubNameExists, anna.Fail(clans => clans.UpdateClan(Form(full.Name))));
        // The club is full as well, but the sentence about anna's own club comes first.
        Assert.Equal(Texts.Error_ClubCodeAlreadyInClan, anna.Fail(clans => clans.SendJoinRequest(full.Id)));
        Assert.Equal(Texts.Error_ClubCodeCannotSelfInvite, anna.Fail(clans => clans.SendInvitation(anna.Id)));
        Assert.Equal(Texts.Error_ClubCodePersonAlreadyInClan, anna.Fail(clans => clans.SendInvitation(full.OwnerId)));
        // Ben isn't in the club, and removing him and handing over to him give the same sentence.
        Assert.Equal(Texts.Drop_SingleManagerOut, anna.Fail(clans => clans.KickMember(ben.Id)));
        Assert.Equal(Texts.Drop_SingleManagerOut, anna.Fail(clans => clans.ChangeOwner(ben.Id)));
        // Ben has never asked, which reads the same as a request that was withdrawn.
        Assert.Equal(Texts.Club_JoinRequest_Cancelled, anna.Fail(clans => clans.AcceptJoinRequest(ben.Id)));

        Assert.Equal(Texts.Error_ClubByInvitation, ben.Fail(clans => clans.SendJoinRequest(kites)));
        Assert.Equal(Texts.Error_ClubCodeClanFull, ben.Fail(clans => clans.SendJoinRequest(full.Id)));
        // An id that no club has is told as a deleted club, for a request as for an invitation.
        Assert.Equal(Texts.Error_ClubCodeClubDeleted, ben.Fail(clans => clans.SendJoinRequest(Guid.NewGuid())));
        Assert.Equal(Texts.Error_ClubCodeClubDeleted, ben.Fail(clans => clans.AcceptInvitation(Guid.NewGuid())));
        Assert.Equal(Texts.Error_ClubCodeNoClan, ben.Fail(clans => clans.LeaveClan()));
    }

    /// <summary>The league has carried out the action, but its answers are lost for a long time.</summary>
    [Fact]
    public void An_unanswered_way_into_a_club_is_taken_once_and_its_end_is_told()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play);
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites", ClanPrivacyType.Public))).Clan!.Id;
        // The code is made before any route is cut off, and ben uses it while the answers are
        // lost.
        string code = play.Wait(anna.Clans.GenerateClanCode()).Result!.Code;
        // Ben's own founding ends with the news that he is the captain; the ways into anna's club
        // end with the news that he was let in.
        Take("clans", clans => clans.CreateClan(Form("Owls")), "Owls", ClanNewsKind.ChangeOwner);
        Take("clubCodes", clans => clans.ValidateClanCode(code), "Kites", ClanNewsKind.LetIn);
        Take("sendJoinRequest", clans => clans.SendJoinRequest(kites), "Kites", ClanNewsKind.LetIn);
        // Here the league answers, but nobody can read which club the player is in.
        Take(null, clans => clans.SendJoinRequest(kites), "Kites", ClanNewsKind.LetIn);
        anna.Do(clans => clans.SendInvitation(ben.Id));
        Take("acceptInvitation", clans => clans.AcceptInvitation(kites), "Kites", ClanNewsKind.LetIn);

        // Who has waited for the answer needs no news.
        ben.Do(clans => clans.SendJoinRequest(kites));
        Assert.Empty(ben.Clans.CustomNotifications.Value);

        // Who can read that his request has arrived needs no answer.
        ben.Do(clans => clans.LeaveClan());
        // In a private club the request stays open instead of making ben a member, so there is a
        // pending request to read.
        anna.Do(clans => clans.UpdateClan(Form("Kites", ClanPrivacyType.Private)));
        play.League.Disturbances.CutOff("sendJoinRequest");
        Assert.True(ben.Do(clans => clans.SendJoinRequest(kites)).IsWithout);
        Assert.Equal(kites, Assert.Single(ben.Clans.ProfilePendingJoinRequests.Value).GroupId);

        // Goes one way into a club while its answers are lost, checks that the end is told later,
        // and leaves ben without a club for the next call.
        void Take(string? route, Func<IClanManager, Task<OnlineAsyncResult<OwnClan>>> way, string club, ClanNewsKind end)
        {
            // With both cut off, the client gets no answer and can't look up the club either. The
            // call still returns, but with an End that is open.
            CutOff(route, "searchGroups");
            OnlineAsyncResult<OwnClan> told = play.Wait(way(ben.Clans));
            Assert.True(told.End is { IsCompleted: false });
            Assert.NotEmpty(ben.Clans.OnTheirWay.Value);

            // The way itself stays unanswered, but the player's club can be read. Once is enough.
            CutOff(route);
            play.Until(() => ben.Clan.IsMember);
            // The club can't be read any more, so End has to complete from what the client saw
            // just before.
            CutOff(route, "searchGroups");
            Assert.Equal(club, play.Wait(told.End).Result?.Clan?.Name);
            Assert.Empty(ben.Clans.OnTheirWay.Value);

            play.League.Disturbances.Calm();
            ClanNews news = ben.Hear();
            Assert.Equal((end, club), (news.Kind, news.Clan.Name));
            // Ben is the captain only of the club that he founded. That one is deleted, while
            // anna's club is just left and stays for the next way in.
            ben.Do(clans => clans.IsCaptain ? clans.DeleteClan() : clans.LeaveClan());
        }

        // Each call first lifts what was cut off before, so the routes given are the only ones cut
        // off afterwards. Nulls are dropped: null with "searchGroups" cuts off just the latter,
        // and null alone cuts off nothing.
        void CutOff(params IReadOnlyList<string?> routes)
        {
            play.League.Disturbances.Calm();
            foreach (string route in routes.OfType<string>())
                play.League.Disturbances.CutOff(route);
        }
    }

    [Fact]
    public void An_answer_from_before_undoes_nothing()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play);
        // Only the first look at the club is late. With more than one, the reads after the
        // founding could be held up too.
        play.League.Disturbances.Delay("searchGroups", TimeSpan.FromSeconds(5), times: 1);
        Task<OnlineAsyncResult<OwnClan>> asked = anna.Clans.GetClan(CancellationToken.None);
        // Lets the question go out before the club is founded, so that its answer is from before.
        play.Step(10);
        anna.Do(clans => clans.CreateClan(Form("Kites")));
        bool isLost = false;
        // Listens only from the founding on, when having no club is wrong. The flag stays set, so
        // even a short relapse is noticed.
        anna.Clans.Clan.Changed += () => isLost |= !anna.Clan.IsMember;
        // The late answer says that anna has no club, but the caller gets the newer state.
        Assert.True(play.Wait(asked).Result?.IsMember);
        Assert.False(isLost);
    }

    [Fact]
    public void News_that_a_member_was_removed_are_shown_once_and_only_if_true()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play), cleo = new(play);
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites", ClanPrivacyType.Public))).Clan!.Id;
        Assert.True(ben.Do(clans => clans.SendJoinRequest(kites)).IsMember);
        // These notices are false, because ben is still a member.
        SendAway();
        // Notices arrive in order, so after this one the others have arrived too.
        cleo.Do(clans => clans.SendJoinRequest(kites));
        play.Until(() => ben.Clan.Clan!.Members.Count == 3);
        Assert.Empty(ben.Clans.CustomNotifications.Value);

        anna.Do(clans => clans.KickMember(ben.Id));
        Assert.Equal(ClanNewsKind.KickedOut, ben.Hear().Kind);
        // Now ben really is out, but Hear has already told it, so the repeated notices must not
        // bring it up again.
        SendAway();
        anna.Do(clans => clans.SendInvitation(ben.Id));
        // The invitation is sent after the notices and serves as the sign that they have arrived.
        play.Until(() => ben.Clans.ProfilePendingInvitations.Value.Count > 0);
        Assert.Empty(ben.Clans.CustomNotifications.Value);

        // Sends the notice three times straight through the league, without any member being
        // removed.
        void SendAway()
        {
            for (int time = 0; time < 3; time++)
                play.Wait(play.League.Notify(ben.Id, "custom", "CLAN_KICKED_OUT", $$"""{"ClanId":"{{kites}}","Name":"Kites"}"""));
        }
    }

    [Fact]
    public void Each_answer_to_a_request_is_told_unless_it_is_out_of_date_by_then()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play);
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites"))).Clan!.Id;
        // The second round shows that a refusal is told again even if it is the same as the one
        // before.
        for (int time = 0; time < 2; time++)
        {
            Ask();
            anna.Do(clans => clans.DeclineJoinRequest(ben.Id));
            Assert.Equal(ClanNewsKind.TurnedDown, ben.Hear().Kind);
        }
        Ask();
        anna.Do(clans => clans.AcceptJoinRequest(ben.Id));
        play.Until(() => ben.Clans.CustomNotifications.Value.Count > 0);
        // Nobody has looked at the news yet, as during a lesson.
        anna.Do(clans => clans.KickMember(ben.Id));
        play.Until(() => ben.Clan.IsWithout);
        // Hear accepts only a single entry, so the news of being let in must have gone when ben
        // was removed.
        Assert.Equal(ClanNewsKind.KickedOut, ben.Hear().Kind);

        // Returns only when the captain's client knows of the request, so that her answer follows
        // it.
        void Ask()
        {
            ben.Do(clans => clans.SendJoinRequest(kites));
            play.Until(() => anna.Clans.ClanPendingJoinRequests.Value.Any(request => request.RequesterProfileId == ben.Id));
        }
    }

    /// <summary>The league keeps its notices only for a while.</summary>
    [Fact]
    public void After_a_long_absence_the_club_is_up_to_date()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play);
        Guid kites = anna.Do(clans => clans.CreateClan(Form("Kites"))).Clan!.Id;
        play.League.Disturbances.Refuse("playerNotification/poll");
        // Waits until asking for notices has failed repeatedly, so that the request below is made
        // while no notice gets through.
        play.Until(() => play.Log.Entries.Count(static entry => entry.Message.StartsWith("Notices: failed again", StringComparison.Ordinal)) == 2);
        ben.Do(clans => clans.SendJoinRequest(kites));
        play.Pass(TimeSpan.FromMinutes(11));
        // With the next notice to any player, the league deletes the old ones.
        play.Wait(play.League.Notify(ben.Id, "custom", "NOTHING", "{}"));
        Assert.False(HasAsked());
        play.League.Disturbances.Calm();
        // The notice of the request is gone by now, so anna's client can know of it only by
        // reading the club's requests again.
        play.Until(HasAsked);

        bool HasAsked() => anna.Clans.ClanPendingJoinRequests.Value.Any(request => request.RequesterProfileId == ben.Id);
    }

    [Fact]
    public void Each_week_has_its_chest_and_each_club_its_own_code()
    {
        using OnlinePlay play = new();
        using ClanMate anna = new(play), ben = new(play);
        anna.Do(clans => clans.CreateClan(Form("Kites", ClanPrivacyType.Closed)));
        // The chest's progress arrives some time after the founding. The chest itself is read
        // without a check for null once it is there.
        play.Until(() => anna.Clans.ClanChestProgression.Value is not null);
        ClanChest chest = anna.Clans.ClanChest.Value!;
        Assert.Equal((chest.Id, anna.Clan.Clan!.Id), (anna.Clans.ClanChestProgression.Value!.SeasonId, anna.Clans.ClanChestProgression.Value.GroupdId));

        // A club has no code until one is generated, and asking for it fails until then.
        Assert.True(play.Wait(anna.Clans.RetrieveClanCode(CancellationToken.None)).Failed);
        ClanCode first = play.Wait(anna.Clans.GenerateClanCode()).Result!;
        Assert.Equal(first, Read());
        ClanCode second = play.Wait(anna.Clans.GenerateClanCode()).Result!;
        Assert.Equal(second, Read());
        // A new code replaces the old one, which then leads to no club.
        Assert.Equal(Texts.Error_ClubCodeClanNotFound, ben.Fail(clans => clans.ValidateClanCode(first.Code)));

        // Goes one hour beyond the end of this chest, so that the next one is due.
        play.Wait(play.League.Jump(chest.VisibilityEndsAt!.Value + TimeSpan.FromHours(1)));
        play.Until(() => anna.Clans.ClanChest.Value is { } next && next.Id != chest.Id);
        // The progress is awaited separately, because it may still belong to the old chest when
        // the new one is already known.
        play.Until(() => anna.Clans.ClanChestProgression.Value?.SeasonId == anna.Clans.ClanChest.Value!.Id);
        // The code is still valid after the jump in time.
        Assert.True(Read().ExpiresAt > chest.VisibilityEndsAt);
        // The code lets ben in although the club is closed.
        Assert.Equal("Kites", ben.Do(clans => clans.ValidateClanCode(second.Code)).Clan?.Name);

        ClanCode Read() => play.Wait(anna.Clans.RetrieveClanCode(CancellationToken.None)).Result!;
    }

    /// <summary>
    /// Tests that need a player to join without the captain ask for a public club.
    /// </summary>
    private static ClanForm Form(string name, ClanPrivacyType privacy = ClanPrivacyType.Private) => new(name, "", "ghost", "0DA8A3", true, privacy);
}
