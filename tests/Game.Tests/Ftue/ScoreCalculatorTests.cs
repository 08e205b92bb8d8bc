using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Ftue.Scripted;
using Zarn.Game.Tests.SportsData;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Ftue;

/// <summary>The score that lessons calculate without the league.</summary>
public sealed class ScoreCalculatorTests
{
    private const int Games = 40, FirstOnBench = 2;

    private static readonly Guid _thrower = Guid.NewGuid(), _substitute = Guid.NewGuid(), _modifier = Guid.NewGuid();

    private static readonly Live<EventConfig> _config = new(new EventConfig
    {
        CoachBooster = new CoachBoosterConfig { Value = 0.25f },
        FreeModifiers = new FreeModifierConfig
        {
            Modifiers = [new ModifierConfig { Id = _modifier, Name = "PASSING YARDS", Time = 300, Abilities = [new Ability { Name = AbilityType.PassingYards, Value = 2 }] }],
        },
    });

    private uint _play;

    /// <summary>Including two-point conversions, returns and interceptions.</summary>
    [Fact]
    public void Athletes_earn_what_the_league_would_give_them()
    {
        int compared = 0;
        for (int game = 0; game < Games; game++)
        {
            List<EventPlayData> plays = SimulatedGames.PlaysOf(game);
            PlayerPlayStat[] lines = [.. plays.SelectMany(static play => play.Play.Stats).Where(static line => line.AthleteId != Guid.Empty).DistinctBy(static line => line.AthleteId)];
            EventLineup lineup = new() { ActiveSlots = [.. lines.Select(static (line, place) => Slot(place + 1, line.AthleteId, line.Team))] };
            ScoreCalculator calculator = new(_config);
            calculator.UpdateCardScores(lineup);
            foreach (EventPlayData play in plays)
                calculator.AddPlayDataToDeckScore(play, lineup);
            Dictionary<Guid, double> points = SimulatedGames.PointsOf(game);
            foreach (LineupPlayer slot in lineup.ActiveSlots)
            {
                Assert.Equal(points.GetValueOrDefault(slot.CardValue!.ZarnId), calculator.CurrentDeckScoreData.Of(slot.HashCode)!.TotalScore, 3);
                compared++;
            }
        }
        Assert.True(compared > 10 * Games);
    }

    [Fact]
    public void Cards_modifiers_and_the_coach_add_points_while_they_work()
    {
        ScoreCalculator calculator = new(_config);
        EventLineup lineup = new()
        {
            ActiveSlots = [Slot(1, _thrower, TeamId.PHI, new Ability { Name = AbilityType.PassingYards, Value = 0.5 })],
            BenchedSlots = [Slot(FirstOnBench, _substitute, TeamId.PHI)],
        };
        calculator.UpdateCardScores(lineup);
        Assert.Equal((1, 0.5, 0, 0), Throw(lineup, quarter: 3, clock: 500));

        lineup = lineup with { Modifiers = [new ModifierActivation { HashCode = 1, ModifierId = _modifier, ModifierHashCode = 7, StartDate = DateTime.UnixEpoch.AddSeconds(_play) }] };
        // The modifier starts with 200 seconds left on the clock, so it ends in the next quarter at 800.
        Assert.Equal((1, 0.5, 1, 0), Throw(lineup, quarter: 3, clock: 200));
        Assert.Equal((1, 0.5, 1, 0), Throw(lineup, quarter: 3, clock: 20));
        Assert.Equal((1, 0.5, 1, 0), Throw(lineup, quarter: 4, clock: 800));
        Assert.Equal((1, 0.5, 0, 0), Throw(lineup, quarter: 4, clock: 799));

        lineup = lineup with { CoachBoosters = [new CoachBoosterActivation { GameId = new GameId("G"), Duration = 60, StartDate = DateTime.UnixEpoch.AddSeconds(_play) }] };
        Assert.Equal((1, 0.5, 0, 0.375), Throw(lineup, quarter: 4, clock: 700));
        Assert.Equal((1, 0.5, 0, 0), Throw(lineup, quarter: 4, clock: 600));
        EventDeckScoreData score = calculator.CurrentDeckScoreData;
        Assert.Equal(score.TotalScore, score.FantasyPoints + score.PlayerAbilityPoints + score.ModifierPoints + score.BoosterPoints, 3);

        // The athlete who is replaced keeps his points, and the new one starts at 0.
        float before = score.TotalScore;
        Assert.Equal(7, score.BenchScore.TotalScore, 3);
        lineup = lineup with { ActiveSlots = [lineup.BenchedSlots[0]], BenchedSlots = [lineup.ActiveSlots[0] with { Locked = true }] };
        calculator.UpdateCardScores(lineup);
        Throw(lineup, quarter: 4, clock: 500);
        Assert.Equal(before + 1, score.TotalScore, 3);
        Assert.Equal((before, 1f), (score.Of(1)!.TotalScore, score.Of(FirstOnBench)!.TotalScore));
        Assert.Equal(0, score.BenchScore.TotalScore);

        // Both quarterbacks throw for 25 yards.
        (double, double, double, double) Throw(EventLineup plays, int quarter, int clock)
        {
            _play++;
            calculator.AddPlayDataToDeckScore(new EventPlayData
            {
                GameId = new GameId("G"),
                Play = new PlayData
                {
                    PlayId = _play,
                    PlayTime = _play,
                    Quarter = quarter,
                    TimeRemainingMinutes = 0,
                    TimeRemainingSeconds = clock,
                    PlayStats = [.. new[] { _thrower, _substitute }.Select(static athlete => new PlayStats { Type = StatType.PassingYards, Team = TeamId.PHI, AthleteId = athlete, Yards = 25 })],
                },
            }, plays);
            return calculator.CurrentDeckScoreData.Of(1)!.StatsScores.Find(line => line.PlayId == _play) is { } line
                ? (line.FantasyPoints, line.PlayerAbilityPoints, line.ModifierPoints, line.BoosterPoints)
                : default;
        }
    }

    private static LineupPlayer Slot(int hashCode, Guid athlete, TeamId team, params Ability[] abilities) =>
        new() { HashCode = hashCode, CardValue = new CardValue { ZarnId = athlete, Team = team, Abilities = abilities } };
}
