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
}
