/*
 * Lets chat clients talk through one league and checks that they end with the same history after
 * cuts, bans, long absences and deletions. Tests with ChatMates first call Gather, which founds
 * the club, lets the others join and waits until the histories are loaded; only then do they talk.
 * A client moves on only while the play is stepped, so results are polled with Await or Until
 * rather than read straight after an action. Say and Read serve the tests in common: Say writes
 * numbered lines and waits for their ids, Read turns a history into comparable strings.
 */
using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online.Tracking;

namespace Zarn.Game.Tests.Chat;

/// <summary>The chat of a club whose members each have a client of their own in one league.</summary>
public sealed class ChatManagerTests
{
    [Fact]
    [Trait("Category", "Long")]
    public void Ten_members_end_with_the_same_chat_however_often_their_connections_break()
    {
        // With these numbers there are about 100 cuts (10,000 / 100) and 500 frames (10,000 / 20),
        // so up to 20 messages are written between two steps of the play.
        const int Members = 10, Messages = 10_000, MessagesPerCut = 100, MessagesPerFrame = 20;
        using OnlinePlay play = new();
        ChatMate[] mates = [.. Enumerable.Range(0, Members).Select(_ => new ChatMate(play))];
        ChatMate.Gather(mates);
        // The fixed seed gives the same stream of random numbers in each run. Which line gets a
        // reaction still depends on how much history has reached that member by then.
        Random dice = new(1);
        List<string>[] said = [.. mates.Select(static _ => new List<string>())];
        for (int i = 0; i < Messages; i++)
        {
            int who = dice.Next(mates.Length);
            IChatManager chat = mates[who].Chat;
            said[who].Add($"{i}");
            chat.SendMessage($"{i}");
            // The history can't be empty here, as the message just sent is in it before the league
            // has answered. An empty one would make the index fail.
            ChatData any = chat.History[dice.Next(chat.History.Count)];
            if (dice.Next(20) == 0)
                chat.ToggleReaction(any, new ChatReactionID(dice.Next(3)));
            // The cut hits any member, not only the one who has just written. No Plug follows,
            // unlike after Pull in the other tests, so the client has to get its connection back
            // by itself.
            if (dice.Next(MessagesPerCut) == 0)
                mates[dice.Next(mates.Length)].Cable.Cut();
            if (i % MessagesPerFrame == 0)
                play.Step();
        }

        // The target is 10,009 lines: 10,000 messages and nine joinings, since the founder doesn't
        // join by a request. HasReadAll also asks for older messages at each poll, so this wait is
        // what loads the whole history.
        foreach (ChatMate mate in mates)
        {
            // Each member's joining is a line of its own.
            play.Until(() => mate.HasReadAll(Messages + Members - 1));
        }

        // A member's own lines must be exactly what they sent, in the order of sending. A message
        // that is lost, doubled or overtaken by a later one after a cut breaks the equality.
        Assert.All(mates, (mate, who) => Assert.Equal(said[who], mate.Chat.History.Where(static line => line.Owner).Select(static line => line.Body)));
        string[] lines = Read(mates[0]);
        // Equal line counts would not show a different order, author or reaction, so whole lines
        // are compared. The members are polled because a reaction adds no line that the count
        // above could have waited for.
        Assert.All(mates, mate => play.Until(() => Read(mate).SequenceEqual(lines)));
    }

    [Fact]
    public void Messages_written_without_a_connection_arrive_once_each()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play), ben = new(play);
        ChatMate.Gather(anna, ben);
        anna.Cable.Pull();
        // Waiting for this state makes sure that the client has noticed the loss. Otherwise the
        // next messages could be written while it still believes itself connected.
        anna.Await(static chat => chat.State.Value == ChatConnectionState.Connecting);

        // The two texts differ only in the blanks around them, which are trimmed, so both arrive
        // as "Again?". Dropping repeated messages by comparing their texts would lose one of them.
        anna.Chat.SendMessage(" Again? ");
        anna.Chat.SendMessage("Again?");
        // Blanks alone are no message. Were they sent, the histories would hold four texts and the
        // final comparisons would fail.
        anna.Chat.SendMessage("  ");
        ben.Chat.SendMessage("Meanwhile");
        // Ben's message must have reached the league before Anna returns. That fixes the order
        // expected below, with "Meanwhile" in front of her two older ones.
        ben.Await(static chat => chat.History[^1].DeliveryState == DeliveryStateType.Delivered);
        Assert.All(anna.Chat.History.TakeLast(2), static line => Assert.Equal(DeliveryStateType.Sending, line.DeliveryState));
        // After 31 seconds on the play's clock the unsent lines have turned from Sending to
        // FailedToDeliver. That state isn't final: once the cable is plugged in, both are sent
        // without any further action.
        play.Pass(TimeSpan.FromSeconds(31));
        Assert.All(anna.Chat.History.TakeLast(2), static line => Assert.Equal(DeliveryStateType.FailedToDeliver, line.DeliveryState));

        anna.Cable.Plug();
        ben.Await(chat => ben.Texts.Count() == 3);
        anna.Await(chat => anna.Texts.Count() == 3 && chat.History[^1].DeliveryState == DeliveryStateType.Delivered);

        Assert.Equal(["Meanwhile", "Again?", "Again?"], ben.Texts);
        Assert.Equal(ben.Texts, anna.Texts);
        // Of one's own lines only the newest stays Delivered; the one before it has become
        // Complete.
        Assert.Equal([DeliveryStateType.Complete, DeliveryStateType.Delivered], anna.Chat.History.TakeLast(2).Select(static line => line.DeliveryState));
    }

    [Fact]
    public void Sending_a_message_connects_again_at_once()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play);
        ChatMate.Gather(anna);
        anna.Cable.Pull();
        anna.Await(static chat => chat.State.Value == ChatConnectionState.Connecting);
        // The first attempt has no pause before it. Let it fail, so that a pause begins.
        for (int frame = 0; frame < 50; frame++)
        {
            // Fifty rounds of 10 ms give the attempt half a second of real time to fail, while
            // Step lets the client take notice of it.
            play.Step();
            Thread.Sleep(10);
        }
        anna.Cable.Plug();

        anna.Chat.SendMessage("Now");

        // The clock stands still, so the pause can only be ended by the message.
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                // No time passes on the play's clock, whereas the 60 seconds of SpinUntil are real
                // time and only limit how long the test may hang.
                play.Pass(TimeSpan.Zero);
                return anna.Chat.History[^1].DeliveryState == DeliveryStateType.Delivered;
            },
            TimeSpan.FromSeconds(60)));
    }

    /// <summary>Meanwhile any line may have changed, and there are more new ones than the league sends at once.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_long_absence_a_member_sees_the_same_chat_as_the_others(bool isOpen)
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play), ben = new(play);
        ChatMate.Gather(anna, ben);
        Say(ben, 150);
        anna.Await(chat => anna.Texts.Count() == 150);
        if (!isOpen)
            anna.Chat.CloseChatWindow();
        // Look's callback reads this value whenever it is asked, so it needs no reopening. With
        // 151 lines the first visible one is max(151 - 10 - 150, 0) = 0, the top of the history.
        anna.ScrolledUp = 150;
        anna.Cable.Pull();
        anna.Await(static chat => chat.State.Value == ChatConnectionState.Connecting);

        // All of Ben's lines have ids by now, so deleting leaves a marker in place and the indexes
        // from the end don't shift. The three calls hit the messages "50", "10" and "5", which
        // Anna had received before she was cut off.
        ben.Chat.DeleteMessage(ben.Chat.History[^100]);
        ben.Chat.DeleteMessage(ben.Chat.History[^140]);
        ben.Chat.ToggleReaction(ben.Chat.History[^145], new ChatReactionID(3));
        Say(ben, 250);
        anna.Cable.Plug();
        if (!isOpen)
        {
            // With the chat closed all 250 are counted as unread although only 50 to 100 lines are
            // loaded, so the number can't come from counting the loaded lines.
            anna.Await(static chat => chat.UnreadMessages.Value == 250);
            Assert.InRange(anna.Chat.History.Count, 50, 100);
            anna.Look();
        }
        // Anna may have only the newest part so far. Each poll asks for older messages until she
        // has as many lines as Ben, and only then can the contents be compared.
        play.Until(() => anna.HasReadAll(ben.Chat.History.Count));

        anna.Await(chat => Read(anna).SequenceEqual(Read(ben)));
        // The marker for unread messages is put in only for a player whose chat was closed. Read
        // leaves it out, so it needs this check of its own.
        Assert.Equal(isOpen ? 0 : 1, anna.Chat.History.Count(static line => line.Type == DataType.UnreadMessage));
    }

    [Fact]
    public void Members_see_who_has_read_how_far_and_what_is_new_to_them()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play), ben = new(play);
        ChatMate.Gather(anna, ben);
        Say(ben, 2);
        // Once Ben sees Anna among the readers of his newest line, the league knows how far she
        // has read. What follows after she closes the chat is then new to her.
        ben.Await(chat => chat.History[^1].MessageReadUsers.Any(user => user.ProfileId == anna.Mate.Id));
        anna.Chat.CloseChatWindow();

        Say(ben, 3);
        anna.Await(static chat => chat.UnreadMessages.Value == 3);
        // The banner shows only messages that arrive from now on.
        anna.Chat.NotificationsActive = true;
        Say(ben, 1);
        anna.Await(chat => anna.Texts.Count() == 6);
        // Three messages from before and one shown by the banner make four. Seeing a message in
        // the banner doesn't count as reading it.
        Assert.Equal(4, anna.Chat.UnreadMessages.Value);
        anna.Chat.NotificationsActive = false;
        // Four lines are unread, so the fifth from the end is the last that Anna has read. Single
        // also makes sure that nobody else is listed there.
        Assert.Equal(anna.Mate.Id, Assert.Single(ben.Chat.History[^5].MessageReadUsers).ProfileId);
        anna.Look();

        Assert.Equal(0, anna.Chat.UnreadMessages.Value);
        // Opening puts the marker in front of the four unread lines, which makes it the fifth from
        // the end in Anna's history. The marker stays although the counter is already back at
        // zero.
        Assert.Equal(DataType.UnreadMessage, anna.Chat.History[^5].Type);
        play.Pass(TimeSpan.FromSeconds(5));
        ben.Await(static chat => chat.History[^1].MessageReadUsers.Count == 1);
        anna.Chat.CloseChatWindow();
        // Closing takes the marker out again; otherwise Anna would have one line more than Ben.
        Assert.Equal(ben.Chat.History.Count, anna.Chat.History.Count);

        // With so many unread messages the connection is closed until the player opens the chat.
        Say(ben, 11);
        anna.Await(static chat => chat.State.Value == ChatConnectionState.Closed);
        // This twelfth message is written while Anna has no connection, so she can get it only if
        // opening the chat connects her again and fetches what she missed.
        Say(ben, 1);
        anna.Look();
        anna.Await(chat => anna.Texts.SequenceEqual(ben.Texts));
    }

    [Fact]
    public void Muting_a_member_does_not_affect_other_players_on_the_device()
    {
        Guid anna = Guid.NewGuid(), ben = Guid.NewGuid();
        using OnlinePlay play = new();
        using ChatMate cleo = new(play);
        ChatMate.Gather(cleo);
        Say(cleo, 1);

        Assert.False(IsMuted(anna));
        // This acts on the player whom the last IsMuted has brought in, which is Anna. Ben is then
        // asked before Anna comes back, so the muting has to survive a restart as well as a change
        // of player.
        play.Universe.Chat.Chat.MutePlayer(cleo.Mate.Id);
        Assert.False(IsMuted(ben));
        Assert.True(IsMuted(anna));

        bool IsMuted(Guid device)
        {
            play.Restart();
            play.ComeIn(device);
            play.Until(() => play.Universe.Clans.Clans.Clan.Value.IsKnown);
            // Only the first visit of a device finds no club. Anna's second visit finds her still
            // a member, and another request would be out of place.
            if (play.Universe.Clans.Clans.Clan.Value.IsWithout)
                Assert.True(play.Wait(play.Universe.Clans.Clans.SendJoinRequest(cleo.Mate.Clan.Clan!.Id)).IsSuccess);
            IChatManager chat = play.Universe.Chat.Chat;
            play.Until(() => chat.IsHistoryLoaded.Value);
            // Single holds because Cleo wrote one message; the joinings are lines of other types.
            return chat.History.Single(static line => line.Type == DataType.Message).Muted;
        }
    }

    [Fact]
    public void A_member_who_is_banned_or_has_left_hears_nothing_until_they_may_come_back()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play), ben = new(play);
        ChatMate.Gather(anna, ben);
        Say(anna, 1);
        Guid sanction = play.Wait(play.League.Punish(ben.Mate.Id, "Insults", "", null, new Guid("e85748fb-e718-4e29-969f-2db393ba9179")));
        ben.Await(static chat => chat.State.Value == ChatConnectionState.Refused);
        Say(anna, 1);
        play.Wait(play.League.Forgive(ben.Mate.Id, sanction));
        // The second text was said during the ban. Ben gets it after the pardon without doing
        // anything, as his client connects again and catches up.
        ben.Await(chat => ben.Texts.Count() == 2);

        // With the cable pulled, the message and the draft exist only on Ben's side when he is
        // removed, and he learns of the removal only after it is plugged in.
        ben.Cable.Pull();
        ben.Chat.SendMessage("For the old club alone");
        ben.Chat.Draft = "So is th";
        Guid clan = anna.Mate.Clan.Clan!.Id;
        anna.Mate.Do(clans => clans.KickMember(ben.Mate.Id));
        ben.Cable.Plug();
        ben.Await(static chat => chat.State.Value == ChatConnectionState.Closed);
        // Losing the club must clear history, draft and loaded state together. Otherwise the
        // waiting message would go out to whatever club he joins next.
        Assert.Equal((0, "", false), (ben.Chat.History.Count, ben.Chat.Draft, ben.Chat.IsHistoryLoaded.Value));

        // Joining and leaving are shown at once, not only with the next message.
        anna.Await(static chat => chat.History[^1].Type == DataType.MemberKicked);
        ben.Mate.Do(clans => clans.SendJoinRequest(clan));
        anna.Await(static chat => chat.History[^1].Type == DataType.MemberJoined);
        Say(ben, 1);
        anna.Await(static chat => chat.History.TakeLast(3).Select(static line => line.Type).SequenceEqual([DataType.MemberKicked, DataType.MemberJoined, DataType.Message]));
        // Say begins at "0" in each call, so three calls with one message give three equal texts.
        // The message meant for the old club is not among them.
        Assert.Equal(["0", "0", "0"], anna.Texts);
    }

    [Fact]
    public void A_member_who_may_only_read_is_told_why_a_message_is_not_sent()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play);
        ChatMate.Gather(anna);
        play.Wait(play.League.Punish(anna.Mate.Id, "Insults", "", null, new Guid("6041651c-43a1-4a44-83a2-11e4cd039bd9")));
        SanctionManager sanctions = anna.Mate.Online.Get<SanctionManager>();
        // The client must know of the sanction before the message is written, as the test is about
        // a refusal with a reason. IsForbidden tells it apart from a message that merely found no
        // connection.
        play.Until(() => sanctions.Takes(EPrivilege.ContributeTextChat));
        anna.Chat.SendMessage("Hello?");
        anna.Await(static chat => chat.History[^1] is { DeliveryState: DeliveryStateType.FailedToDeliver, IsForbidden: true });
    }

    [Fact]
    public void A_message_deleted_before_it_was_sent_is_never_sent()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play), ben = new(play);
        ChatMate.Gather(anna, ben);
        anna.Cable.Pull();
        anna.Await(static chat => chat.State.Value == ChatConnectionState.Connecting);
        anna.Chat.SendMessage("Slip");
        anna.Chat.SendMessage("Tongue");
        // "Slip" is the last but one. It has never left the client, so its line disappears
        // entirely, whereas a message deleted with a connection leaves a MessageDeleted line, as
        // with "Oops" below.
        anna.Chat.DeleteMessage(anna.Chat.History[^2]);
        Assert.Equal(["Tongue"], anna.Texts);
        anna.Cable.Plug();
        ben.Await(chat => ben.Texts.Any());

        // This message may have reached the league before it is deleted.
        anna.Chat.SendMessage("Oops");
        anna.Chat.DeleteMessage(anna.Chat.History[^1]);
        Assert.Equal(DataType.MessageDeleted, anna.Chat.History[^1].Type);
        ben.Await(static chat => chat.History[^1].Type == DataType.MessageDeleted);

        Assert.Equal(["Tongue"], ben.Texts);
        anna.Await(chat => Read(anna).SequenceEqual(Read(ben)));
    }

    [Fact]
    public void Analytics_hear_what_the_player_has_done_when_the_chat_closes()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        TrackingEvents.HasConsent = true;
        TrackingEvents.SetProfileConfirmed(true);
        Assert.True(play.Wait(play.Universe.Clans.Clans.CreateClan(ChatMate.Clan)).IsSuccess);
        IChatManager chat = play.Universe.Chat.Chat;
        play.Until(() => chat.IsHistoryLoaded.Value);
        chat.OpenChatWindow(static () => 0);
        chat.SendMessage("Hi");
        // The id shows that the league has the message. Deleted any earlier, it could vanish as an
        // unsent one instead of being a deletion of a sent message.
        play.Until(() => chat.History[^1].MessageId is not null);
        // Two toggles cancel each other out, so no reaction is left, yet the event below counts
        // both uses.
        for (int i = 0; i < 2; i++)
            chat.ToggleReaction(chat.History[^1], new ChatReactionID(3));
        Assert.Empty(chat.History[^1].Reactions);
        chat.DeleteMessage(chat.History[^1]);
        chat.CloseChatWindow();

        Assert.Contains("""
            "nbMessages":1,"nbMessagesDeleted":1,"reactionsUsed":"{\"U1F603\":2}"
            """, play.Online.Services.Events.TakeBatch()!.Body, StringComparison.Ordinal);
    }

    [Fact]
    public void Simulated_members_write_in_the_chat_after_a_game()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        IClanManager clans = Playthrough.Universe.Clans.Clans;
        IChatManager chat = Playthrough.Universe.Chat.Chat;
        ClanBase clan = play.Wait(clans.SearchClans(1, 100, "", ClanPrivacyType.Public, CancellationToken.None)).Result!.First(clan => clan.Members.Count < clans.MaxClanSize);
        Assert.True(play.Wait(clans.SendJoinRequest(clan.Id)).IsSuccess);
        play.Until(() => chat.IsHistoryLoaded.Value, "nobody tells what was said");
        // What was said before the player joined doesn't count as unread. The wait after the game
        // relies on this zero.
        Assert.Equal(0, chat.UnreadMessages.Value);

        play.Win(play.NextEvent());

        play.Until(() => chat.UnreadMessages.Value > 0, "nobody says anything");
        play.Until(() => chat.History[^1].Member.Name.Length > 0, "nobody knows who says it");
        // The club was fetched before the player joined, so its member list can't contain the
        // player. The writer must therefore be one of the simulated members.
        Assert.Contains(clan.Members, member => member.ProfileId == chat.History[^1].Member.ProfileId);
    }

    /// <summary>
    /// Writes the texts "0" to count - 1 and returns once all lines in this member's history have
    /// ids, so the league has taken them. It needs a working connection, or the wait can't end.
    /// </summary>
    private static void Say(ChatMate mate, int count)
    {
        for (int i = 0; i < count; i++)
            mate.Chat.SendMessage($"{i}");
        mate.Await(static chat => chat.History.All(static line => line.MessageId is not null));
    }

    /// <summary>The lines that must be the same for all members.</summary>
    private static string[] Read(ChatMate mate) =>
    [
        .. mate.Chat.History.Where(static line => line.Type != DataType.UnreadMessage).Select(static line => $"{line.MessageId} {line.Type} {line.Member.ProfileId} {line.Body} "
            + string.Join(' ', line.Reactions.Select(static one => $"{one.ReactionId} {string.Join(',', one.Users.Select(static user => user.ProfileId).Order())}").Order())),
    ];
}
