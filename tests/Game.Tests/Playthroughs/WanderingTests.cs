using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Somebody who presses whatever there is gets everywhere, finds back, and breaks nothing.</summary>
public sealed class WanderingTests
{
    /// <summary>What would end the walk, and other languages, in which one couldn't tell that any more.</summary>
    private static readonly string[] _ends = ["Close ZARN", "Leave", "Sign out", "Delete account", "Français", "Deutsch", "Español", "Português"];

    [Fact]
    public void The_game_needs_no_keyboard() => Wander(static player =>
    {
        player.WalkByMouse();
        player.GoHomeByMouse();
    });

    [Fact]
    public void The_game_needs_no_mouse() => Wander(static player =>
    {
        player.WalkByKeyboard();
        player.GoHomeByKeyboard();
    });

    /// <summary>An hour in which every tenth answer is spoilt, the machine sleeps, and the league starts anew and moves its clock.</summary>
    [Fact]
    [Trait("Category", "Long")]
    public void An_hour_in_a_bad_league_has_no_dead_end()
    {
        const int mostRequestsInMinute = 300;
        using Playthrough play = Playthrough.Start();
        Wanderer player = ComeIn(play);
        Action[] troubles =
        [
            () => play.Stage.Step(TimeSpan.FromHours(3)),
            play.RestartLeague,
            () => play.InLeague(static league => league.Jump(league.Now.AddDays(1))),
            () => Away(play.Minimise),
            () => Away(static isAway => Playthrough.SetNetwork(isAway ? SimulatedNetwork.Lost : SimulatedNetwork.None)),
        ];
        play.League.Spoil(oneIn: 10);
        for (int minute = 0; minute < 60; minute++)
        {
            int asked = play.Requests;
            TimeSpan end = Time.Real + TimeSpan.FromMinutes(1);
            player.WalkByMouse();
            if (minute % 4 == 3)
            {
                troubles[minute / 4 % troubles.Length]();
                if (minute / 4 % troubles.Length == 1) play.League.Spoil(oneIn: 10);
            }
            if (end > Time.Real) play.Rest(end - Time.Real);
            player.GoHomeByMouse();
            Assert.True(play.Requests - asked < mostRequestsInMinute, $"{play.Requests - asked} requests in a minute. {play.Describe()}");
        }
        play.League.Calm();
        play.Rest(TimeSpan.FromMinutes(2));
        player.GoHomeByMouse();
        LeagueBooks.AssertSameInventory(play);

        void Away(Action<bool> leave)
        {
            leave(true);
            play.Rest(TimeSpan.FromMinutes(1));
            leave(false);
        }
    }

    private static Wanderer ComeIn(Playthrough play)
    {
        play.ComeIn();
        return new Wanderer(play, new Random(1)) { Avoided = _ends };
    }

    private static void Wander(Action<Wanderer> walk)
    {
        const int walks = 25;
        using Playthrough play = Playthrough.Start();
        Wanderer player = ComeIn(play);
        for (int i = 0; i < walks; i++) walk(player);
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Level >= LogLevel.Error && entry.Category != LogCategory.PrimaryStore);
    }
}
