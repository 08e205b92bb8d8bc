/*
 * Tests the football helpers against a single live game, GB at home to CHI, which the constructor
 * adds to a schedule manager for each test. Field positions, event start times and team emblems
 * are all looked up through that manager, while the names of statistics need no game.
 */
using Material.Icons;
using Zarn.DevTools.Toolbox.Football;
using Zarn.Events;
using Zarn.Game.Tests;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class FootballTests
{
    private static readonly GameId _game = new("game");

    private readonly GameplayScheduleManager _games = new();

    public FootballTests() => _games.Add(new Schedule { GameKey = _game, HomeTeam = TeamId.GB, AwayTeam = TeamId.CHI }, ScheduleStatus.Live);

    /// <summary>
    /// The ratio counts from CHI's goal line, so beyond midfield the yard line is 100 minus the
    /// ratio: 51 becomes the 49 of GB. Midfield itself belongs to CHI.
    /// </summary>
    [Theory]
    [InlineData(50, 50, TeamId.CHI)]
    [InlineData(51, 49, TeamId.GB)]
    [InlineData(10, 10, TeamId.CHI)]
    public void A_yard_line_converts_to_a_share_of_the_field_and_back(int ratio, int yardLine, TeamId half)
    {
        EventPlayData play = new() { GameId = _game, Play = new() { Team = TeamId.CHI, Opponent = TeamId.GB } };
        FieldRatio field = new(_games);
        // Tuple elements are evaluated from left to right, so territory is already set when the
        // second one reads it.
        Assert.Equal((yardLine, half), (field.GetYardFromFieldRatio(play, ratio, out TeamId territory), territory));
        Assert.Equal(ratio, field.GetFieldRatioFromYard(play, yardLine, half));
    }

    [Fact]
    public void An_event_tells_when_its_games_begin_and_one_without_games_comes_last()
    {
        RecordingLogger log = RecordingLogger.Start(LogCapacity.All);
        ZarnEvent derby = new() { DebugName = "Derby", SeasonGames = _games, Games = [new ZarnGame(_game)] }, empty = new() { DebugName = "Empty" };
        // The schedule has no start time, hence the default values. The live time is
        // DateTime.MaxValue until RefreshEventStatus has run.
        Assert.Equal((default, default, DateTime.MaxValue), (derby.GetNextGameStartTime(), derby.GetLastGameStartTime(), derby.GetLiveGameStartTime()));
        derby.RefreshEventStatus();
        Assert.Equal((default, DateTime.MaxValue), (derby.GetLiveGameStartTime(), empty.GetNextGameStartTime()));
        Assert.Equal(["CHI", "GB"], derby.GetCurrentTeamsInEvent().Order());
        // The first message stems from asking for the live time before the refresh, the second
        // from the event without games. The successful calls log nothing.
        Assert.Equal(["Could not get Live Game Start time for event :Derby", "Could not get Next Game Start time for event :Empty"], log.Entries.Select(static entry => entry.Message));
    }

    [Fact]
    public void Every_statistic_has_an_action_that_its_name_finds()
    {
        // Upper case shows that the search ignores case.
        Assert.All(Enum.GetValues<ScoreCalculatorStatType>(), static type => Assert.NotEqual(ScoreAction.None, ScoreActions.GetScoreActionFromName(type.GetStatName().ToUpperInvariant())));
        // The whole name has to match: "Receptionist" shares only its beginning with a statistic.
        Assert.Equal((ScoreAction.Reception, ScoreAction.None), (ScoreActions.GetScoreActionFromName("Receptions"), ScoreActions.GetScoreActionFromName("Receptionist")));
    }

    [Fact]
    public void A_team_shows_its_special_emblem_only_where_it_has_one()
    {
        LogoExceptionData atHome = new(ExceptionType.HomeException, MaterialIconKind.Anchor, MaterialIconKind.Bird);
        TeamLogos logos = new(_games, new[] { atHome }.ToLookup(static _ => TeamId.GB));
        TeamData team = TeamsDatas.GetTeamDataById(TeamId.GB)!, other = TeamsDatas.GetTeamDataById(TeamId.CHI)!;
        // GB has no away exception and falls back to its normal emblem; CHI, which is missing from
        // the lookup, gets null instead of its own.
        Assert.Equal(
            [MaterialIconKind.Bird, team.Emblem, null],
            [
                logos.GetTeamLogoWithExceptionHandling(team, ExceptionType.HomeException, LogoType.Medium),
                logos.GetTeamLogoWithExceptionHandling(team, ExceptionType.AwayException, LogoType.Medium),
                logos.GetTeamLogoWithExceptionHandling(other, ExceptionType.HomeException, LogoType.Medium),
            ]);
        // GB must also be the home team of the given game, so an unknown game gives false.
        Assert.Equal((true, false, false), (logos.HasHomeLogoException(_game, team), logos.HasHomeLogoException(new GameId("unknown"), team), logos.HasAwayLogoException(_game, team)));
    }
}
