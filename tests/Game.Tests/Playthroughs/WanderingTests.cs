/*
 * Lets a Wanderer press its way through the game and checks that it gets back to the main menu
 * after each round. Two tests use one input device each and end by searching the log for errors.
 * The long one keeps the mouse, adds failures on a schedule, and limits the requests and the
 * length of the written log. The seed is fixed, so the random choices start from the same sequence
 * in each run.
 */
using Zarn.Connectivity;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A player who presses random things reaches every page, finds the way back, and breaks nothing.</summary>
public sealed class WanderingTests
{
    private const int Walks = 25, StepsInWalk = 10;

    [Fact]
    public void The_game_needs_no_keyboard()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Wanderer player = new(play, seed: 1);
        for (int walk = 0; walk < Walks; walk++)
        {
            for (int i = 0; i < StepsInWalk; i++)
                player.Point();
            player.GoHomeByMouse();
        }
        AssertCalm(play);
    }

    [Fact]
    public void The_game_needs_no_mouse()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Wanderer player = new(play, seed: 1);
        for (int walk = 0; walk < Walks; walk++)
        {
            for (int i = 0; i < StepsInWalk; i++)
                player.Type();
            player.GoHomeByKeyboard();
        }
        AssertCalm(play);
    }

    /// <summary>
    /// In this hour every tenth answer fails, the computer sleeps, and the league restarts and moves its clock. The log has only a few
    /// pages about it.
    /// </summary>
    [Fact]
    [Trait("Category", "Long")]
    public void An_hour_in_a_bad_league_has_no_dead_end()
    {
        const int mostRequestsInMinute = 300, mostLinesInStory = 200;
        using Playthrough play = Playthrough.Start();
        using LogFile story = new();
        // The log file is attached before the player comes in, so that the messages of the start
        // count towards the limit on lines too.
        Logger.Instance.Add(story);
        play.ComeIn();
        Wanderer player = new(play, seed: 1);
        // The order matters: the loop picks by index, and index 1, the restart, gets special
        // treatment there.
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
            // Taken before the steps, so the difference at the end of the round covers the
            // presses, the trouble, the rest and the way home.
            int asked = play.Requests;
            TimeSpan end = Time.Real + TimeSpan.FromMinutes(1);
            for (int i = 0; i < StepsInWalk; i++)
                player.Point();
            if (minute % 4 == 3)
            {
                // Troubles come in minutes 3, 7, 11 and so on up to 59, fifteen in all. Minute 3
                // gives 3 / 4 % 5 = 0, minute 7 gives 1, minute 23 gives 0 again, so each of the
                // five happens three times.
                troubles[minute / 4 % troubles.Length]();
                // The failing answers are asked for again after a restart, so that the following
                // minutes have them as well.
                if (minute / 4 % troubles.Length == 1)
                    play.League.Spoil(oneIn: 10);
            }
            // Fills up what is left of the minute. A trouble may have taken longer than that, and
            // then there is nothing to rest.
            if (end > Time.Real)
                play.Rest(end - Time.Real);
            player.GoHomeByMouse();
            Assert.True(play.Requests - asked < mostRequestsInMinute, $"{play.Requests - asked} requests in a minute. {play.Describe()}");
        }
        play.Calm();
        play.Rest(TimeSpan.FromMinutes(2));
        player.GoHomeByMouse();
        LeagueBooks.AssertSameInventory(play);
        string[] lines = File.ReadAllLines(Assert.Single(Directory.GetFiles(LogFile.Folder)));
        Assert.True(lines.Length < mostLinesInStory, $"Nobody reads {lines.Length} lines:\n{string.Join('\n', lines)}");

        void Away(Action<bool> leave)
        {
            leave(true);
            play.Rest(TimeSpan.FromMinutes(1));
            leave(false);
        }
    }

    /// <summary>
    /// Errors of the primary store's category are left out of the check; an error of another
    /// category fails the test.
    /// </summary>
    private static void AssertCalm(Playthrough play) =>
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Level >= LogLevel.Error && entry.Category != LogCategory.PrimaryStore);
}
