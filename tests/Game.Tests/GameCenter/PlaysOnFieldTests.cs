/*
 * Checks what the field view is told about the plays of a game. PlaysOnField.Of takes the plays so
 * far and a team, and gives the last play to show together with the earlier ones that stay beside
 * it. Small games made by Run and Break pin single rules. Watch instead replays simulated games
 * one play at a time and has FaultsOf look for pictures that contradict themselves.
 */
using Xunit.Abstractions;
using Zarn.Game.Tests.SportsData;
using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.GameCenter;

public sealed class PlaysOnFieldTests(ITestOutputHelper output)
{
    /// <summary>Short movements of the ball are drawn longer than they were.</summary>
    private const float Tolerance = 0.011f;

    [Fact]
    public void Every_play_tells_what_happened() => Watch(games: 40);

    /// <summary>
    /// Takes game numbers 0 to 499, which include the 0 to 39 of the short test. The trait lets a
    /// test filter leave this run out.
    /// </summary>
    [Fact]
    [Trait("Category", "Long")]
    public void Every_play_tells_what_happened_all_season() => Watch(games: 500);

    [Fact]
    public void A_drive_stays_on_the_grass_until_the_other_side_plays()
    {
        EventPlayData kickoff = Run(1, TeamId.CHI, KtzPlaySubType.Kickoff);
        // Range(2, 5) means five plays from 2 on, so the drive has the ids 2 to 6.
        EventPlayData[] drive = [.. Enumerable.Range(2, 5).Select(id => Run((uint)id, TeamId.GB))];

        // Play 6 is the last one and the three before it come newest first. Play 2 has already
        // dropped out, although it belongs to the same drive.
        Assert.Equal([5, 4, 3], EarlierIn([kickoff, .. drive]));
        // The break between plays 2 and 3 takes no place among the earlier plays, and the kickoff
        // of the other team is left out.
        Assert.Equal([2u], EarlierIn([kickoff, drive[0], Break(), drive[1]]));
        // Once CHI has the ball in play 7, none of GB’s drive remains.
        Assert.Equal([], EarlierIn([kickoff, .. drive, Run(7, TeamId.CHI)]));

        static IEnumerable<uint> EarlierIn(EventPlayData[] plays) => PlaysOnField.Of(plays, TeamId.GB).Earlier.Select(play => play.PlayData.Play.PlayId);
    }

    [Fact]
    public void A_break_and_a_review_leave_the_play_before_on_the_field()
    {
        EventPlayData reviewed = Run(2, TeamId.GB);
        // The description is what sets this play apart from an ordinary run, so its wording
        // matters to the test.
        reviewed.Play.Description = "The ruling on the field is a catch, play under review.";

        Assert.Equal((1u, true), Shown([Run(1, TeamId.GB), Break()]));
        // The review clears the break but does not take the field: play 1 is still shown, not play
        // 2.
        Assert.Equal((1u, false), Shown([Run(1, TeamId.GB), Break(), reviewed]));
        // With no play before it to fall back on, the reviewed play is shown without any movement.
        Assert.Empty(PlaysOnField.Of([reviewed], TeamId.GB).Last.Curves);
        Assert.Equal((3u, false), Shown([Run(1, TeamId.GB), Break(), Run(3, TeamId.GB)]));

        static (uint, bool) Shown(EventPlayData[] plays)
        {
            InfosLastPlay last = PlaysOnField.Of(plays, TeamId.GB).Last;
            return (last.PlayData.Play.PlayId, last.IsTvBreak);
        }
    }

    /// <summary>The other team may carry the ball into the end zone, but the play is about the athlete who has lost it.</summary>
    [Theory]
    [InlineData(TeamId.CHI, StatType.OpponentRecoveringBallTD, BannerType.Fumble, CurveColor.Orange)]
    [InlineData(TeamId.CHI, StatType.OpponentRecoveringBall, BannerType.Fumble, CurveColor.Orange)]
    [InlineData(TeamId.GB, StatType.OwnRecoveringBallTD, BannerType.Touchdown, CurveColor.White)]
    [InlineData(TeamId.GB, StatType.OwnRecoveringBall, null, CurveColor.White)]
    public void Whoever_recovers_a_fumble_decides_how_it_is_told(TeamId finder, StatType recovery, BannerType? banner, CurveColor run)
    {
        EventPlayData fumble = Run(1, TeamId.GB);
        // The recovery is added to the five-yard run that Run has already entered, so the first
        // curve is still that run. Its colour is compared below.
        fumble.Play.PlayStats = [.. fumble.Play.PlayStats!, new() { Type = StatType.FumbleForced, Team = TeamId.GB }, new() { Type = recovery, Team = finder, Yards = 65 }];
        fumble.Play.IsScoringPlay = recovery is StatType.OpponentRecoveringBallTD or StatType.OwnRecoveringBallTD;

        InfosLastPlay told = InfosLastPlay.Of(fumble, TeamId.GB);

        Assert.Equal((banner, run), (told.BannerInfos?.Type, told.Curves[0].Color));
    }

    [Theory]
    [InlineData(12, false, 15, false, false)]
    [InlineData(12, false, 12, true, true)]
    [InlineData(39, true, 40, true, false)]
    public void A_corrected_play_is_news_only_if_it_has_become_another(int yards, bool scored, int correctedYards, bool scores, bool isNews)
    {
        // The correction is asked whether it is news after the first report. Going from 12 to 15
        // yards is not, but the same 12 yards turning into a touchdown is.
        Assert.Equal(isNews, Pass(correctedYards, scores).IsNewAfter(Pass(yards, scored)));

        static PlaysOnField Pass(int yards, bool scores)
        {
            EventPlayData pass = Run(1, TeamId.GB, KtzPlaySubType.Pass);
            // A pass is entered twice, for the passer and for the receiver, and both lines have to
            // change to their touchdown type together.
            StatType[] lines = scores ? [StatType.PassingYardsTD, StatType.ReceivingYardsTD] : [StatType.PassingYards, StatType.ReceivingYards];
            (pass.Play.PlayStats, pass.Play.IsScoringPlay) = ([.. lines.Select(line => new PlayStats { Type = line, Team = TeamId.GB, Yards = yards })], scores);
            return PlaysOnField.Of([pass], TeamId.GB);
        }
    }

    /// <summary>
    /// Makes a first down at the team’s own 30 with a gain of 5 yards. The sub type changes nothing
    /// else, so even the kickoff carries a rushing line.
    /// </summary>
    private static EventPlayData Run(uint id, TeamId team, KtzPlaySubType subType = KtzPlaySubType.Rush) => new()
    {
        Play = new()
        {
            PlayId = id,
            Team = team,
            Opponent = team == TeamId.GB ? TeamId.CHI : TeamId.GB,
            Down = 1,
            Distance = 10,
            YardLine = 30,
            YardLineTerritory = team,
            PlayType = KtzPlayType.PlayFromScrimmage,
            PlaySubType = subType,
            PlayStats = [new() { Type = StatType.RushingYards, Team = team, Yards = 5 }],
        },
    };

    private static EventPlayData Break() => new() { Play = new() { PlayId = 90, PlayType = KtzPlayType.Timeout, Description = "Official timeout." } };

    /// <summary>
    /// Shows each game as a viewer would see it grow, and collects the faults of all games before
    /// failing, so that one run tells how widespread a mistake is.
    /// </summary>
    private void Watch(int games)
    {
        List<string> faults = [];
        Dictionary<string, int> banners = [];
        for (int number = 0; number < games; number++)
        {
            List<EventPlayData> plays = SimulatedGames.PlaysOf(number);
            // The team of the first play stands for the home side throughout the game. A game
            // without plays would fail here.
            TeamId home = plays[0].Play.Team;
            // A game of 150 plays is shown 150 times, first with 1 play and at last with all of
            // them, because each play is the last one only once.
            for (int count = 1; count <= plays.Count; count++)
            {
                InfosLastPlay shown = PlaysOnField.Of(plays[..count], home).Last;
                // A play without a banner is counted under an empty name.
                string kind = $"{shown.BannerInfos?.Type}";
                banners[kind] = banners.GetValueOrDefault(kind) + 1;
                faults.AddRange(FaultsOf(shown).Select(fault => $"{number} {shown.PlayData.Play.PlaySeq}: {fault} | {shown.PlayData.Play.Description} | {string.Join(' ', shown.Curves)}"));
            }
        }
        output.WriteLine(string.Join(", ", banners));
        output.WriteLine($"{faults.Count} faults");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

    /// <summary>
    /// Yields every contradiction it finds in one picture. The order matters: the later checks read
    /// the first and last curve and the line of scrimmage, so pictures without curves and timeouts
    /// have to leave before.
    /// </summary>
    private static IEnumerable<string> FaultsOf(InfosLastPlay shown)
    {
        if (shown.Action.IsNullOrEmpty || shown.NextInfos.Title.IsNullOrEmpty)
            yield return "nothing to read";
        if (shown.Curves.Count == 0)
            yield break;
        if (shown.PlayData.Play.PlayType == KtzPlayType.Timeout)
        {
            // A timeout may have just one curve, which spans the field from 0.02 to 0.98, and
            // nobody may hold the ball.
            if (shown.BallHolder is not null || shown.Curves is not [{ Type: CurveType.TimeOut or CurveType.TwoMinWarning, StartPoint: 0.02f, EndPoint: 0.98f }])
                yield return "moves the ball while the clock stands still";
            yield break;
        }
        if (Math.Abs(shown.Curves[0].StartPoint - shown.ScrimmageLine!.Value) > Tolerance)
            yield return "begins beside the line of scrimmage";
        // Neighbouring curves must meet exactly, without the tolerance.
        if (shown.Curves.Zip(shown.Curves.Skip(1)).Any(pair => pair.First.EndPoint != pair.Second.StartPoint))
            yield return "jumps";
        if (shown.Curves.Any(curve => curve.EndPoint is < -0.1f or > 1.1f))
            yield return "leaves the field";
        // In these cases the ball is next put at a spot where its flight did not end, so the
        // holder is not compared with the last curve.
        bool isPutElsewhere = shown.PlayData.Play.HasLine(
            StatType.KickoffYardsTouchback, StatType.KickoffOutOfBound, StatType.PuntYardsTouchback, StatType.FieldGoalMissedYards)
            || shown.PlayData.Play.Penalties?.Any(foul => foul.PenaltyId == 99) == true;
        // A holder at 0.505 fits a curve that ends at 0.50, but one at 0.52 is a fault.
        if (shown.BallHolder is { } holder && !isPutElsewhere && Math.Abs(holder.Point - shown.Curves[^1].EndPoint) > Tolerance)
            yield return $"ends beside the ball at {holder.Point}";
    }
}
