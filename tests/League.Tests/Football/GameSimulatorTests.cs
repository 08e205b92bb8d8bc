/*
 * Plays whole simulated games from numbered seeds and tests them in two ways: play by play with
 * PlayListRules, and on average with GameTotals. Game turns a number into a pairing, a season type
 * and a seed, so a number found in a fault's game key is enough to play that game again.
 */
using System.Diagnostics;
using Xunit.Abstractions;
using Zarn.League.Football;
using Zarn.League.World;

namespace Zarn.League.Tests.Football;

public sealed class GameSimulatorTests(ITestOutputHelper output)
{
    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    private static PlayedGame Game(int number)
    {
        int teams = _world.Teams.Count;
        string away = _world.Teams[number % teams].Code;
        // The offset from the visitors runs from 1 to teams - 1, so no team meets itself, and it
        // grows by one after each full round. With 4 teams, game 5 has visitors 1 and hosts (5 + 1
        // + 1) % 4 = 3.
        string home = _world.Teams[(number + 1 + (number / teams % (teams - 1))) % teams].Code;
        GameInfo info = new($"game{number}", away, home, (SeasonType)((number % 3) + 1));
        return GameSimulator.Play(info, _world.Squad(away), _world.Squad(home), Dice.Seed(1, info.GameKey));
    }

    private static void AssertNone(IEnumerable<string> faults)
    {
        // Stops reading at the tenth fault, so a lazy sequence plays no further games after that.
        string first = string.Join('\n', faults.Take(10));
        Assert.True(first.Length == 0, first);
    }

    [Fact]
    public void Every_play_follows_from_the_one_before()
    {
        const int games = 300;
        AssertNone(Enumerable.Range(0, games).Select(Game).SelectMany(game => PlayListRules.FaultsIn(game.Info, game.Plays)));
    }

    [Fact]
    public void The_same_seed_plays_the_same_game()
    {
        static IEnumerable<string> Feed() => Game(7).Plays.Select(play => $"{play.PlayTime} {play.Description}");
        Assert.Equal(Feed(), Feed());
    }

    [Fact]
    [Trait("Category", "Long")]
    public void Ten_thousand_games_look_like_professional_football()
    {
        const int games = 10_000;
        Stopwatch watch = Stopwatch.StartNew();
        GameTotals totals = new();
        List<string> faults = [];
        foreach (int number in Enumerable.Range(0, games))
        {
            PlayedGame game = Game(number);
            totals.Add(game);
            faults.AddRange(PlayListRules.FaultsIn(game.Info, game.Plays));
        }
        // Written before the assertions, so that the figures are there when one of them fails.
        output.WriteLine($"{totals}\n{watch.Elapsed.TotalSeconds:0.0} s");
        AssertNone(faults);
        Assert.InRange(totals.Points, 43, 50);
        Assert.InRange(totals.Yards, 650, 720);
        Assert.InRange(totals.Plays, 120, 135);
        Assert.InRange(totals.Turnovers, 2.4, 3);
        Assert.InRange(totals.FieldGoalsMade, 0.83, 0.87);
        Assert.InRange(totals.HomeWins, 0.51, 0.58);
    }
}
