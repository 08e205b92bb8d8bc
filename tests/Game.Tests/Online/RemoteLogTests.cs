/*
 * Logs warnings through the static Logger and checks that the remote ones show up in the league's
 * own log, in order and under the player's profile id.
 */
namespace Zarn.Game.Tests.Online;

public sealed class RemoteLogTests
{
    [Fact]
    public void Remote_log_lines_reach_the_league_in_order()
    {
        using OnlinePlay play = new();
        Logger.Initialize(play.Online, new Version(1, 4), null);
        // If this line were delivered ahead of the three, it would shift them and break the
        // comparison by index.
        Logger.WarningAll(LogCategory.Core, "before anybody plays");
        play.SignIn();

        for (int i = 0; i < 3; i++)
            Logger.WarningRemote(LogCategory.Chat, "line {0}", i);
        play.Until(() => Lines().Length == 3);

        Assert.All(Lines(), (line, i) => Assert.Equal($"Client {play.Online.ProfileId} Chat: line {i}", line));

        string[] Lines() => [.. play.LeagueLog.Where(line => line.StartsWith("Client ", StringComparison.Ordinal))];
    }
}
