/*
 * Presses Escape in different situations and checks who gets it: a focused field, the newest back
 * action, or the way home. Actions come either from AddBackAction, which are used up by one press,
 * or from a BackAction on an element, which stays while the element is active. Each test notes in
 * _done what was called, so the order and the number of calls can be compared.
 */
using Zarn.Engine.Input;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

public sealed class BackButtonTests : IDisposable
{
    private readonly Player _player = new();
    private readonly List<string> _done = [];

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Escape_closes_what_was_opened_last_and_then_leads_home()
    {
        BackButtonManager back = BackButtonManager.Current;
        // True means that the way home was found; with false, the game asks whether to leave.
        back.GoHome = () =>
        {
            _done.Add("home");
            return true;
        };
        void First() => _done.Add("first");
        void Second() => _done.Add("second");
        void Third() => _done.Add("third");
        back.AddBackAction(First);
        back.AddBackAction(Second);
        back.AddBackAction(Third);

        // The second panel was closed in another way. Only its own action is removed, although the third one is above it.
        back.Unregister(Second);
        // The first two presses use up the two actions that are left, newest first, and the third
        // finds none and goes home.
        for (int i = 0; i < 3; i++)
            _player.Escape();

        Assert.Equal(["third", "first", "home"], _done);
    }

    [Fact]
    public void A_way_back_that_only_asks_is_asked_again()
    {
        Element screen = _player.Show(new Element());
        screen.Add(new BackAction(() => _done.Add("asked")));
        _player.Escape();
        _player.Escape();
        Assert.Equal(["asked", "asked"], _done);

        // An inactive element takes its way back out of use, so the count stays at 2.
        screen.Active = false;
        _player.Escape();
        Assert.Equal(2, _done.Count);
    }

    [Fact]
    public void A_key_that_is_held_goes_back_once_and_writes_on()
    {
        TextField field = _player.Show(new TextField());
        BackButtonManager.Current.AddBackAction(() => _done.Add("first"));
        BackButtonManager.Current.AddBackAction(() => _done.Add("second"));
        Hold(Key.Escape);
        Assert.Equal(["second"], _done);

        field.Text = "abcde";
        field.Focus();
        Hold(Key.Backspace);
        // Escape ignored the repeats, but Backspace obeys the press and both repeats: abcde loses
        // three letters.
        Assert.Equal("ab", field.Text);
    }

    [Fact]
    public void A_field_that_is_typed_in_takes_the_first_Escape()
    {
        TextField field = new();
        _player.Show(new Element { Behaviours = [new BackAction(() => _done.Add("closed"))], Children = [field] });
        field.Focus();
        _player.Type("Juno");
        _player.Escape();
        Assert.Empty(_done);
        _player.Escape();
        Assert.Equal(["closed"], _done);
        // An empty field has nothing to keep Escape for, so one press is enough here, where the
        // typed text needed two.
        field.Text = "";
        field.Focus();
        _player.Escape();
        Assert.Equal(2, _done.Count);
    }

    [Fact]
    public void Escape_at_home_asks_before_it_leaves_the_game()
    {
        BackButtonManager back = BackButtonManager.Current;
        back.GoHome = () => false;
        _player.Escape();
        _player.Wait(0.5);
        Assert.True(_player.Sees(Texts.Exit_Popup_Title));
        // While the question is open, Escape answers it with no and closes it.
        _player.Escape();
        _player.Wait(0.5);
        Assert.False(_player.Sees(Texts.Exit_Popup_Title));

        _player.Escape();
        _player.Wait(0.5);
        _player.Press(Texts.Exit_Popup_Confirm);
        Assert.True(_player.Stage.Quitting.IsCancellationRequested);
    }

    [Fact]
    public void Escape_can_be_paused_and_switched_off()
    {
        BackButtonManager back = BackButtonManager.Current;
        back.AddBackAction(() => _done.Add("closed"));
        back.Pause();
        _player.Escape();
        back.Resume();
        // Set after Resume, so the second press tests this switch alone. It stops only the key:
        // Back still runs the action, which neither press has used up.
        back.KeyIsOff = () => true;
        _player.Escape();
        Assert.Empty(_done);
        back.Back();
        Assert.Equal(["closed"], _done);
    }

    private void Hold(Key key)
    {
        // One real press and two repeats, as a keyboard sends them while a key is held.
        for (int i = 0; i < 3; i++)
            _player.Stage.Input.KeyDown(key, KeyModifiers.None, held: i > 0);
        _player.Wait(0.02);
    }
}
