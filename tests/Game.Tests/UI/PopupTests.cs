/*
 * Checks which popup, toast or waiting cover is on screen, and which of them gets a press or a
 * key. Tests open them, act through Player by words, places or keys, and compare _answers, where
 * actions note what was chosen. Player.Press runs the stage for half a second afterwards, enough
 * for the next popup to come up, whereas Escape and Enter run it for only 0.02 s and often need a
 * Wait. Many expectations therefore rest on sums of these times.
 */
using System.Numerics;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

public sealed class PopupTests : IDisposable
{
    /// <summary>
    /// Player looks for the label with these words and takes the last one in the tree, which
    /// matters when a button below carries the same text.
    /// </summary>
    private static readonly TextData _yes = Texts.Popup_Yes, _no = Texts.Popup_No;

    private readonly Player _player = new();
    private readonly List<string> _answers = [];

    /// <summary>
    /// Fails the test if an error was logged, for instance by an action that ran in a popup.
    /// </summary>
    public void Dispose() => _player.Dispose();

    [Fact]
    public void Popups_that_open_at_the_same_time_are_shown_and_answered_in_turn()
    {
        // All three are opened before the stage runs, so they compete for the same moment.
        foreach (string name in (string[])["first", "second", "third"])
            Question(name).Open();
        _player.Wait(0.5);

        Assert.True(_player.Sees(TextData.Literal("first")));
        Assert.False(_player.Sees(TextData.Literal("second")));
        _player.Press(_yes);
        _player.Press(_no);
        _player.Press(_yes);

        Assert.Equal(["first yes", "second no", "third yes"], _answers);
        // No "yes" is left to read, so the queue is empty and nothing was shown twice.
        Assert.False(_player.Sees(_yes));
    }

    [Fact]
    public void An_answer_may_ask_the_same_again()
    {
        int asked = 0;
        GenericModalPopup popup = new(TextData.Literal("again"));
        popup.AddConfirmAction(_yes, () =>
        {
            // The popup is opened again from within its own action. Answers 1 and 2 do so, and the
            // third lets it go, so asked ends at 3.
            if (++asked < 3)
                popup.Open();
        });
        popup.Open();
        _player.Wait(0.5);

        for (int i = 1; i <= 3; i++)
        {
            Assert.True(_player.Sees(TextData.Literal("again")));
            _player.Press(_yes);
        }

        Assert.Equal(3, asked);
        Assert.False(popup.Exists);
    }

    /// <summary>Otherwise the error message would wait for ever behind the popup whose action has failed.</summary>
    [Fact]
    public void A_popup_that_stays_open_makes_way_for_the_one_that_it_opens()
    {
        GenericModalPopup saving = new(TextData.Literal("Save?"));
        // With closeAutomatically off, the answer leaves this popup open while its action opens
        // another. It must hide for the error and come back after "ok".
        saving.AddConfirmAction(_yes, () => new GenericModalPopup(Texts.Generic_Error).AddConfirmAction(Texts.Popup_Ok).Open(), closeAutomatically: false);
        saving.Open();
        _player.Wait(0.5);

        _player.Press(_yes);
        Assert.True(_player.Sees(Texts.Generic_Error));
        Assert.False(_player.Sees(TextData.Literal("Save?")));
        _player.Press(Texts.Popup_Ok);
        Assert.True(_player.Sees(TextData.Literal("Save?")));

        // Its answer doesn't close it, so the test has to.
        saving.Close();
        _player.Wait(0.5);
        Assert.False(saving.Exists);
    }

    [Fact]
    public void An_urgent_question_interrupts_and_the_other_comes_again()
    {
        Question("patient").Open();
        GenericModalPopup urgent = Question("urgent");
        urgent.Open();
        // The priority is raised after Open, with "patient" already ahead in the queue. "patient"
        // isn't lost or cancelled, but is asked once "urgent" is answered.
        urgent.SetAsTopPriority();
        _player.Wait(0.5);

        Assert.True(_player.Sees(TextData.Literal("urgent")));
        _player.Press(_no);
        _player.Press(_yes);
        Assert.Equal(["urgent no", "patient yes"], _answers);
    }

    [Fact]
    public void Escape_and_a_tap_beside_a_popup_cancel_it_once()
    {
        Question("first").Open();
        Question("second").Open();
        _player.Wait(0.5);
        // The two keys are only 0.02 s apart. The second must reach the second question and not
        // cancel the first one again.
        _player.Escape();
        _player.Escape();
        _player.Wait(0.5);
        Assert.Equal(["first no", "second no"], _answers);

        Question("third").Open();
        _player.Wait(0.5);
        _player.Press(new System.Numerics.Vector2(20, 20));
        Assert.Equal("third no", _answers[^1]);
    }

    [Fact]
    public void A_popup_with_a_single_button_is_confirmed_by_Escape_but_not_by_a_tap_beside_it()
    {
        // With no cancel action, Escape runs the only one there is, while a tap at the corner
        // leaves the popup alone.
        new GenericModalPopup(Texts.Concurrent_Popup_Title).AddConfirmAction(Texts.Popup_Ok, () => _answers.Add("ok")).Open();
        _player.Wait(0.5);
        _player.Press(new System.Numerics.Vector2(20, 20));
        Assert.Empty(_answers);
        _player.Escape();
        Assert.Equal(["ok"], _answers);
    }

    [Fact]
    public void A_double_press_asks_a_question_and_does_not_answer_it()
    {
        Question("where?").Open();
        _player.Wait(0.5);
        // The places are taken from "where?" and used again for "sure?", which has the same two
        // buttons and a title of one line. The first button found is "no", the last "yes".
        Vector2 no = OverlayHost.Current.Find<Button>()!.CanvasArea.Centre, yes = OverlayHost.Current.FindAll<Button>().Last().CanvasArea.Centre;
        _player.Press(no);
        // Fills the screen, so a press at any place opens "sure?" when no popup is in the way.
        _player.Show(new PlainButton(new Element()) { Place = Place.Fill(), Press = () => Question("sure?").Open() });

        _player.Press(yes, then: 0.1);
        // The first press opened "sure?" and this one, 0.1 s later at the same place, lands where
        // "yes" now is. It must be ignored, and after 0.41 s a press there counts again.
        _player.Press(yes, then: 0.41);
        Assert.Equal(["where? no"], _answers);
        _player.Press(yes);
        Assert.Equal("sure? yes", _answers[^1]);

        // A quick press elsewhere is meant for what is there, but a finger that has slipped a little doesn't turn the question away.
        _player.Press(yes, then: 0.1);
        // Just as quick as before, but at another place, so it does answer.
        _player.Press(no);
        Assert.Equal("sure? no", _answers[^1]);
        Vector2 beside = new(540, 60);
        _player.Press(beside, then: 0.1);
        // A press 30 away from the first still belongs to it, even when held for 0.4 s, so it
        // doesn't cancel as a tap beside the popup would.
        _player.Press(beside + new Vector2(30, 0), holding: 0.4);
        Assert.True(_player.Sees(TextData.Literal("sure?")));
    }

    [Fact]
    public void A_popup_closes_with_the_screen_that_has_opened_it()
    {
        Element screen = _player.Show(new Element());
        Question("shown").Open(screen);
        Question("waiting").Open(screen);
        _player.Wait(0.5);

        // Takes away both the shown and the waiting question. Neither cancel action runs, so
        // _answers stays empty.
        screen.Active = false;
        _player.Wait(0.5);

        Assert.False(_player.Sees(_yes));
        Assert.Empty(_answers);
    }

    [Fact]
    public async Task An_answer_can_be_awaited()
    {
        Task<bool> yes = Question("yes?").Ask(), no = Question("no?").Ask();
        _player.Wait(0.5);
        _player.Press(_yes);
        _player.Press(_no);
        // The tasks are awaited only after the presses, for an await before them would never let
        // the test get on to pressing.
        Assert.True(await yes);
        Assert.False(await no);
    }

    [Fact]
    public void However_long_the_message_the_answer_is_in_reach()
    {
        // The message has 300 times 17, or 5,100 characters. Press aims at the button's place, so
        // the action runs only if the button can really be hit there.
        new GenericModalPopup(Texts.Generic_Error, TextData.Literal(string.Concat(Enumerable.Repeat("They know a lot. ", 300))))
            .AddConfirmAction(_yes, () => _answers.Add("read")).Open();
        _player.Wait(0.5);
        _player.Press(_yes);
        Assert.Equal(["read"], _answers);
    }

    [Fact]
    public void Nobody_waits_for_answers_to_a_player_who_has_signed_out()
    {
        using Waiting wait = Waiting.Show();
        Assert.True(OverlayHost.IsCovering);
        // Lifts the cover although wait is not yet disposed. That happens at the end of the
        // method, when its cover is already gone, and must cause no error.
        OverlayHost.CloseAll();
        Assert.False(OverlayHost.IsCovering);
    }

    [Fact]
    public void Toasts_wait_when_there_are_too_many()
    {
        // Six of the eight find room. Answering "toast 2" frees one place, which "toast 7" takes
        // while "toast 8" goes on waiting.
        for (int i = 1; i <= 8; i++)
            new Toast(TextData.Literal($"toast {i}")).AddAction(TextData.Literal($"ok {i}")).Show();
        _player.Wait(0.5);
        Assert.True(_player.Sees(TextData.Literal("toast 6")));
        Assert.False(_player.Sees(TextData.Literal("toast 7")));
        _player.Press(TextData.Literal("ok 2"));
        Assert.True(_player.Sees(TextData.Literal("toast 7")));
        Assert.False(_player.Sees(TextData.Literal("toast 8")));

        Toast.CloseAll();
        _player.Wait(0.5);
        // Hidden toasts are searched too, so CloseAll must also drop the one that was still
        // waiting.
        Assert.Empty(_player.Stage.Root.FindAll<Toast>(withHidden: true));
    }

    [Fact]
    public void Toasts_that_want_an_answer_come_one_at_a_time_the_newest_first()
    {
        for (int i = 1; i <= 3; i++)
            new Toast(TextData.Literal($"toast {i}")) { Stays = true }.AddAction(TextData.Literal($"ok {i}")).Show();
        _player.Wait(0.5);
        AssertSeen(3, "3/3");

        // The first icon button turns from the newest toast to the one before it, without
        // answering either: the count stays at 3.
        _player.Press(_player.Stage.Root.FindAll<IconButton>().First());
        AssertSeen(2, "2/3");
        _player.Press(TextData.Literal("ok 2"));
        _player.Wait(0.5);
        // With toast 2 answered, 1 and 3 are left, and 3 is shown as the second of two. A single
        // toast has no count.
        AssertSeen(3, "2/2");
        _player.Press(TextData.Literal("ok 3"));
        _player.Wait(0.5);
        AssertSeen(1);
        Assert.False(_player.Sees(TextData.Literal("1/1")));

        new Toast(TextData.Literal("toast 2")) { Stays = true }.Show();
        // No time passes after Show, so CloseAll has to catch a toast that hasn't been on screen
        // for a frame yet.
        Toast.CloseAll();
        _player.Wait(0.5);
        Assert.Empty(_player.Stage.Root.FindAll<Toast>(withHidden: true));

        // Expects this toast and neither of the other two. Without a count, nothing is checked
        // about it.
        void AssertSeen(int toast, string? count = null)
        {
            Assert.Equal([toast], Enumerable.Range(1, 3).Where(i => _player.Sees(TextData.Literal($"toast {i}"))));
            Assert.True(count is null || _player.Sees(TextData.Literal(count)));
        }
    }

    [Fact]
    public void A_toast_goes_by_itself_or_with_its_answer()
    {
        new Toast(Texts.Registration_Saved).Show();
        new Toast(Texts.Toast_ClubIsGone) { Stays = true }.AddAction(Texts.Popup_Ok, () => _answers.Add("ok")).Show();
        // Still there after 3.9 s and gone at 4.4 s, so a change to how long toasts last must keep
        // within these two times or adapt the test.
        _player.Wait(3.9);
        Assert.True(_player.Sees(Texts.Registration_Saved));
        _player.Wait(0.5);
        Assert.False(_player.Sees(Texts.Registration_Saved));
        Assert.True(_player.Sees(Texts.Toast_ClubIsGone));

        _player.Press(Texts.Popup_Ok);
        Assert.Equal(["ok"], _answers);
        Assert.False(_player.Sees(Texts.Toast_ClubIsGone));
    }

    [Fact]
    public void A_press_on_a_toast_without_an_action_reaches_what_lies_below()
    {
        _player.Show(new Button(_yes) { Place = Place.BottomCentre(200, 600), Press = () => _answers.Add("below") });
        new Toast(Texts.Registration_Saved) { Scene = new SavedLineupScene([.. CardExamples.All.Take(5)]) }.Show();
        _player.Wait(0.5);
        // The press goes through to the button and also removes the toast, which is about 1 s old
        // at the check and so hasn't run out by itself.
        _player.Press(_player.Stage.Root.Find<Toast>()!);
        Assert.Equal(["below"], _answers);
        Assert.False(_player.Sees(Texts.Registration_Saved));

        new Toast(Texts.Registration_Saved) { Press = () => _answers.Add("toast") }.Show();
        _player.Wait(0.5);
        _player.Press(_player.Stage.Root.Find<Toast>()!);
        // A toast with an action keeps the press, so "below" isn't added a second time.
        Assert.Equal(["below", "toast"], _answers);
    }

    [Fact]
    public void A_toast_that_is_repeated_while_shown_appears_once_and_stays_longer()
    {
        new Toast(Texts.Registration_Saved).Show();
        _player.Wait(3);
        new Toast(Texts.Registration_Saved).Show();
        new Toast(Texts.Toast_ClubIsGone).Show();
        Assert.Equal(2, _player.Stage.Root.FindAll<Toast>(withHidden: true).Count());
        // This ends 6 s after the first Show, when the toast would be gone if the repeat at 3 s
        // hadn't begun its time anew. At 7.5 s, 4.5 after the repeat, it is gone.
        _player.Wait(3);
        Assert.True(_player.Sees(Texts.Registration_Saved));
        _player.Wait(1.5);
        Assert.False(_player.Sees(Texts.Registration_Saved));
    }

    [Fact]
    public void A_toast_can_be_swiped_away()
    {
        // Stays keeps it from going by itself, so only the swipe can have removed it.
        new Toast(Texts.Toast_ClubIsGone) { Stays = true }.Show();
        _player.Wait(0.5);
        _player.Swipe(new(540, 1650), new(540, 1800));
        Assert.False(_player.Sees(Texts.Toast_ClubIsGone));
    }

    [Fact]
    public void While_the_league_is_asked_nothing_below_can_be_pressed()
    {
        Button button = _player.Show(new Button(_yes) { Press = () => _answers.Add("pressed") });
        using (Waiting.Show())
        {
            _player.Wait(0.02);
            // Selecting the button directly makes sure that Enter would press it if the cover let
            // keys through.
            _player.Stage.Input.Selected = button;
            _player.Enter();
            _player.Press(button);
            // A question opened now must not hear Escape either. It is answered only after the
            // cover has been disposed.
            Question("opened below").Open();
            _player.Escape();
            Assert.Empty(_answers);
        }
        _player.Wait(0.5);
        _player.Press(_no);
        Assert.Equal(["opened below no"], _answers);
        _player.Press(button);
        Assert.Equal("pressed", _answers[^1]);
    }

    [Fact]
    public void Two_presses_in_one_frame_ask_the_league_once()
    {
        Button button = _player.Show(new Button(_yes) { Press = () => { _answers.Add("asked"); Waiting.Show(); } });
        // Events are reported directly, in pixels, because Player.Press would run the stage
        // between the two presses. The first must block the second before any frame passes.
        Vector2 at = _player.Stage.ToPixels(button.CanvasArea.Centre);
        for (int i = 0; i < 2; i++)
        {
            _player.Stage.Input.PointerPressed(at.X, at.Y);
            _player.Stage.Input.PointerReleased(at.X, at.Y);
        }
        _player.Wait(0.02);
        Assert.Equal(["asked"], _answers);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_league_is_slow_the_player_is_told_and_can_stop_waiting(bool canLeave)
    {
        using (Waiting.Show(canLeave ? () => _answers.Add("left") : null))
        {
            // Too early to stop waiting: the notice must still appear afterwards, also when
            // leaving is allowed.
            _player.Escape();
            _player.Wait(6);
            Assert.True(_player.Sees(Texts.Waiting_NoAnswerYet));
            Assert.Equal(canLeave, _player.Sees(Texts.Waiting_Stop));
            // Now that the notice is shown, Escape runs the action and ends the waiting. Without
            // an action, the notice stays.
            _player.Escape();
            _player.Wait(0.5);
            Assert.Equal(canLeave ? ["left"] : [], _answers);
            Assert.Equal(!canLeave, _player.Sees(Texts.Waiting_NoAnswerYet));
        }
    }

    [Fact]
    public void Keys_reach_nothing_that_lies_under_a_question()
    {
        Button button = _player.Show(new Button(_yes) { Press = () => Question("sure?").Open() });
        TextField field = _player.Show(new TextField { Position = new(0, 200) });
        _player.Press(button);
        // The button below must not hear this Enter and ask again, nor may it answer "yes": a
        // single Escape leaves no question, and the answer noted is "no".
        _player.Enter();
        _player.Escape();
        _player.Wait(0.5);
        Assert.False(_player.Sees(TextData.Literal("sure?")));

        // The field has the focus before the question opens, so typed text would land in it if the
        // question didn't hold it back.
        field.Focus();
        Question("late").Open();
        _player.Wait(0.5);
        _player.Type("lost");
        _player.Escape();
        Assert.Equal(["sure? no", "late no"], _answers);
        Assert.Equal("", field.Text);
    }

    /// <summary>
    /// Only builds the popup, so callers must call Open or Ask. Escape and a tap beside it run the
    /// cancel action and are noted as "no" as well.
    /// </summary>
    private GenericModalPopup Question(string name) => new GenericModalPopup(TextData.Literal(name))
        .AddConfirmAction(_yes, () => _answers.Add($"{name} yes"))
        .AddCancelAction(_no, () => _answers.Add($"{name} no"));
}
