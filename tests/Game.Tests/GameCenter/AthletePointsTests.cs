using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens;
using Zarn.EventScreens.Summary;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter.Lineup;
using Zarn.GameCenter.Points;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.GameCenter;

/// <summary>The points as the screens show them.</summary>
public sealed class AthletePointsTests
{
    private const int Code = 3;

    public AthletePointsTests() => LocalizationDB.Init(LanguageID.English);

    /// <summary>Boosters lead to fractions of hundredths. The shown numbers must still add up to the shown sum.</summary>
    [Fact]
    public void The_points_that_are_shown_add_up_to_the_total_that_is_shown()
    {
        Random random = new(17);
        for (int round = 0; round < 300; round++)
        {
            DeckScore score = Play(random);
            AthletePoints[] athletes = [.. score.CardScores.Select(card => AthletePoints.Of(score, card.HashCode, new EventLineup(), new EventConfig()))];

            AssertSum(score.TotalScore, athletes.Select(static athlete => athlete.Total));
            foreach (AthletePoints athlete in athletes)
            {
                IReadOnlyList<PlayOfAthlete> plays = athlete.GetPlays();
                AssertSum(athlete.Total, athlete.Parts.Select(static part => part.Points));
                AssertSum(athlete.Total, plays.Select(static play => play.Points));
                Assert.All(plays, static play => AssertSum(play.Points, play.Parts.Select(static part => part.Points)));
            }
        }
    }

    /// <summary>The points of a play are shown below the field and below the athlete.</summary>
    [Fact]
    public void A_play_has_the_same_points_wherever_they_are_shown()
    {
        GameId game = new("1");
        StatsScores[] catches = [.. Enumerable.Range(1, 3).Select(id => new StatsScores { GameId = game, PlayId = (uint)id, Quarter = id, FantasyPoints = 0.3456f })];
        EventDeckScoreData score = new() { TotalScore = 1.0368f, CardScores = [new CardScore { HashCode = Code, TotalScore = 1.0368f, FantasyPoints = 1.0368f, StatsScores = [.. catches] }] };
        CardValue card = new() { ZarnId = Guid.NewGuid() };
        EventLineup lineup = new() { ActiveSlots = [new LineupPlayer { HashCode = Code, CardValue = card }] };

        IReadOnlyList<PlayOfAthlete> plays = AthletePoints.Of(score, Code, lineup, new EventConfig()).GetPlays();

        Assert.Contains(plays, static play => play.Points < 0.345f);
        Assert.Equal(
            plays.Select(static play => (float?)play.Points),
            plays.Select(play => PlayEarnings.Of(new EventPlayData { GameId = game, Play = new PlayData { PlayId = play.PlayId } }, card.ZarnId, lineup, score)));
    }

    /// <summary>The league moves the athlete's points to the bench only with the next play, which may take a while.</summary>
    [Fact]
    public void Points_earned_on_the_bench_do_not_count_on_the_field()
    {
        EventDeckScoreData score = new() { BenchScore = new BenchScore { CardScores = [new CardScore { HashCode = Code, TotalScore = 7, StatsScores = [Catch(quarter: 1, secondsLeft: 500)] }] } };
        EventLineup before = new() { BenchedSlots = [new LineupPlayer { HashCode = Code }] }, after = new() { ActiveSlots = [new LineupPlayer { HashCode = Code }] };

        Assert.Equal(7, AthletePoints.Of(score, Code, before, new EventConfig()).Total);
        AthletePoints onField = AthletePoints.Of(score, Code, after, new EventConfig());
        Assert.Equal(0, onField.Total);
        Assert.Empty(onField.GetPlays());
    }

    [Fact]
    public void A_play_names_the_modifier_that_was_running_then()
    {
        ModifierConfig weak = Catches(1.5), strong = Catches(2);
        StatsScores early = Catch(quarter: 1, secondsLeft: 500), late = Catch(quarter: 3, secondsLeft: 100), unknown = Catch(quarter: 4, secondsLeft: 100);
        EventDeckScoreData score = new()
        {
            CardScores = [new CardScore { HashCode = Code, StatsScores = [unknown, early, late] }],
            ModifierScores = [Running(weak, "1", 400), Running(strong, "3", 100)],
        };
        EventLineup lineup = new() { Modifiers = [Bought(weak), Bought(strong)] };
        EventConfig config = new() { FreeModifiers = new FreeModifierConfig { Modifiers = [weak, strong] } };

        PlayOfAthlete[] plays = [.. AthletePoints.Of(score, Code, lineup, config).GetPlays()];

        Assert.Equal(["08:20", "01:40", "01:40"], plays.Select(static play => play.Clock));
        Assert.Equal(["Catches +50%", "Catches +100%", "Modifiers"], plays.Select(static play => play.Parts.Single(static part => part.Source == PointSource.Modifier).Name.ToString()));
    }

    [Fact]
    public void Points_are_not_compared_with_the_projection_for_another_week()
    {
        EventWeekend weekend = new();
        ZarnEvent now = weekend.Add("Sunday Early", -1, EventStatus.Live, (TeamId.GB, TeamId.NYJ))[0], before = weekend.Add("Sunday Early", -100, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0];
        EventScreenServices services = weekend.Services with
        {
            Content = new Newsroom
            {
                CurrentWeekInfos = new Live<WeekInfos?>(new WeekInfos { SeasonYear = 2025, Week = 7, Season = Season.REG }),
                Expected = new PlayerInfoProjection("2025REG", 7, 21, 1, []),
            },
        };

        Assert.Equal((21f, null), (services.GetProjection(now, new CardValue()), services.GetProjection(before, new CardValue())));
    }

    /// <summary>The clock stands still during the conversion, so the time alone can't tell the two plays apart.</summary>
    [Fact]
    public void A_touchdown_and_its_conversion_are_two_plays()
    {
        StatsScores touchdown = Catch(quarter: 2, secondsLeft: 100), yards = Catch(quarter: 2, secondsLeft: 100), conversion = Catch(quarter: 2, secondsLeft: 100);
        (touchdown.PlayId, touchdown.Action) = (7, "Receiving Touchdowns");
        (yards.PlayId, conversion.PlayId, conversion.Action) = (7, 8, "Two Point Conversions");
        EventDeckScoreData score = new() { TotalScore = 4.5f, CardScores = [new CardScore { HashCode = Code, TotalScore = 4.5f, StatsScores = [touchdown, conversion, yards] }] };

        Assert.Equal([(7u, 3f), (8u, 1.5f)], AthletePoints.Of(score, Code, new EventLineup(), new EventConfig()).GetPlays().Select(static play => (play.PlayId, play.Points)));
    }

    [Theory]
    [InlineData(2.9f, "Receiving yards")]
    [InlineData(0.4f, "Fumble lost")]
    public void A_play_is_named_after_what_decided_its_points(float yards, string name)
    {
        StatsScores[] actions = [Action("Receptions", 1), Action("Receiving Yards", yards), Action("Fumble Lost", -2)];
        float total = actions.Sum(static action => action.TotalScore);
        EventDeckScoreData score = new() { TotalScore = total, CardScores = [new CardScore { HashCode = Code, TotalScore = total, StatsScores = [.. actions] }] };

        Assert.Equal(name, Assert.Single(AthletePoints.Of(score, Code, new EventLineup(), new EventConfig()).GetPlays()).Name.ToString());

        static StatsScores Action(string name, float points) => new() { PlayId = 7, Quarter = 1, Action = name, FantasyPoints = points };
    }

    [Theory]
    [InlineData("14.0", "Rushing yards (14 yards)")]
    [InlineData("-1.0", "Rushing yards (\u22121 yard)")]
    public void Lost_yards_have_the_minus_sign_of_the_points_beside_them(string quantity, string name) =>
        Assert.Equal(name, ScoreLocalizationHelper.GetActionWithYards(new StatsScores { Action = "Rushing Yards", ActionQuantity = quantity }).ToString());

    private static ModifierConfig Catches(double value) => new() { Id = Guid.NewGuid(), Name = "RECEPTION", Abilities = [new Ability { Name = AbilityType.Reception, Value = value }] };

    private static ModifierActivation Bought(ModifierConfig modifier) => new() { ModifierId = modifier.Id, ModifierHashCode = modifier.Id.GetHashCode() };

    private static ModifierScores Running(ModifierConfig modifier, string quarter, int secondsLeft) =>
        new() { CardHashCode = Code, ModifierHashCode = modifier.Id.GetHashCode(), Action = ScoreAction.Reception, StopQuarter = quarter, StopRemainingSeconds = secondsLeft };

    private static StatsScores Catch(int quarter, int secondsLeft) =>
        new() { Quarter = quarter, QuarterRemainingSeconds = secondsLeft, Action = "Receptions", ActionValue = ScoreAction.Reception, FantasyPoints = 1, ModifierPoints = 0.5f };

    private static EventDeckScoreData Play(Random random)
    {
        CardScore[] cards = [.. Enumerable.Range(1, 6).Select(code =>
        {
            List<StatsScores> actions = [.. Enumerable.Range(0, random.Next(12)).Select(_ => Score(random))];
            return new CardScore
            {
                HashCode = code,
                StatsScores = actions,
                FantasyPoints = actions.Sum(static action => action.FantasyPoints),
                PlayerAbilityPoints = actions.Sum(static action => action.PlayerAbilityPoints),
                ModifierPoints = actions.Sum(static action => action.ModifierPoints),
                BoosterPoints = actions.Sum(static action => action.BoosterPoints),
                TotalScore = actions.Sum(static action => action.TotalScore),
            };
        })];
        return new EventDeckScoreData { CardScores = [.. cards], TotalScore = cards.Sum(static card => card.TotalScore) };
    }

    private static StatsScores Score(Random random)
    {
        float points = 0.04f * random.Next(-5, 80), ability = points * 0.08f * random.Next(2), modifier = points * 0.5f * random.Next(2);
        return new StatsScores
        {
            Quarter = random.Next(1, 6),
            QuarterRemainingSeconds = 30 * random.Next(10),
            Action = "Passing Yards",
            ActionQuantity = "12",
            FantasyPoints = points,
            PlayerAbilityPoints = ability,
            ModifierPoints = modifier,
            BoosterPoints = (points + ability + modifier) * 0.15f * random.Next(2),
        };
    }

    private static void AssertSum(float sum, IEnumerable<float> parts) => Assert.Equal(Hundredths(sum), parts.Sum(Hundredths));

    private static decimal Hundredths(float points) => decimal.Round(decimal.Round((decimal)points, 4) * 100, MidpointRounding.AwayFromZero);
}
