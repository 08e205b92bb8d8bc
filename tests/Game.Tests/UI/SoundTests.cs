/*
 * Checks which sound each action makes and that the sound book is complete. An Ear takes the place
 * of the stage's sounds and notes what is played. Heard returns what has come since it was last
 * called, so each assertion covers just the steps before it. The last test needs no player: it
 * compares the names that the code can produce with those in sounds.json.
 */
using System.Numerics;
using Zarn.Engine.Devices;
using Zarn.Engine.Sound;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Goods;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.UI;

public sealed class SoundTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Ear _ear = new();

    public SoundTests() => _player.Stage.Sounds = _ear;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Controls_that_do_something_are_heard_and_the_others_are_silent()
    {
        Column controls = _player.Show(new Column
        {
            Children =
            [
                new Button(Texts.Popup_Ok) { Press = static () => { } },
                new SliderToggle(),
                new Button(Texts.Popup_Cancel) { Press = static () => { }, Interactable = false },
                new ListRow(Texts.Popup_Ok),
                new Button(Texts.Popup_Ok, ButtonKind.Primary) { Press = static () => { } },
                new FilterChips(Texts.Popup_Ok, Texts.Popup_Cancel),
            ],
        });
        Button button = (Button)controls.Children[0];
        _player.Press(button);
        // Click called from code is silent, so the expected list has a single Click for this
        // button.
        button.Click();
        _player.Press(controls.Children[1]);
        _player.Press(controls.Children[1]);
        // This button can't be used and the next row has no action, so neither adds a sound.
        _player.Press(controls.Children[2]);
        _player.Press(controls.Children[3]);
        // A primary button has a sound of its own, Go instead of Click.
        _player.Press(controls.Children[4]);
        _player.Press(((FilterChips)controls.Children[5]).SubMenuButtons[1]);
        Assert.Equal([Sfx.Click, Sfx.ToggleOn, Sfx.ToggleOff, Sfx.Go, Sfx.Tab], _ear.Heard());

        new GenericModalPopup(Texts.Exit_Popup_Title).AddCancelAction(Texts.Popup_Cancel).Open();
        _player.Wait(0.5);
        _player.Escape();
        // Opening the popup and leaving it with Escape are both heard.
        Assert.Equal([Sfx.Popup, Sfx.Back], _ear.Heard());
    }

    [Fact]
    public void A_button_is_heard_as_it_goes_down_and_a_row_that_may_be_dragged_when_it_is_let_go()
    {
        Button button = new(Texts.Popup_Ok) { Press = static () => { } };
        ListRow row = new(Texts.Popup_Ok) { Press = static () => { } };
        _player.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Children = [button, row] } });
        Assert.Equal([Sfx.Click], HeardUntilLetGo(button));
        // A press on a row may turn into a drag of the list, so it stays silent until the release.
        // The sound then shows up in the next assertion.
        Assert.Empty(HeardUntilLetGo(row));
        Assert.Equal([Sfx.Click], _ear.Heard());

        IReadOnlyList<string> HeardUntilLetGo(Element pressed)
        {
            _player.Point(pressed.CanvasArea.Centre, _player.Stage.Input.PointerPressed);
            _player.Wait(0.1);
            // What was heard is copied before the release, so that the sound of letting go isn't
            // in it.
            IReadOnlyList<string> heard = [.. _ear.Heard()];
            _player.Point(pressed.CanvasArea.Centre, _player.Stage.Input.PointerReleased);
            _player.Wait(0.1);
            return heard;
        }
    }

    [Fact]
    public void A_list_ticks_for_each_row_that_passes_and_is_silent_while_it_is_held_still()
    {
        _player.Stage.Root.Add(new PlaySfxOnScroll());
        ScrollView list = _player.Show(new ScrollView
        {
            Place = Place.Fill(),
            Content = new Column { Children = [new Element { Height = 100 }, new Column { Children = [.. Enumerable.Range(0, 40).Select(static _ => new Element { Height = 100 })] }] },
        });
        // The drag starts far down because it goes up by 10 x 50 = 500.
        Vector2 at = new(500, 1500);
        _player.Point(at, _player.Stage.Input.PointerPressed);
        for (int i = 0; i < 10; i++)
        {
            _player.Point(at -= new Vector2(0, 50), _player.Stage.Input.PointerMoved);
            _player.Wait(0.05);
        }
        // The expected number comes from how far the list has really moved. An offset of 480, for
        // example, means that 4 rows of 100 have passed.
        int passed = (int)(list.Offset.Y / 100);
        Assert.Equal(Enumerable.Repeat(Sfx.Scroll, passed), _ear.Heard());
        // The pointer rests before it is let go, so the list has no speed left that would carry it
        // on and tick.
        _player.Wait(1);
        _player.Point(at, _player.Stage.Input.PointerReleased);
        _player.Wait(1);
        Assert.Empty(_ear.Heard());

        _player.Stage.Input.WheelTurned(0, -1);
        _player.Wait(0.5);
        // Counts the whole rows between both offsets: from 480 to 730 it would be 7 - 4 = 3.
        Assert.Equal(Enumerable.Repeat(Sfx.Scroll, (int)(list.Offset.Y / 100) - passed), _ear.Heard());
        // A jump made by code passes rows too, but isn't heard.
        list.Offset = default;
        _player.Wait(0.5);
        Assert.Empty(_ear.Heard());
    }

    [Fact]
    public void Every_sound_that_the_code_names_exists()
    {
        SoundBook book = SoundBook.Read(Path.Combine(Folders.Content, "sounds.json"));
        CardKind[] kinds = Enum.GetValues<CardKind>();
        Good[] goods = Enum.GetValues<Good>();
        ScoreTargetRank[] ranks = [ScoreTargetRank.Bronze, ScoreTargetRank.Silver, ScoreTargetRank.Gold];
        // Collects every name that can be asked for: the constants of Sfx, the names it builds
        // from cards, goods, sizes 1 to 4 and ranks, and those that the book itself refers to.
        // OfType leaves out the nulls of kinds without such a sound.
        string[] names =
        [
            .. typeof(Sfx).GetFields().Where(static field => field.IsLiteral).Select(static field => (string)field.GetRawConstantValue()!),
            .. kinds.Select(Sfx.Card), .. kinds.Select(Sfx.Gleam).OfType<string>(),
            .. goods.Select(Sfx.Piece), .. goods.SelectMany(static good => Enumerable.Range(1, 4).Select(size => Sfx.Heap(good, size))),
            .. ranks.Select(Sfx.Medal), .. ranks.Select(Sfx.Stamp),
            .. book.Sounds.Values.Select(static sound => sound.With).OfType<string>(),
            .. book.Music.Openings.Values.SelectMany(static states => states.Values),
        ];
        // Compared in both directions: no name without a sound, and no sound in the book that
        // nothing names.
        Assert.Empty(names.Except(book.Sounds.Keys));
        Assert.Empty(book.Sounds.Keys.Except(names));
        // Each note of a sound or a music layer needs an instrument from the book.
        Assert.Empty(book.Sounds.Values.SelectMany(static sound => sound.Notes).Concat(book.Music.Layers.Values.SelectMany(static layer => layer.Notes))
            .Select(static note => note.Instrument).Except(book.Instruments.Keys));
        // A mix may only name layers that exist. A layer without a mix isn't reported.
        Assert.Empty(book.Music.Mixes.Values.SelectMany(static states => states.Values).SelectMany(static mix => mix.Keys).Except(book.Music.Layers.Keys));
    }
}
