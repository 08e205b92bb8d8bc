/*
 * Checks which music states the behaviours of screens ask for. An Ear takes the place of the
 * stage's sounds and records the states in order, so each test shows and destroys elements and
 * then compares the whole list.
 */
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.UI;

public sealed class MusicTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Ear _music = new();

    public MusicTests() => _player.Stage.Sounds = _music;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_music_follows_the_screen_that_the_player_is_on()
    {
        _player.Show(new Element { Behaviours = [MusicState.Menu()] });
        Element credits = _player.Show(new Element { Behaviours = [MusicState.Credits()] });
        credits.Destroy();
        // Destroying the credits brings the menu's music back, but nothing follows the event
        // result here.
        _player.Show(new Element { Behaviours = [MusicState.EventResult()] }).Destroy();
        Assert.Equal(["Menu_Roaming", "Credit_Play", "Menu_Roaming", "Event_Result"], _music.States);
    }

    [Fact]
    public void An_event_has_its_jingle_once_and_no_event_every_time()
    {
        Guid contest = Guid.NewGuid();
        // The same id plays once and is then silent, a new id plays again, and Guid.Empty plays
        // each time.
        foreach (Guid id in (Guid[])[contest, contest, Guid.NewGuid(), Guid.Empty, Guid.Empty])
            _player.Show(new Element { Behaviours = [new OutroMusic(id)] });
        Assert.Equal(["Outro_Play", "Silent", "Outro_Play", "Outro_Play", "Outro_Play"], _music.States);
    }

    [Fact]
    public void A_place_has_its_own_music_until_it_is_left()
    {
        Element tunnel = _player.Show(new Element { Behaviours = [SceneMusic.Tunnel()] });
        Element team = _player.Show(new Element { Behaviours = [SceneMusic.Team()] });
        // Leaving the lower place asks again for the music of the upper one. "None" comes only
        // when the last place is gone.
        tunnel.Destroy();
        _player.Show(new Element { Behaviours = [SceneMusic.Pack()] }).Destroy();
        team.Destroy();
        Assert.Equal(["Tunnel", "Team", "Team", "Pack", "Team", "None"], _music.States);
    }

    [Fact]
    public void The_music_of_a_game_rises_with_what_is_at_stake_but_not_with_every_play()
    {
        LiveMusic music = new();
        Element game = _player.Show(new Element { Behaviours = [music] });
        music.Tell(quarter: 0, pointsToMedal: 3, inRedZone: true);
        music.Tell(quarter: 3, pointsToMedal: 12, inRedZone: true);
        // Told in the same instant as the call before, so its level has to wait: it is still
        // missing after 5 seconds and there after 11.
        music.Tell(quarter: 4, pointsToMedal: 9, inRedZone: true);
        _player.Wait(5);
        Assert.Equal(["Live_0", "Live_1"], _music.States);
        _player.Wait(6);
        Assert.Equal("Live_3", _music.States[^1]);
        // The way down is held back too, hence the wait of 11 seconds.
        music.Tell(quarter: 5, pointsToMedal: null, inRedZone: false);
        _player.Wait(11);
        game.Destroy();
        Assert.Equal(["Live_0", "Live_1", "Live_3", "Live_1", "None"], _music.States);
    }
}
