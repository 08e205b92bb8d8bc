/*
 * Checks how a play is read from the feed's JSON and what is derived from it: its kind, its
 * description, touchdowns and positions on the field. The kind depends on the feed's type and
 * subtype together with the stat lines, so most tests build a play from these three through the
 * helper Play. PlayByPlayUtilsTests uses the same helper. Positions are seen from the home team,
 * which is passed in as an argument.
 */
using Zarn.Core.Json;
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

public sealed class PlayDataTests
{
    [Fact]
    public void A_play_of_the_feed_is_read_without_its_unknown_parts()
    {
        // Reading has to survive surprises: the unknown field "Novelty" is ignored, the unknown
        // team "LON" and the null territory become None, and the "?" among the stat lines is
        // dropped, so four entries give three stats. Enums come as numbers or as names, and the
        // numeric game id equals the one made from text.
        EventPlayData play = JsonHelper.ParseJson<EventPlayData>("""
            {"gameid":1907,"Play":{"PlayId":41,"PlaySeq":12.5,"Quarter":2,"TimeRemainingMinutes":7,"TimeRemainingSeconds":4,"Team":"GB","Opponent":"LON",
             "Down":3,"Distance":6,"YardLine":35,"YardLineTerritory":null,"PlayType":2,"PlaySubType":"Pass","Novelty":[1],
             "PlayStats":[{"Type":15,"Team":"GB","AthleteId":"867532f7-4028-4931-8cf3-cdf53ab90ace","Yards":14},{"Type":21,"AthleteId":null},"?",{"Type":112}]}}
            """)!;

        Assert.Equal((new GameId("1907"), 12.5f, "07:04"), (play.GameId, play.Play.PlaySeq, play.GetRemainingTime()));
        Assert.Equal((TeamId.GB, TeamId.None, TeamId.None), (play.Play.Team, play.Play.Opponent, play.Play.YardLineTerritory));
        Assert.Equal(PlayType.PassCompleted, play.Play.Type);
        // Each line turns into counters: the first gives one attempt, one completion and 14 yards.
        // A line that has no counter stays in the list as an empty stat.
        Assert.Equal(
            [
                new PlayerPlayStat { Team = TeamId.GB, AthleteId = new Guid("867532f7-4028-4931-8cf3-cdf53ab90ace"), PassingAttempts = 1, PassingCompletions = 1, PassingYards = 14 },
                new PlayerPlayStat { Receptions = 1 },
                new PlayerPlayStat(),
            ],
            play.Play.Stats);
    }

    /// <summary>
    /// A rush becomes a penalty when its lines are penalties only; another line ahead of the
    /// penalty keeps it a rush, and so does having no lines. For a pass, the lines decide between
    /// incomplete and intercepted. Blocked or failed kicks keep their kind.
    /// </summary>
    [Theory]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Rush, PlayType.Rush)]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Rush, PlayType.Penalty, StatType.PenaltyYards, StatType.PenaltyYards)]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Rush, PlayType.Rush, StatType.RushingYards, StatType.PenaltyYards)]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Rush, PlayType.Rush, StatType.PassLength, StatType.PenaltyYards)]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Pass, PlayType.PassIncomplete, StatType.PassIncomplete, StatType.ReceivingTarget)]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Pass, PlayType.PassIntercepted, StatType.PassingInterception, StatType.InterceptionYards)]
    [InlineData(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.FieldGoal, PlayType.FieldGoal, StatType.FieldGoalBlockedYards)]
    [InlineData(KtzPlayType.FreeKick, KtzPlaySubType.Kickoff, PlayType.Kickoff, StatType.KickoffYards, StatType.KickoffReturnYards)]
    [InlineData(KtzPlayType.Try, KtzPlaySubType.TryKick, PlayType.ExtraPoint, StatType.ExtraPointFailed)]
    [InlineData(KtzPlayType.Try, KtzPlaySubType.TryPass, PlayType.TwoPointConversion, StatType.TwoExtraPointsPass, StatType.TwoExtraPointsReception)]
    [InlineData(KtzPlayType.EndQuarter, KtzPlaySubType.None, PlayType.Period)]
    [InlineData(KtzPlayType.Comment, KtzPlaySubType.None, PlayType.None)]
    public void The_kind_of_a_play_follows_the_feed_and_its_lines(KtzPlayType type, KtzPlaySubType subType, PlayType expected, params StatType[] lines) =>
        Assert.Equal(expected, Play(type, subType, lines).Type);

    /// <summary>
    /// A timeout keeps the feed's words when they announce the two-minute warning or when a line
    /// charges it to a team; otherwise it reads just "Timeout". The end of the game gets fixed
    /// words, while the end of a quarter keeps its own.
    /// </summary>
    [Theory]
    [InlineData(KtzPlayType.Timeout, "Commercial", "Timeout")]
    [InlineData(KtzPlayType.Timeout, "Two-Minute Warning", "Two-Minute Warning")]
    [InlineData(KtzPlayType.Timeout, "Timeout #1 by GB", "Timeout #1 by GB", StatType.TeamTimeout)]
    [InlineData(KtzPlayType.EndGame, "END GAME", "End of Game")]
    [InlineData(KtzPlayType.EndQuarter, "END QUARTER 2", "END QUARTER 2")]
    public void Breaks_and_the_end_always_have_the_same_words(KtzPlayType type, string feed, string expected, params StatType[] lines)
    {
        PlayData play = Play(type, KtzPlaySubType.None, lines);
        play.Description = feed;

        Assert.Equal(expected, play.Description);
    }

    /// <summary>
    /// A touchdown needs both the scoring flag and a touchdown line, which may stand anywhere: in
    /// the fumble case it is the second of three. A scoring play with a field goal or without lines
    /// is none.
    /// </summary>
    [Theory]
    [InlineData(true, StatType.PassingYardsTD, StatType.ReceivingYardsTD)]
    [InlineData(true, StatType.RushingYardsTD)]
    [InlineData(true, StatType.KickoffReturnYardsTD)]
    [InlineData(true, StatType.PassingInterception, StatType.InterceptionYardsTD)]
    [InlineData(true, StatType.PuntYards, StatType.PuntReturnYardsTD)]
    [InlineData(true, StatType.FumbleForced, StatType.OpponentRecoveringBallTD, StatType.FumbleLostPossession)]
    [InlineData(false, StatType.FieldGoalYards)]
    [InlineData(false)]
    public void Every_way_into_the_end_zone_is_a_touchdown(bool expected, params StatType[] lines)
    {
        EventPlayData play = new() { Play = Play(KtzPlayType.PlayFromScrimmage, KtzPlaySubType.Pass, lines) };
        // Without the scoring flag even the touchdown lines don't count.
        Assert.False(play.IsTouchdown(TeamId.GB));

        play.Play.IsScoringPlay = true;

        Assert.Equal(expected, play.IsTouchdown(TeamId.GB));
        // The helper credits the lines to GB, so the touchdown is never CHI's.
        Assert.False(play.IsTouchdown(TeamId.CHI));
    }

    /// <summary>
    /// The scale runs from 0 to 100, with GB as the home team moving down it and CHI moving up. GB
    /// on its own 20 stands at 80 and needs 70 for a first down, as 80 - 10 = 70. CHI on the same
    /// spot also stands at 80, but needs 80 + 10 = 90.
    /// </summary>
    [Theory]
    [InlineData(TeamId.GB, 20, TeamId.GB, 80, 80, 70)]
    [InlineData(TeamId.CHI, 20, TeamId.GB, 20, 80, 90)]
    [InlineData(TeamId.CHI, 50, TeamId.None, 50, 50, 60)]
    public void The_home_team_attacks_towards_zero(TeamId team, int yardLine, TeamId territory, int toEndZone, int position, int goal)
    {
        EventPlayData play = new() { Play = new() { Team = team, YardLine = yardLine, YardLineTerritory = territory, Distance = 10 } };

        Assert.Equal((toEndZone, position, goal), (play.GetYardsToEndZone(), play.GetAttackPosition(TeamId.GB), play.GetGoalPosition(TeamId.GB)));
    }

    /// <summary>
    /// All lines belong to GB and carry no yards or athletes. The play's own Team isn't set, so a
    /// test that depends on it must set it.
    /// </summary>
    internal static PlayData Play(KtzPlayType type, KtzPlaySubType subType, params StatType[] lines) => new()
    {
        PlayType = type,
        PlaySubType = subType,
        PlayStats = [.. lines.Select(line => new PlayStats { Type = line, Team = TeamId.GB })],
    };
}
