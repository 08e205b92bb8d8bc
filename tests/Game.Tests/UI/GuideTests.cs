/*
 * Checks what a guide lets through to the screen under it, where its texts stand, and how its
 * tasks end. The constructor shows two buttons that count their presses, and each test opens a
 * guide over them. Explain waits for the player to go on, whereas AskFor waits until a condition
 * is true, whatever has been pressed. Time passes only as the tests let the player wait, so the
 * order of presses and waits is part of what is tested.
 */
using Zarn.UI.Lessons;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

/// <summary>Which presses work while a guide speaks.</summary>
public sealed class GuideTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Button _first = new(TextData.Literal("First")), _second = new(TextData.Literal("Second"));
    private readonly Column _screen;
    private int _firstPressed, _secondPressed;

    public GuideTests()
    {
        _first.Pressed += () => _firstPressed++;
        _second.Pressed += () => _secondPressed++;
        _screen = new Column { Place = Place.Fill(100, 600, 100, 0), Gap = 100, Children = [_first, _second] };
        _player.Show(_screen);
    }

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_anywhere_continues_the_lesson_but_hasty_ones_do_not(bool byKey)
    {
        // By the waits alone, the presses come at about 0.1, 0.4 and 0.8 seconds. The first two
        // must be ignored, and the third ends the explanation.
        Guide guide = Open();
        Task said = guide.Explain(new Saying(TextData.Literal("Look"), () => _first));
        // The second and third of a triple press, which has ended the text before.
        _player.Wait(0.1);
        GoOn();
        _player.Wait(0.3);
        GoOn();
        _player.Wait(0.3);
        Assert.True(_player.Sees(TextData.Literal("Look")));
        _player.Wait(0.1);
        GoOn();
        _player.Wait(0.5);
        Assert.True(said.IsCompletedSuccessfully);
        // The pointer presses hit the centre of the first button, but the guide keeps them for
        // itself.
        Assert.Equal(0, _firstPressed);

        void GoOn()
        {
            if (byKey)
                _player.Enter();
            else
                _player.Press(_first.CanvasArea.Centre, then: 0);
        }
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void If_either_of_two_highlighted_elements_will_do_both_can_be_pressed(bool anyWillDo, int pressed)
    {
        Guide guide = Open();
        // Only the first button is the one asked for, and the second is merely highlighted too.
        // OrPress decides whether a press on it gets through. The condition stays false, so the
        // request is observed instead of awaited.
        Background.Observe(guide.AskFor(new Saying(TextData.Literal("One of them"), () => _first, () => _second) { OrPress = _ => anyWillDo }, () => _first, static () => false));
        _player.Wait(0.5);
        _player.Press(_second);
        Assert.Equal(pressed, _secondPressed);
        guide.Destroy();
    }

    [Fact]
    public void Toasts_that_want_an_answer_wait_until_the_lesson_is_over()
    {
        // One toast is open before the guide, two are shown during the lesson, and one of these is
        // closed while it still waits, so it must not turn up later. After the lesson the later
        // one, "Meanwhile", comes first, and "Before" returns once that is closed.
        Toast before = Ask("Before"), meanwhile = Ask("Meanwhile"), over = Ask("Over");
        before.Show();
        _player.Wait(0.5);
        Guide guide = Open();
        meanwhile.Show();
        over.Show();
        Task said = guide.Explain(new Saying(TextData.Literal("Look")));
        _player.Wait(0.5);
        over.Close();
        _player.Wait(0.1);
        // Even the toast that was already open has to leave the stage during the lesson.
        Assert.Empty(Stage.Current.Root.FindAll<Toast>());
        _player.Enter();
        _player.Wait(0.5);
        Assert.True(said.IsCompletedSuccessfully);

        guide.Destroy();
        _player.Wait(0.5);
        Assert.True(_player.Sees(TextData.Literal("Meanwhile")));
        meanwhile.Close();
        _player.Wait(0.5);
        Assert.True(_player.Sees(TextData.Literal("Before")));

        static Toast Ask(string question) => new Toast(TextData.Literal(question)) { Stays = true }.AddAction(Texts.Popup_Ok);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_highlighted_element_can_be_pressed_until_its_press_has_had_an_effect(bool byKey)
    {
        Guide guide = Open();
        bool isDone = false;
        Task asked = guide.AskFor(new Saying(TextData.Literal("Press it")), () => _second, () => isDone);
        _player.Wait(0.5);
        _player.Press(_first);
        Assert.Equal((0, 0), (_firstPressed, _secondPressed));
        // A press without effect must not lock the player out, so the button can be pressed again
        // as long as the condition is false.
        for (int i = 1; i <= 2; i++)
        {
            if (byKey)
                _player.Enter();
            else
                _player.Press(_second);
            _player.Wait(0.5);
            Assert.Equal((0, i), (_firstPressed, _secondPressed));
        }
        Assert.False(asked.IsCompleted);
        // The condition is checked as time passes, so the request ends without another press.
        isDone = true;
        _player.Wait(0.5);
        Assert.True(asked.IsCompletedSuccessfully);
        // The guide is still open but asks for nothing now, so the button is covered again and its
        // count stays at 2.
        _player.Press(_second);
        Assert.Equal(2, _secondPressed);
    }

    [Fact]
    public void Tab_reaches_the_current_step_of_a_lesson_before_its_exit()
    {
        int leaving = 0;
        bool isDone = false;
        Guide guide = Open(() => leaving++);
        Task said = guide.Explain(new Saying(TextData.Literal("Look")));
        _player.Wait(0.5);
        // The first Tab must reach the text, not the exit. Enter would otherwise leave the lesson,
        // which the count of leavings below would show.
        _player.Tab();
        _player.Enter();
        _player.Wait(0.5);
        Assert.True(said.IsCompletedSuccessfully);

        Task asked = guide.AskFor(new Saying(TextData.Literal("Press it")), () => _second, () => isDone);
        _player.Wait(0.5);
        _player.Tab();
        _player.Enter();
        Assert.Equal((0, 1, 0), (_firstPressed, _secondPressed, leaving));
        // The second Tab of the same step goes on to the exit, so Enter now leaves and does not
        // press the button again.
        _player.Tab();
        _player.Enter();
        Assert.Equal((0, 1, 1), (_firstPressed, _secondPressed, leaving));
        isDone = true;
        _player.Wait(0.5);
        Assert.True(asked.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_highlighted_element_that_is_rebuilt_is_highlighted_again()
    {
        Guide guide = Open();
        // The button is given as a search in the screen and not as a fixed object, so that the
        // guide can find its successor.
        Background.Observe(guide.AskFor(new Saying(TextData.Literal("Press it")), Piece.On<Button>(() => _screen), static () => false));
        _player.Wait(0.5);
        Button successor = new(TextData.Literal("Another"));
        int pressed = 0;
        successor.Pressed += () => pressed++;
        // The new button starts 600 below the top of the column, 500 for the element and 100 for
        // the gap. A highlight left at the place of the old first button would miss it.
        _screen.Children = [new Element { Height = 500 }, successor];
        _player.Wait(0.1);
        _player.Press(successor);
        Assert.Equal(1, pressed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_text_stays_where_it_is_while_it_disappears(bool isAsked)
    {
        Guide guide = Open();
        bool isDone = false;
        // Gives null once the button is destroyed, so the text loses the piece beside which it was
        // placed just as it begins to disappear.
        Saying saying = new(TextData.Literal("Look"), () => _second.Exists ? _second : null);
        Task said = isAsked ? guide.AskFor(saying, () => _second.Exists ? _second : null, () => isDone) : guide.Explain(saying);
        _player.Wait(0.5);
        float top = Top();
        _second.Destroy();
        isDone = true;
        if (!isAsked)
            _player.Enter();
        // Small steps catch a jump at any time of the disappearance, not only at its end.
        while (!said.IsCompleted)
        {
            Assert.Equal(top, Top());
            _player.Wait(0.02);
        }

        // Searches the label anew at each call and measures its vertical centre.
        float Top() => guide.FindAll<Label>().First(static label => label.Text == "Look").CanvasArea.Centre.Y;
    }

    /// <summary>They lie at the top and the bottom of the window, and one right above the button to press.</summary>
    [Fact]
    public void A_text_stands_between_the_pieces_that_it_speaks_of_if_there_is_no_room_beside_them()
    {
        Element name = new() { Height = 100 }, price = new() { Height = 100 };
        _screen.Place = Place.Fill();
        // Puts the three pieces before the two buttons. With gaps of 100, the name ends at 100 and
        // the price begins at 1400 from the top of the column, which leaves 1300 between them for
        // the text.
        foreach ((int index, Element piece) in new[] { name, new Element { Height = 1100 }, price }.Index())
            _screen.Children.Insert(index, piece);
        Guide guide = Open();
        Background.Observe(guide.AskFor(new Saying(TextData.Literal("Pay"), () => price, () => name), () => _first, static () => false));
        _player.Wait(0.5);
        Area text = guide.FindAll<Label>().First(static label => label.Text == "Pay").CanvasArea;
        Assert.InRange(text.Centre.Y, name.CanvasArea.Bottom, price.CanvasArea.Top);
    }

    /// <summary>Between two texts they would be bright for a quarter of a second.</summary>
    [Fact]
    public void The_screens_stay_dimmed_while_the_page_of_the_next_text_comes()
    {
        Guide guide = Open();
        Task come = Follow();
        _player.Wait(0.5);
        _player.Enter();
        // Covers the end of the first text as well as the wait for the page, because the task
        // completes only after both.
        while (!come.IsCompleted)
        {
            _player.Wait(0.02);
            Assert.Equal(1, guide.Find<Spotlight>()!.Opacity);
        }

        async Task Follow()
        {
            await guide.Explain(new Saying(TextData.Literal("Open it")));
            await guide.WaitForPage();
        }
    }

    [Fact]
    public void Questions_lie_over_the_guide_and_its_awaits_end_with_it()
    {
        int leaving = 0;
        Guide guide = Open(() => leaving++);
        Task said = guide.Explain(new Saying(TextData.Literal("Look")));
        _player.Wait(0.5);
        // Escape only calls the action for leaving. The guide stays open until it is destroyed, so
        // there is time for a question.
        _player.Escape();
        Assert.Equal(1, leaving);
        Task<bool> question = new GenericModalPopup(TextData.Literal("Leave?")).AddConfirmAction(TextData.Literal("Yes")).Ask(guide);
        _player.Wait(0.5);
        _player.Press(TextData.Literal("Yes"));
        Assert.True(question.IsCompletedSuccessfully);
        // Answering the question must not count as going on with the lesson below it.
        Assert.False(said.IsCompleted);
        guide.Destroy();
        _player.Wait(0.1);
        // Whoever awaits the guide gets a cancellation, instead of waiting forever for a text that
        // is gone.
        Assert.True(said.IsCanceled);
    }

    private static Guide Open(Action? leave = null)
    {
        Guide guide = new(leave ?? (static () => { }));
        guide.Open();
        return guide;
    }
}
