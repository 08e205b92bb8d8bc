/*
 * Simulates a series of games, collects the scoring rules that their plays trigger, and checks
 * that the points shown to players give the same factors.
 */
using Zarn.League.Football;
using Zarn.League.World;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Store;

public sealed class ScoringRulesTests
{
    private const int Games = 60;

    [Fact]
    public void Players_read_the_rules_by_which_the_league_counts()
    {
        Dictionary<string, ScoreTypeUIData> rules = Enum.GetValues<ScoreCalculatorStatType>().ToDictionary(type => type.GetStatName(), type => ScoreTypeUITypeMap.Rules[type]);
        LeagueWorld world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));
        HashSet<ScoringRule> seen = [];
        // The teams are 7 apart modulo 32, so none meets itself: game 30 pairs teams 30 and 5.
        for (int number = 0; number < Games; number++)
        {
            (string away, string home) = (world.Teams[number % 32].Code, world.Teams[(number + 7) % 32].Code);
            GameInfo game = new($"{number}", away, home, SeasonType.REG);
            foreach (Play play in GameSimulator.Play(game, world.Squad(away), world.Squad(home), Dice.Seed(1, game.GameKey)).Plays)
                seen.UnionWith(Scoring.Score(play).Select(scored => scored.Rule));
        }

        // The lower bound keeps the loop below from passing with few or no rules.
        Assert.InRange(seen.Count, 15, rules.Count);
        // One point per 25 yards would give 0.04; a yardage of 0 divides by 1.
        foreach (ScoringRule rule in seen)
            Assert.Equal((rule.Action, rule.Factor), (rule.Action, (double)rules[rule.Action].Points / Math.Max(1, rules[rule.Action].Yardage)));
    }
}
