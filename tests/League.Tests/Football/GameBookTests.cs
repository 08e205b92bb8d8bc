/*
 * Plays out rare football situations by hand and checks what the book makes of them: stat lines,
 * yards gained, score and the next snap. xUnit builds a new instance of the class for each test,
 * so the book starts empty every time, while the world, the game and the athletes are static and
 * shared. A test first calls VisitorsAt to bring the ball to a chosen spot, then adds its own
 * plays and looks at the returned play, at the book's Now, or at both.
 */
using System.Text.Json;
using Zarn.League.Football;
using Zarn.League.World;

namespace Zarn.League.Tests.Football;

/// <summary>Situations that are too rare to wait for in simulated games. The test gives their plays to the book.</summary>
public sealed class GameBookTests
{
    /// <summary>
    /// Must stay above the athletes below: static fields are initialised in the order of the text,
    /// and Of reads this one.
    /// </summary>
    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));
    private static readonly GameInfo _game = new("scripted", "DAL", "GB", SeasonType.REG);

    private readonly GameBook _book = new(_game, kicksFirst: Side.Home);

    /// <summary>
    /// First throws when the squad has nobody at that position, and then the static fields fail and
    /// no test here can run.
    /// </summary>
    private static Athlete Of(string team, Position position) => _world.Squad(team).First(athlete => athlete.Position == position);

    private static readonly Athlete _visitorQuarterback = Of("DAL", Position.QB);
    private static readonly Athlete _visitorRunner = Of("DAL", Position.RB);
    private static readonly Athlete _visitorReceiver = Of("DAL", Position.WR);
    private static readonly Athlete _homeKicker = Of("GB", Position.K);
    private static readonly Athlete _homeTackler = Of("GB", Position.LB);

    /// <summary>
    /// Takes two plays, a touchback and a run that covers the difference between the present spot
    /// and the wanted one. The difference is negative for a spot further back than the touchback,
    /// so the run then loses yards. Later play numbers therefore start at 3.
    /// </summary>
    private void VisitorsAt(int toEndZone)
    {
        _book.KickoffTouchback(_homeKicker);
        _book.Run(_visitorRunner, _book.Now.Next.ToEndZone - toEndZone);
    }

    [Fact]
    public void A_touchdown_needs_the_whole_way_and_brings_a_try()
    {
        VisitorsAt(3);
        // Only 3 of the 40 yards are left to the goal line, so the play is credited with 3.
        Play play = _book.Run(_visitorRunner, 40);

        Assert.Equal([(StatType.RushingYardsTD, 3)], play.PlayStats.Select(line => (line.Type, line.Yards)));
        Assert.Equal(Snap.Try(Side.Away), _book.Now.Next);
        Assert.Equal(6, _book.Now.AwayScore);
    }

    [Fact]
    public void After_a_safety_the_team_that_conceded_it_kicks_from_its_own_20()
    {
        VisitorsAt(97);
        // From 97 yards out the visitors have 3 yards behind them, so a sack of 8 can cost only 3
        // before it ends in their own end zone.
        Play play = _book.Sack(_visitorQuarterback, 8, _homeTackler);

        Assert.Equal([(StatType.SackYardsOffense, -3), (StatType.SafetyDefense, 0)], play.PlayStats.Select(line => (line.Type, line.Yards)));
        Assert.Equal(2, _book.Now.HomeScore);
        Assert.Equal(Snap.Kickoff(Side.Away, Field.SafetyKickToEndZone), _book.Now.Next);
    }

    [Fact]
    public void A_fourth_down_that_falls_short_turns_the_ball_over()
    {
        VisitorsAt(40);
        for (int down = 1; down <= 4; down++)
            _book.Run(_visitorRunner, 2);

        // Four runs of 2 yards bring the ball from 40 to 32, short of the 10 needed. Seen from the
        // other side that spot is 100 - 32 = 68 yards from the end zone.
        Assert.Equal(Snap.FirstDown(Side.Home, 68), _book.Now.Next);
    }

    [Fact]
    public void A_lost_fumble_can_be_carried_all_the_way()
    {
        VisitorsAt(50);
        Play play = _book.Pass(
            _visitorQuarterback, _visitorReceiver, 10, _homeTackler, new Fumble(_visitorReceiver, _homeTackler, _homeTackler, 99));

        // The catch reaches the 40, and the carry of 99 is cut to the 60 yards left to the
        // visitors' goal line: 10 - 60 = -50.
        Assert.Equal(-50, play.YardsGained);
        Assert.Equal(
            [StatType.PassingYards, StatType.ReceivingYards, StatType.ReceivingTarget, StatType.FumbleForced, StatType.OpponentRecoveringBallTD, StatType.FumbleLostPossession],
            play.PlayStats.Select(line => line.Type));
        Assert.Equal((6, Snap.Try(Side.Home)), (_book.Now.HomeScore, _book.Now.Next));
    }

    [Theory]
    [InlineData(20, 15, 10)]
    [InlineData(2, 15, 1)]
    public void No_foul_costs_more_than_half_the_way(int toEndZone, int yards, int walked)
    {
        VisitorsAt(toEndZone);
        // Half of 20 is 10, less than the 15 yards of the foul; from the 2 only 1 yard is walked
        // off.
        Play play = _book.Penalize(new Foul(FoulKind.RoughingThePasser, Side.Home, _homeTackler, yards));

        Assert.Equal(walked, play.YardsGained);
        Assert.Equal(Snap.FirstDown(Side.Away, toEndZone - walked), _book.Now.Next);
    }

    [Fact]
    public void A_reversed_ruling_takes_the_place_of_the_first_one()
    {
        VisitorsAt(12);
        GameState before = _book.Now;
        Play ruling = _book.Pass(_visitorQuarterback, _visitorReceiver, 12);
        _book.Overrule("REVERSED.");
        Play replay = _book.Incomplete(_visitorQuarterback, _visitorReceiver, 12);

        Assert.Equal((ruling.PlayId, ruling.PlaySeq), (replay.PlayId, replay.PlaySeq));
        Assert.Equal(0, _book.Now.AwayScore);
        // The incomplete pass counts from the situation before the overruled touchdown: same spot,
        // one down later.
        Assert.Equal(before.Next.After(0), _book.Now.Next);
        Assert.Equal([replay], Play.WithoutCorrected([ruling, replay]));
    }

    [Fact]
    public void A_play_is_spelt_as_the_wire_spells_it()
    {
        VisitorsAt(50);
        string play = JsonSerializer.Serialize(_book.Penalize(new Foul(FoulKind.Offside, Side.Home)));

        // Fixes property order, enum values as numbers and nulls written out. The line breaks
        // serve only the reader and are removed before the comparison.
        Assert.Equal("""
            {"PlayId":3,"PlaySeq":3,"Sequence":3,"PlayTime":0,"Quarter":1,"TimeRemainingMinutes":15,"TimeRemainingSeconds":0,
            "Team":"DAL","Opponent":"GB","Down":1,"Distance":10,"YardLine":50,"YardLineTerritory":null,"YardsToEndZone":50,
            "YardsGained":5,"Description":"PENALTY on GB, Defensive offside, 5 yards, no play.","IsScoringPlay":false,
            "AwayScore":0,"HomeScore":0,"AwayTimeouts":3,"HomeTimeouts":3,"PlayType":2,"PlaySubType":0,
            "PlayStats":[{"Type":93,"Team":"GB","AthleteId":null,"UniformNumber":"","PlayerName":"","Yards":5}],
            "Penalties":[{"PlayId":null,"PenaltyId":null,"AthleteId":null,"PenaltyClubCode":"GB","PlayerName":"",
            "PenaltyType":"Defensive","PenaltyDescription":"DOF Defensive offside","Status":"Accepted","Team":"GB","Yards":"5",
            "Zone":"","YardLine":"50"}]}
            """.ReplaceLineEndings(""), play);
    }
}
