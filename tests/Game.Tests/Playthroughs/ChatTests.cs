/*
 * Lets the player of the running game talk with a ChatMate, a second member of the same club, and
 * checks messages, drafts, banners and the chat button on both sides. Join must come first,
 * because it founds the club, brings the player in and waits for the connection. Say types into
 * whatever field has the focus and sends it, while Field, Button and Chat look at the current
 * stage and universe at each use. The two sides are compared by waiting, since messages take time
 * to arrive.
 */
using Material.Icons;
using Zarn.Chat;
using Zarn.Chat.Screens;
using Zarn.Clans;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.Game.Tests.Chat;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Storage;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player of the real game chats with another member of the club.</summary>
public sealed class ChatTests
{
    private static readonly TimeSpan _aMoment = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Searched anew at each use, and only there while a chat is open.
    /// </summary>
    private static ChatInputField Field => Stage.Current.Root.Find<ChatInputField>()!;

    private static IChatManager Chat => Playthrough.Universe.Chat.Chat;

    [Fact]
    public void Two_members_talk_through_a_lost_connection_until_one_is_sent_away()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ChatMate ben = new(play, "Ben");
        Join(play, ben);
        play.Press("Community");
        ben.Chat.SendMessage("Who starts at quarterback?");
        play.Until(static () => Button().Badge == 1, "nobody says that there is something new");

        play.Run(_aMoment);
        play.Press(Button());
        play.Reaches<ChatPanel>();
        play.Sees("Who starts at quarterback?");
        play.Run(_aMoment);
        Say(play, "Quintero");
        ben.Await(chat => ben.Texts.Contains("Quintero"));
        ben.Chat.ToggleReaction(ben.Chat.History[^1], new ChatReactionID(3));
        play.Until(static () => Stage.Current.Root.Find<MessageReaction>() is not null, "the reaction isn’t seen");
        play.Until(() => Stage.Current.Root.Find<ReadMarkers>() is not null, "nobody is seen to have read it");

        // Typed but not sent. This beginning must outlast the lost connection, so that "receiver?"
        // later completes it to "And at receiver?".
        play.Stage.Input.TextTyped("And at ");
        // Sending stays refused even when the network is back. So the connection opens again while
        // the messages still can't leave, and they go from "Sending" to "Not sent".
        play.League.Refuse("chat/player/chat");
        Playthrough.SetNetwork(SimulatedNetwork.Lost);
        play.Until(static () => Chat.State.Value != ChatConnectionState.Open, "the connection stays");
        ben.Chat.SendMessage("Meanwhile");
        play.Run(_aMoment);
        Playthrough.SetNetwork(SimulatedNetwork.None);
        play.Until(static () => Field.Focused, "one can’t go on writing");
        Say(play, "receiver?");
        Say(play, "Again?");
        // The same words twice on purpose. Both must arrive: one would mean that equal messages
        // are merged, three that one was sent again.
        Say(play, "Again?");
        play.Sees("Sending");
        play.Run(TimeSpan.FromSeconds(31));
        play.Sees("Not sent");
        // Ends the refusal. The unsent messages then have to go out without the player doing
        // anything.
        play.Calm();
        ben.Await(chat => ben.Texts.Contains("And at receiver?"));
        ben.Await(chat => ben.Texts.Count(static text => text == "Again?") == 2);
        play.Until(() => !play.CanRead("Not sent") && !play.CanRead("Sending"), "it still reads as if it had not arrived");
        // The messages of both players may arrive in another order than they were sent.
        play.Until(() => ben.Texts.SequenceEqual(Chat.History.Where(static line => line.Type == DataType.Message).Select(static line => line.Body)), "they read different things");

        play.Stage.Input.TextTyped("One more thing");
        // The player is sent away in the middle of a sentence. The text must go, and the field may
        // no longer ask for the keyboard.
        ben.Mate.Do(static clans => clans.KickMember(OnlineSDK.Instance.ProfileId));
        play.Sees("No club yet");
        Assert.Equal(("", false), (Field.Text, Field.WantsText));
        play.Press(Key.Escape);
        play.Until(static () => ChatPanel.Opened is null, "the chat stays");
        play.Run(_aMoment);
        Assert.Null(Stage.Current.Root.Find<ChatButton>()?.Find<IconButton>());
    }

    [Fact]
    public void A_chat_that_is_switched_off_says_so_and_keeps_what_was_about_to_be_said()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ChatMate ben = new(play, "Ben");
        Join(play, ben);
        play.Press("Community");
        play.Run(_aMoment);
        play.Press(Button());
        play.Run(_aMoment);
        play.Stage.Input.TextTyped("Who starts?");
        play.Switch(FeatureSwitch.ClanChatV2, false);
        play.Sees("The chat has stopped.");
        play.Switch(FeatureSwitch.ClanChatV2, true);
        play.Until(() => Field.Interactable && !play.CanRead("The chat has stopped."), "the chat doesn’t come back");
        // The draft is checked in the field and in the manager, because the field alone could lose
        // it when the chat is closed.
        Assert.Equal(("Who starts?", "Who starts?"), (Field.Text, Chat.Draft));
    }

    /// <summary>A banner would lie over the winner, or over new cards.</summary>
    [Fact]
    public void A_message_during_a_scene_has_no_banner_and_stays_unread()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        using ChatMate ben = new(play, "Ben");
        Join(play, ben);
        // Banners are switched on, or their absence during the scene would prove nothing.
        GameplaySettingsManager.ChatBanners.IsOn = true;
        Scene scene = new();
        Pages.Open(scene);
        ben.Chat.SendMessage("Who won?");
        // The message must have arrived before the missing banner means anything.
        play.Until(static () => Chat.UnreadMessages.Value == 1, "it counts as read");
        play.Run(_aMoment);
        Assert.False(play.CanRead("Who won?"));
        scene.Close();
        play.Run(_aMoment);
        // The counter-check: once the scene is closed, a new message does get its banner.
        ben.Chat.SendMessage("You did!");
        play.Sees("You did!");
    }

    /// <summary>In a wide window the menu with its own chat button stands beside the game.</summary>
    [Theory]
    [InlineData(108, 192)]
    [InlineData(192, 108)]
    public void The_player_can_chat_while_watching_a_game(int width, int height)
    {
        using Playthrough play = Playthrough.Start();
        play.Resize(width, height);
        play.ComeIn();
        using ChatMate ben = new(play, "Ben");
        Join(play, ben);
        play.Win(play.NextEvent(), beforeEnd: () =>
        {
            play.Press("My events");
            play.Press(play.Reaches<MyEventsView>().Find<LiveEventPanel>()!);
            GameCenterPage game = play.Reaches<GameCenterPage>();
            play.Run(_aMoment);
            // Only a wide window still shows the menu during a game. A draft is begun in its chat
            // to see whether it moves to the chat of the game.
            if (play.Stage.IsWide)
            {
                play.Press("Community");
                play.Run(_aMoment);
                play.Press(MainMenu.Instance!.FindAll<IconButton>().Single(static button => button.Icon == MaterialIconKind.MessageText));
                play.Run(_aMoment);
                play.Stage.Input.TextTyped("Who starts?");
                play.Step();
            }
            play.Press(game.Find<ChatButton>()!.Find<IconButton>()!);
            play.Run(_aMoment);
            // Opening the chat from the game must replace the one opened from the menu, not add a
            // second.
            ChatPanel panel = Assert.Single(Stage.Current.Root.FindAll<ChatPanel>());
            Assert.InRange(panel.CanvasArea.Centre.X, game.CanvasArea.Left, game.CanvasArea.Right);
            Assert.Equal(play.Stage.IsWide ? "Who starts?" : "", Field.Text);
            play.Press(panel.Find<SliderToggle>()!);
            play.Press(panel.Find<IconButton>()!);
            play.Until(static () => ChatPanel.Opened is null, "the chat stays");

            ben.Chat.SendMessage("Touchdown!");
            play.Sees("Touchdown!");
            play.Run(_aMoment);
            Toast banner = Assert.Single(Stage.Current.Root.FindAll<Toast>());
            Assert.InRange(banner.CanvasArea.Centre.X, game.CanvasArea.Left, game.CanvasArea.Right);
            play.Press("Reply");
            play.Until(static () => Field.Focused, "one can’t answer");
            Say(play, " Yes!");
            // Only the ending is compared. In a wide window the answer follows the draft, "Who
            // starts? Yes!", and in a narrow one it stands alone.
            ben.Await(chat => ben.Texts.Any(static text => text.EndsWith("Yes!", StringComparison.Ordinal)));
            play.Stage.Input.TextTyped("Who w");
        });
        // The game ends in the middle of the word, and the winner waits.
        play.Run(TimeSpan.FromSeconds(40));
        // Completes "Who w", typed before the game ended. If the result page had taken the focus,
        // the word would be torn apart.
        Say(play, "on?");
        ben.Await(chat => ben.Texts.Contains("Who won?"));
        play.Press(Key.Escape);
        // The winner appears only after the chat has been closed.
        play.Reaches<ResultPage>();
    }

    /// <summary>The other player founds a club, and the player joins it.</summary>
    private static void Join(Playthrough play, ChatMate founder)
    {
        Guid clan = founder.Mate.Do(static clans => clans.CreateClan(new ClanForm("Chat Crew", "", "ghost", "0DA8A3", true, ClanPrivacyType.Public))).Clan!.Id;
        founder.Chat.OpenChatWindow(static () => 0);
        Assert.True(play.Wait(Playthrough.Universe.Clans.Clans.SendJoinRequest(clan)).IsSuccess);
        play.Until(static () => Chat.State.Value == ChatConnectionState.Open, "there is no connection");
    }

    /// <summary>
    /// In a wide window several buttons can have this icon, and the last one found is taken.
    /// </summary>
    private static IconButton Button() => Stage.Current.Root.FindAll<IconButton>().Last(static button => button.Icon == MaterialIconKind.MessageText);

    private static void Say(Playthrough play, string text)
    {
        play.Stage.Input.TextTyped(text);
        // The typed text needs a step to reach the field before Enter sends it. Text that is
        // already in the field is sent along.
        play.Step();
        play.Press(Key.Enter);
    }

    private sealed class Scene : Page
    {
        public override bool IsScene => true;
    }
}
