/*
 * Checks that a PeriodicExecuter survives failing runs, pauses while the game is minimised and
 * doesn't block its caller when the period is zero.
 */
using Zarn.Online.Utils;

namespace Zarn.Game.Tests.Online;

public sealed class PeriodicExecuterTests
{
    [Fact]
    public void A_run_that_fails_is_not_the_last_and_none_comes_while_the_player_is_away()
    {
        using OnlinePlay play = new();
        int runs = 0;
        using PeriodicExecuter executer = new(LogCategory.Online, Fail, TimeSpan.FromSeconds(1));
        executer.Start();
        play.Until(() => runs == 3);

        OnlinePlay.Minimise(true);
        // 200 frames of 16 ms make 3.2 seconds, enough for three more runs if the pause didn't
        // hold.
        play.Step(200);
        Assert.Equal(3, runs);

        OnlinePlay.Minimise(false);
        play.Until(() => runs == 4);

        void Fail()
        {
            runs++;
            throw new InvalidOperationException("The league is out for lunch");
        }
    }

    [Fact]
    public void Without_a_period_it_still_lets_go_of_the_thread()
    {
        using OnlinePlay play = new();
        int runs = 0;
        PeriodicExecuter? executer = null;
        executer = new(LogCategory.Online, Run, TimeSpan.Zero);
        executer.Start();
        // Start may not run the action within the call itself; the first run comes with a later
        // frame.
        Assert.Equal(0, runs);
        play.Until(() => runs == 2);

        void Run()
        {
            // Otherwise a fault would hang the test in place of failing it.
            if (++runs == 2)
                executer!.Dispose();
        }
    }
}
