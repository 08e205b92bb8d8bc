/*
 * Runs a live game on pages of the test player and checks which sounds and music it gives. Each
 * test shows its pages over one GameExample, feeds that game plays or points, and compares what
 * the Ear recorded. Hear lets the player's time run before it reads, so a play has to be fed
 * first. The exact comparisons rely on each reading giving only the sounds since the one before.
 */
using Zarn.EventScreens;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Games;
using Zarn.SceneLoading;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.GameCenter;

public sealed class GameSoundTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Ear _ear = new();

    /// <summary>
    /// xUnit builds a new instance for each test, so the ear is in place before a page is shown and
    /// no sound carries over from another test.
    /// </summary>
    public GameSoundTests() => _player.Stage.Sounds = _ear;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_game_can_be_followed_without_looking()
    {
        GameExample game = GameExample.SecondQuarter();
        _player.Show(new GameCenterPage(game.Event, game.Services));
        _player.Wait(0.5);
        Assert.Empty(_ear.Heard());

        game.Pass(45, 30, TeamId.GB, 1, 10);
        Assert.Contains(Sfx.BigPlay2, Hear());
        game.Pass(10, 25, TeamId.NYJ, 1, 10);
        Assert.Contains(Sfx.RedZone, Hear());
        game.Pass(15, 15, TeamId.NYJ, 1, 10, scores: true);
        Assert.Contains(Sfx.Touchdown2, Hear());
        // The points are counted only after the celebration.
        game.Earn(41.52f, 22.8f, 9.4f, 14.08f, 8.6f);
        _player.Wait(1.5);
        Assert.Equal([Sfx.Points], Hear());
        // Only the first value drops, from 41.52 to 39.52, and that has to give PointsLost without
        // a second Points.
        game.Earn(39.52f, 22.8f, 9.4f, 14.08f, 8.6f);
        Assert.Equal([Sfx.PointsLost], Hear());
        game.Happen(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 2 });
        Assert.Contains(Sfx.Halftime, Hear());
        _player.Wait(11);
        // With the wait in Hear, 13.2 seconds have passed since the quarter ended. Only the last
        // two states are compared, so earlier changes of music don't matter.
        Assert.Equal(["Live_1", "Live_0"], _ear.States[^2..]);

        // The opponents score after an interception, so the player's quarterback isn't celebrated.
        game.Happen(new PlayData
        {
            Team = TeamId.GB,
            Opponent = TeamId.NYJ,
            PlayType = KtzPlayType.PlayFromScrimmage,
            PlaySubType = KtzPlaySubType.Pass,
            Quarter = 3,
            IsScoringPlay = true,
            PlayStats =
            [
                new PlayStats { Type = StatType.PassingInterception, Team = TeamId.GB, AthleteId = EventWeekend.Cards[0].ZarnId, PlayerName = "D. Holloway" },
                new PlayStats { Type = StatType.InterceptionYardsTD, Team = TeamId.NYJ, PlayerName = "L. Moore", Yards = 40 },
            ],
        });
        Assert.Contains(Sfx.Touchdown, Hear());
    }

    [Fact]
    public void A_game_that_fills_the_screen_is_heard_like_any_other()
    {
        GameExample game = GameExample.SecondQuarter();
        _player.Show(new FieldPage(game.Game, game.Services));
        _player.Wait(0.5);
        Assert.False(SceneViewerManager.IsVerticalView);
        Assert.Empty(_ear.Heard());
        game.Pass(10, 25, TeamId.NYJ, 1, 10);
        Assert.Equal([Sfx.RedZone], Hear());
        Assert.Equal("Live_1", _ear.Music);
        game.Pass(15, 15, TeamId.NYJ, 1, 10, scores: true);
        Assert.Equal([Sfx.Touchdown], Hear());
    }

    [Fact]
    public void A_game_that_is_seen_in_both_columns_is_heard_once()
    {
        GameExample game = GameExample.SecondQuarter();
        _player.Show(new GameCenterPage(game.Event, game.Services));
        _player.Show(new FieldPage(game.Game, game.Services));
        _player.Wait(0.5);
        game.Pass(15, 15, TeamId.NYJ, 1, 10, scores: true);
        string[] heard = Hear();
        Assert.Contains(Sfx.Touchdown2, heard);
        // For this same pass the tests above expect Touchdown2 from the game center and Touchdown
        // from the field alone, so its absence shows that the field doesn't sound as well.
        Assert.DoesNotContain(Sfx.Touchdown, heard);
    }

    private string[] Hear()
    {
        // A sound is played only when the field has shown its play.
        _player.Wait(2.2);
        return _ear.Heard();
    }
}
