using Xunit.Abstractions;
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

/// <summary>Compares the expected next play with the real one, in games of the league's simulator.</summary>
public sealed class SimulatedGamesTests(ITestOutputHelper output)
{
    private const int Games = 500;

    [Fact]
    [Trait("Category", "Long")]
    public void The_next_play_starts_where_and_with_whom_we_say()
    {
        List<string> faults = [];
        int compared = 0;
        for (int number = 0; number < Games; number++)
        {
            List<EventPlayData> plays = SimulatedGames.PlaysOf(number);
            for (int i = 0; i + 1 < plays.Count; i++)
            {
                (EventPlayData play, PlayData next) = (plays[i], plays[i + 1].Play);
                if (!MovesByYardsAlone(play.Play) || next.Down == 0 || EndsTheGame(next))
                    continue;
                compared++;
                // The distance to the goal line may be shorter than that for a first down.
                int toGo = Math.Min(PlayByPlayUtils.NextYardToDo(play), next.YardsToEndZone);
                int line = PlayByPlayUtils.GetNextStartLine(play);
                var expected = (PlayByPlayUtils.GetNextTeamBall(play), PlayByPlayUtils.GetNextDown(play), toGo, line, PlayByPlayUtils.GetNextZone(line, play));
                var actual = (next.Team, next.Down, next.Distance, next.YardLine, next.YardLine == 50 ? "" : $"{next.YardLineTerritory}");
                if (expected != actual)
                    faults.Add($"{number} {play.Play.PlaySeq}: expected {expected}, came {actual} after {play.Play.Down} & {play.Play.Distance} {play.Play.YardsGained}: {play.Play.Description}");
            }
        }
        output.WriteLine($"{compared} plays compared, {faults.Count} differ");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

    [Fact]
    public void Six_points_are_a_touchdown_of_who_gets_them()
    {
        const int Points = 6;
        for (int number = 0; number < Games / 10; number++)
        {
            List<EventPlayData> plays = SimulatedGames.PlaysOf(number);
            (TeamId away, TeamId home) = (TeamsDatas.TeamsDatabase[number % 32].TeamId, TeamsDatas.TeamsDatabase[(number + 7) % 32].TeamId);
            for (int i = 1; i < plays.Count; i++)
            {
                (PlayData before, PlayData after) = (plays[i - 1].Play, plays[i].Play);
                Assert.Equal(after.AwayScore - before.AwayScore == Points, plays[i].IsTouchdown(away));
                Assert.Equal(after.HomeScore - before.HomeScore == Points, plays[i].IsTouchdown(home));
            }
        }
    }

    // After these plays there is no next one, and the feed repeats the last position.
    private static bool EndsTheGame(PlayData play) =>
        play.PlayType == KtzPlayType.EndGame || play is { PlayType: KtzPlayType.EndQuarter, Quarter: >= 4 };

    // After kicks, penalties without a play and turnovers the screens use the lines of the play, not its yards.
    private static bool MovesByYardsAlone(PlayData play) =>
        play is { PlayType: KtzPlayType.PlayFromScrimmage, PlaySubType: KtzPlaySubType.Rush or KtzPlaySubType.Pass, IsScoringPlay: false }
        && !play.PlayStats!.Any(line => line.Type is StatType.PassingInterception or StatType.FumbleLostPossession);
}
