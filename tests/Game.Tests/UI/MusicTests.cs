using Zarn.Engine;
using Zarn.Engine.Sound;
using Zarn.UI;

namespace Zarn.Game.Tests.UI;

public sealed class MusicTests : IDisposable
{
    private readonly Player _player = new();
    private readonly MusicBook _music = new();

    public MusicTests() => _player.Stage.Sounds = _music;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_music_follows_the_screen_that_the_player_is_on()
    {
        _player.Show(new Element { Behaviours = [MusicState.Menu()] });
        Element credits = _player.Show(new Element { Behaviours = [MusicState.Credits()] });
        credits.Destroy();
        _player.Show(new Element { Behaviours = [MusicState.EventResult()] }).Destroy();
        Assert.Equal(["Menu_Roaming", "Credit_Play", "Menu_Roaming", "Event_Result"], _music.States);
    }

    [Fact]
    public void An_event_has_its_jingle_once()
    {
        Guid contest = Guid.NewGuid();
        foreach (Guid id in (Guid[])[contest, contest, Guid.NewGuid()])
            _player.Show(new Element { Behaviours = [new OutroMusic(id)] });
        Assert.Equal(["Outro_Play", "Silent", "Outro_Play"], _music.States);
    }

    private sealed class MusicBook : ISounds
    {
        public List<string> States { get; } = [];

        public void SetState(string group, string state) => States.Add(state);

        public void Post(string name, Element on)
        {
        }

        public void Stop(string name, Element on)
        {
        }

        public void SetParameter(string name, float value)
        {
        }
    }
}
