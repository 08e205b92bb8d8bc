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
    public void What_the_player_does_can_be_heard_and_what_does_nothing_is_silent()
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
        button.Click();
        _player.Press(controls.Children[1]);
        _player.Press(controls.Children[1]);
        _player.Press(controls.Children[2]);
        _player.Press(controls.Children[3]);
        _player.Press(controls.Children[4]);
        _player.Press(((FilterChips)controls.Children[5]).SubMenuButtons[1]);
        Assert.Equal([Sfx.Click, Sfx.ToggleOn, Sfx.ToggleOff, Sfx.Go, Sfx.Tab], _ear.Heard());

        new GenericModalPopup(Texts.Exit_Popup_Title).AddCancelAction(Texts.Popup_Cancel).Open();
        _player.Wait(0.5);
        _player.Escape();
        Assert.Equal([Sfx.Popup, Sfx.Back], _ear.Heard());
    }

    [Fact]
    public void A_list_ticks_while_it_is_dragged()
    {
        _player.Stage.Root.Add(new PlaySfxOnScroll());
        _player.Show(new ScrollView { Place = Place.Fill(), Content = new Element { Height = 5000 } });
        Vector2 from = _player.Stage.ToPixels(new(500, 1500)), to = _player.Stage.ToPixels(new(500, 900));
        _player.Stage.Input.PointerPressed(from.X, from.Y);
        _player.Stage.Input.PointerMoved(to.X, to.Y);
        _player.Wait(0.3);
        _player.Stage.Input.PointerReleased(to.X, to.Y);
        _player.Wait(0.5);
        Assert.Equal([Sfx.Scroll, Sfx.Scroll, Sfx.Scroll], _ear.Heard());
        _player.Wait(1);
        Assert.Empty(_ear.Heard());
    }

    [Fact]
    public void Whatever_is_named_can_be_heard()
    {
        SoundBook book = SoundBook.Read(Path.Combine(Folders.Content, "sounds.json"));
        CardKind[] kinds = Enum.GetValues<CardKind>();
        Good[] goods = Enum.GetValues<Good>();
        ScoreTargetRank[] ranks = [ScoreTargetRank.Bronze, ScoreTargetRank.Silver, ScoreTargetRank.Gold];
        string[] names =
        [
            .. typeof(Sfx).GetFields().Where(static field => field.IsLiteral).Select(static field => (string)field.GetRawConstantValue()!),
            .. kinds.Select(Sfx.Card), .. kinds.Select(Sfx.Gleam).OfType<string>(),
            .. goods.Select(Sfx.Piece), .. goods.SelectMany(static good => Enumerable.Range(1, 4).Select(size => Sfx.Heap(good, size))),
            .. ranks.Select(Sfx.Medal), .. ranks.Select(Sfx.Stamp),
            .. book.Sounds.Values.Select(static sound => sound.With).OfType<string>(),
            .. book.Music.Openings.Values.SelectMany(static states => states.Values),
        ];
        Assert.Empty(names.Except(book.Sounds.Keys));
        Assert.Empty(book.Sounds.Keys.Except(names));
        Assert.Empty(book.Sounds.Values.SelectMany(static sound => sound.Notes).Concat(book.Music.Layers.Values.SelectMany(static layer => layer.Notes))
            .Select(static note => note.Instrument).Except(book.Instruments.Keys));
        Assert.Empty(book.Music.Mixes.Values.SelectMany(static states => states.Values).SelectMany(static mix => mix.Keys).Except(book.Music.Layers.Keys));
    }
}
