/*
 * Drives the chat panel on a stage by touch, keys and wheel, and checks what can be seen.
 * ChatExample plays the chat and ClanTown the club, so a test fills them, calls Open, acts through
 * the player and lets time pass with Wait before it looks. Scroll, Field and Read search the
 * current stage at each use and therefore need an open panel. The test's own Keyboard stands in
 * for the one on the screen and reports back whether the panel wants it up.
 */
using System.Numerics;
using Zarn.Chat;
using Zarn.Chat.Screens;
using Zarn.Clans;
using Zarn.Engine.Input;
using Zarn.Game.Tests.UI;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.UI.Buttons;
using Zarn.UI.Overlays;
using Zarn.UI.Panels;

namespace Zarn.Game.Tests.Chat;

/// <summary>The chat panel: scrolling, writing, and the options of a message.</summary>
public sealed class ChatPanelTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so player, chat, club
    /// and keyboard start fresh and nothing carries over from one test to the next.
    /// </summary>
    private readonly Player _player = new();
    private readonly ChatExample _chat = new();
    private readonly ClanTown _town = new(ClanTown.Own);
    private readonly Keyboard _keyboard = new();

    private static ChatScroll Scroll => Stage.Current.Root.Find<ChatScroll>()!;

    private static ChatInputField Field => Stage.Current.Root.Find<ChatInputField>()!;

    /// <summary>
    /// The texts in view, from top to bottom, so Read[^1] is the lowest on the screen. Bubbles that
    /// are only partly in view count too; those that merely touch the edge don't.
    /// </summary>
    private static string[] Read => [.. Scroll.FindAll<MessageBubble>().Where(static bubble => bubble.CanvasArea.Bottom > Scroll.CanvasArea.Top && bubble.CanvasArea.Top < Scroll.CanvasArea.Bottom)
        .OrderBy(static bubble => bubble.CanvasArea.Top).Select(TextOf)];

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_chat_shows_the_newest_message_until_the_player_scrolls_up()
    {
        _chat.Remember(200, static i => $"{i}");
        Open();
        Assert.Equal("199", Read[^1]);
        _chat.Say(1, "new");
        _player.Wait(0.1);
        Assert.Equal("new", Read[^1]);
        Assert.False(_player.Sees(Texts.Chat_NewMessages));

        // The finger moves down from 400 to 1500, which pulls the content down and brings older
        // messages into view.
        _player.Swipe(new(900, 400), new(900, 1500));
        // The list must have come to rest before its texts are kept. If it were still gliding, the
        // comparison below would fail without any new message being to blame.
        _player.Wait(3);
        string[] read = Read;
        Assert.DoesNotContain("new", read);
        _chat.Say(1, "newer");
        _player.Wait(0.1);
        Assert.Equal(read, Read);

        // The button appears only because a message came while the player was scrolled up.
        // Pressing it leads to the newest one and removes the button.
        _player.Press(Texts.Chat_NewMessages);
        Assert.Equal("newer", Read[^1]);
        Assert.False(_player.Sees(Texts.Chat_NewMessages));
    }

    [Fact]
    public void A_history_of_50_000_opens_at_once_and_has_no_gaps_however_it_is_scrolled()
    {
        _chat.Remember(50_000, static i => $"{i}");
        // The whole history is loaded beforehand, so that opening is measured with all 50,000
        // messages and not just with the first page.
        while (_chat.HasOlderMessages)
            _chat.LoadOlderMessages();
        long start = Environment.TickCount64;
        Open();
        Assert.InRange(Environment.TickCount64 - start, 0, 5000);
        // At most 60 message elements may exist, hidden ones included. That rules out one element
        // per message and requires the list to build only those near the view.
        Assert.InRange(Stage.Current.Root.FindAll<ChatMessageBase>(withHidden: true).Count(), 5, 60);

        // The shares mix long jumps with one tiny step, from 0.3 to 0.31, so both a completely new
        // set of messages and one that overlaps the last are tried.
        foreach (float share in (float[])[0, 0.3f, 0.31f, 0.99f, 0.5f, 1])
        {
            Scroll.NormalisedPosition = new(0, share);
            _player.Wait(0.02);
            int[] read = [.. Read.Select(int.Parse)];
            Assert.InRange(read.Length, 5, 20);
            // The texts are consecutive numbers, so a gap, a repetition or a wrong order breaks
            // the row. If the view begins with 7 and shows twelve messages, they must be 7 to 18.
            Assert.Equal(Enumerable.Range(read[0], read.Length), read);
        }
        // The last share leaves the view away from the newest message, so the two that arrive now
        // mustn't move it.
        string[] before = Read;
        _chat.Say(2, "new");
        _player.Wait(0.1);
        Assert.Equal(before, Read);
    }

    [Fact]
    public void Older_messages_are_loaded_ahead_of_scrolling_and_again_after_a_failure()
    {
        _chat.Remember(400, static i => $"{i}");
        // A request for older messages made while the panel opens fails. From then on the chat
        // answers, and scrolling alone has to trigger the next request.
        _chat.Answers = false;
        Open();
        _chat.Answers = true;
        Assert.Equal(50, _chat.History.Count);
        // The swipes end when the oldest message is in view. The limit of 60 turns a list that
        // never gets there into a failed assertion instead of an endless loop.
        for (int swipes = 0; Read[0] != "0" && swipes < 60; swipes++)
            _player.Swipe(new(900, 400), new(900, 1500));
        Assert.Equal("0", Read[0]);
        Assert.Equal(400, _chat.History.Count);
        // Swiping beyond the end of the list doesn't close the chat.
        Assert.True(Stage.Current.Root.Find<ChatPanel>()!.IsOpen);
    }

    [Fact]
    public void Older_messages_are_requested_again_even_if_the_player_reached_the_top_before_the_failure()
    {
        _chat.Remember(400, static i => $"{i}");
        (_chat.Answers, _chat.AnswersAfter) = (false, TimeSpan.FromSeconds(2));
        // Requests fail only after two seconds, which leaves time to swipe to the top, at offset
        // 0, while the first is still open. After the failure no scrolling is left that could
        // trigger another.
        Open();
        for (int swipes = 0; Scroll.Offset.Y > 0 && swipes < 60; swipes++)
            _player.Swipe(new(900, 400), new(900, 1500));
        Assert.Equal(50, _chat.History.Count);
        _chat.Answers = true;
        _player.Wait(5);
        // Exactly one more page of 50 has arrived although the player didn't touch anything after
        // reaching the top.
        Assert.Equal(100, _chat.History.Count);
    }

    [Fact]
    public void Enter_sends_any_text_but_blanks_and_an_unsent_text_is_restored()
    {
        Open();
        _player.Type("Hello");
        Key(Engine.Input.Key.Enter, KeyModifiers.Shift);
        _player.Type("all");
        _player.Enter();
        _player.Type("  ");
        // Blanks are not sent and also stay in the field. That is why the text restored below
        // begins with two spaces.
        _player.Enter();
        Assert.Equal(["Hello\nall"], Read);
        Assert.DoesNotContain(Stage.Current.Root.FindAll<IconButton>(), static button => button.Icon == Material.Icons.MaterialIconKind.Send);

        _player.Type("later");
        Stage.Current.Root.Find<ChatPanel>()!.Close();
        _player.Wait(0.5);
        // This makes a new panel over the same chat, so the unsent text has to be kept outside the
        // panel.
        Open();
        Assert.Equal("  later", Field.Text);
        Assert.True(Field.Focused);
    }

    [Fact]
    public void The_options_of_a_message_apply_to_it_even_after_it_has_moved()
    {
        _chat.Remember(200, static i => $"{i}");
        // The id is kept because the line's index changes as soon as older messages are loaded in
        // front of it.
        long asked = _chat.Say(3, "Quintero?");
        _chat.SendMessage("mine");
        _chat.SendMessage("mine too");
        Open();

        Press("mine");
        // Messages are added both above and below while the options are open, so the line has
        // moved whether it is counted from the start or from the end. The options must hold on to
        // the message itself.
        _chat.LoadOlderMessages();
        _chat.Say(1, "and another");
        // Deleting takes two presses on a button with this text.
        _player.Press(Texts.Button_Delete);
        _player.Press(Texts.Button_Delete);
        Assert.Single(_chat.History, static line => line.Type == DataType.MessageDeleted);
        Assert.Equal(["mine too"], _chat.History.Select(static line => line.Body).Where(static body => body.StartsWith("mine", StringComparison.Ordinal)));

        Press("Quintero?");
        _chat.LoadOlderMessages();
        _player.Press(TextData.Literal(new ChatReactionID(2).Emoji));
        ChatReactionData reaction = Assert.Single(_chat.History.Single(line => line.MessageId == asked).Reactions);
        Assert.Equal((2, true), (reaction.ReactionId.Value, reaction.IncludesCurrentPlayer));

        // A press beside the options closes them and also works as usual. So does the mouse wheel.
        Press("Quintero?");
        _player.Press(Field);
        Assert.Null(Stage.Current.Root.Find<OtherMessageOptions>());
        Assert.True(Field.Focused);
        Press("mine too");
        // The press goes to the player's own reaction. It has to close the options and also take
        // the reaction back, which leaves the message with none.
        _player.Press(Stage.Current.Root.Find<MessageReaction>()!);
        Assert.Null(Stage.Current.Root.Find<OwnerMessageOptions>());
        Assert.Empty(_chat.History.Single(line => line.MessageId == asked).Reactions);
        Press("Quintero?");
        // The wheel acts on what is under the pointer, so the pointer is moved over the list
        // first.
        _player.Point(Scroll.CanvasArea.Centre with { X = 1000 }, _player.Stage.Input.PointerMoved);
        _player.Stage.Input.WheelTurned(0, 1);
        _player.Wait(0.5);
        Assert.Null(Stage.Current.Root.Find<OtherMessageOptions>());
    }

    [Fact]
    public void A_message_of_nothing_but_line_breaks_leaves_room_for_the_others()
    {
        _chat.Say(1, $"a{new string('\n', 490)}b");
        Open();
        // The text has 491 lines, and at full height they would fill the chat many times over. The
        // bubble is limited, yet the closing "b" must remain, so the text can't simply be cut off
        // at its end.
        Assert.InRange(Scroll.Find<MessageBubble>()!.Height, 100, 1100);
        Assert.EndsWith("b", Read[0], StringComparison.Ordinal);
    }

    [Fact]
    public void Holding_a_reaction_lists_who_has_chosen_it_and_the_players_own_can_be_removed_there()
    {
        long mine = _chat.Say(0, "Quintero?");
        _chat.React(0, mine, 4);
        _chat.React(3, mine, 4);
        Open();
        MessageReaction face = Scroll.Find<MessageReaction>()!;
        _player.Press(face);
        Assert.Null(Stage.Current.Root.Find<ReactionSummaryWindow>());
        // Holding for 0.7 seconds opens the list, whereas the short press before must not.
        _player.Press(face.CanvasArea.Centre, holding: 0.7);
        Assert.True(_player.Sees(TextData.Literal(ClanTown.Managers[3].Name)));

        _player.Press(Texts.Chat_TapToRemove);
        Assert.False(_player.Sees(Texts.Chat_TapToRemove));
        // Members 0 and 3 had chosen the reaction. Only member 3 is left after the removal, so 0
        // is the player.
        Assert.Equal([ClanTown.Managers[3].ProfileId], _chat.History[0].Reactions[0].Users.Select(static one => one.ProfileId));
        _chat.React(3, mine, 5);
        _player.Wait(0.5);
        Assert.Null(Stage.Current.Root.Find<ReactionSummaryWindow>());
    }

    [Fact]
    public void Who_presses_a_reaction_twice_joins_it()
    {
        _chat.React(3, _chat.Say(1, "Quintero?"), 4);
        Open();
        // The place is kept rather than the element, so both presses hit the same spot even if the
        // reaction is drawn anew after the first.
        Vector2 face = Scroll.Find<MessageReaction>()!.CanvasArea.Centre;
        _player.Press(face, then: 0.1);
        _player.Press(face);
        // Two presses in quick succession count as one. If each of them toggled the reaction, the
        // player would have joined and left again.
        Assert.True(_chat.History[0].Reactions[0].IncludesCurrentPlayer);
    }

    [Fact]
    public void The_messages_of_a_muted_member_become_one_line_and_can_be_shown_again()
    {
        _chat.Say(3, "All kickers");
        _chat.Say(3, "all week");
        Open();
        _player.Press(Scroll.Find<PlainButton>()!);
        _player.Press(Texts.Chat_Mute);
        // Both messages of the muted member are replaced by a single line, not by one line each.
        // Unmuting brings back both texts, so they were only hidden.
        Assert.Equal([Texts.Chat_MessageMuted.ToString()], Read);

        _player.Press(Scroll.Find<PlainButton>()!);
        _player.Press(Texts.Chat_Unmute);
        Assert.Equal(["All kickers", "all week"], Read);
    }

    [Fact]
    public void Leaving_the_club_while_writing_ends_the_chat()
    {
        _chat.SendMessage("Bye");
        Open();
        _player.Type("Oh, and");
        Press("Bye");
        // The player loses the club with a text half written and the options of a message open, so
        // both have to be cleaned up.
        _town.Become(null);
        _player.Wait(0.5);

        Assert.Null(Stage.Current.Root.Find<OwnerMessageOptions>());
        Assert.Equal(("", false), (Field.Text, Field.WantsText));
        Assert.True(_player.Sees(Texts.Club_NoClubYet));
        // The panel stays open with a hint that there is no club, and Escape must still close it
        // in that state.
        _player.Escape();
        _player.Wait(0.5);
        Assert.Null(Stage.Current.Root.Find<ChatPanel>());
    }

    [Fact]
    public void A_button_above_the_height_limit_of_the_chat_can_still_be_pressed()
    {
        int pressed = 0;
        // The button ends at 500 + 112 = 612, and that is the upper limit for the chat. The list
        // below may therefore begin no higher than 612.
        Button above = _player.Show(new Button(Texts.Popup_Ok) { Place = Engine.Place.At(40, 500, 400, 112), Press = () => pressed++ });
        _chat.Say(1, "Hello");
        ChatPanel panel = ChatPanel.Open(new ChatServices { Chat = _chat, Clans = _town, Switches = new ShopExample.Switches() }, heightBoundary: above, allowBackgroundInput: true);
        _player.Wait(0.6);

        _player.Press(above);
        Assert.Equal((1, true), (pressed, panel.IsOpen));
        Assert.InRange(Scroll.CanvasArea.Top, 612, 800);
        Assert.Equal(["Hello"], Read);
    }

    [Fact]
    public void A_keyboard_on_the_screen_covers_neither_the_field_nor_the_newest_message()
    {
        _chat.Remember(50, static i => $"{i}");
        Open();
        Assert.True(_keyboard.IsUp);
        // The keyboard takes 40 percent of the screen's height, so the field must end above 0.6 *
        // 1920 = 1152.
        _keyboard.Rise(0.4f);
        _player.Wait(0.3);
        Assert.InRange(Field.CanvasArea.Bottom, 1000, 0.6f * 1920);
        Assert.Equal("49", Read[^1]);

        _player.Type("on my way");
        _keyboard.Confirm();
        _player.Wait(0.5);
        Assert.Equal("on my way", Read[^1]);
        // Confirm only raises an event and leaves IsUp alone, so the keyboard is down only if the
        // panel has closed it after sending.
        Assert.False(_keyboard.IsUp);
        Assert.InRange(Field.CanvasArea.Bottom, 1800, 1920);
    }

    private static string TextOf(MessageBubble bubble) => bubble.Find<Engine.Text.Label>()!.Text;

    /// <summary>
    /// Opens a new panel over the same chat, club and keyboard, then waits until the opening is
    /// over. Pressing or reading earlier could meet elements that are still moving.
    /// </summary>
    private void Open()
    {
        ChatPanel.Open(new ChatServices { Chat = _chat, Clans = _town, Switches = new ShopExample.Switches(FeatureSwitch.ClanChatV2), Keyboard = _keyboard });
        _player.Wait(0.6);
    }

    /// <summary>
    /// Takes the first bubble whose whole text matches, so "mine" doesn't find "mine too". It fails
    /// if no such bubble exists.
    /// </summary>
    private void Press(string message) => _player.Press(Scroll.FindAll<MessageBubble>().First(bubble => TextOf(bubble) == message));

    private void Key(Key key, KeyModifiers modifiers)
    {
        _player.Stage.Input.KeyDown(key, modifiers);
        _player.Wait(0.02);
    }

    /// <summary>
    /// Remembers only whether it is up. Open and Close set that before they raise their events, so
    /// a handler already sees the new state; Rise and Confirm let a test act as the device or the
    /// player.
    /// </summary>
    private sealed class Keyboard : IScreenKeyboard
    {
        public event Action? Opened;

        public event Action<float>? HeightChanged;

        public event Action? Confirmed;

        public event Action? Closed;

        public bool IsUp { get; private set; }

        public void Open()
        {
            IsUp = true;
            Opened?.Invoke();
        }

        public void Close()
        {
            IsUp = false;
            Closed?.Invoke();
        }

        public void Rise(float share) => HeightChanged?.Invoke(share);

        public void Confirm() => Confirmed?.Invoke();
    }
}
