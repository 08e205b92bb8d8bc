using Zarn.Engine;
using Zarn.Engine.Devices;
using Zarn.Engine.Layout;
using Zarn.Engine.Sound;
using Zarn.Localisation;
using Zarn.UI;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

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
            ],
        });
        Button button = (Button)controls.Children[0];
        _player.Press(button);
        button.Click();
        _player.Press(controls.Children[1]);
        _player.Press(controls.Children[1]);
        _player.Press(controls.Children[2]);
        _player.Press(controls.Children[3]);
        Assert.Equal([Sfx.Click, Sfx.ToggleOn, Sfx.ToggleOff], _ear.Heard());

        new GenericModalPopup(Texts.Exit_Popup_Title).AddCancelAction(Texts.Popup_Cancel).Open();
        _player.Wait(0.5);
        _player.Escape();
        Assert.Equal([Sfx.Popup, Sfx.Back], _ear.Heard());
    }

    [Fact]
    public void A_list_ticks_while_it_is_dragged()
    {
        _player.Show(new ScrollView
        {
            Place = Place.Fill(),
            Content = new Element { Height = 5000 },
            Behaviours = [new PlaySfxOnScroll(TimeSpan.FromSeconds(0.05))],
        });
        _player.Swipe(new(500, 1500), new(500, 900));
        int ticks = _ear.Heard().Length;
        Assert.InRange(ticks, 2, 3);
        _player.Wait(1);
        Assert.Empty(_ear.Heard());
    }

    [Fact]
    public void The_kit_knows_only_sounds_that_exist()
    {
        SoundBook book = SoundBook.Read(Path.Combine(Folders.Content, "sounds.json"));
        Assert.All(typeof(Sfx).GetFields(), sound => Assert.Contains((string)sound.GetRawConstantValue()!, book.Sounds.Keys));
    }

    private sealed class Ear : ISounds
    {
        private readonly List<string> _heard = [];

        public string[] Heard()
        {
            string[] heard = [.. _heard];
            _heard.Clear();
            return heard;
        }

        public void Post(string name, Element on) => _heard.Add(name);

        public void Stop(string name, Element on) { }

        public void SetState(string group, string state) { }

        public void SetParameter(string name, float value) { }
    }
}
