/*
 * Predicts the situation after a play with NextPlay.After and checks it against the play that
 * really followed. Compare takes the pairs from Pairs, reads the real situation out of the second
 * play with StartOf, and gathers all differences before it fails. A separate theory checks the
 * texts and the red zone flag of hand-made situations.
 */
using Xunit.Abstractions;
using Zarn.Game.Tests.SportsData;
using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.GameCenter;

/// <summary>Compares the expected next play with the real one, in games of the league's simulator.</summary>
public sealed class NextPlayTests(ITestOutputHelper output) : IDisposable
{
    [Fact]
    public void The_next_play_is_the_one_we_announced() => Compare(games: 40);

    /// <summary>
    /// Repeats the 40 games of the short test and adds 460 more; the trait lets a filter leave it
    /// out.
    /// </summary>
    [Fact]
    [Trait("Category", "Long")]
    public void The_next_play_is_the_one_we_announced_all_season() => Compare(games: 500);

    /// <summary>
    /// The cases sit on the edges: 4 yards to go at the 4 reads as goal, the 50 belongs to no team,
    /// and the 20 still counts as red zone while the 28 doesn't.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 28, "1st & 10", "at the CHI 28", false)]
    [InlineData(3, 4, 4, "3rd & goal", "at the CHI 4", true)]
    [InlineData(2, 5, 50, "2nd & 5", "at the 50", false)]
    [InlineData(4, 3, 20, "4th & 3", "at the CHI 20", true)]
    public void A_list_tells_what_comes_next(int down, int toDo, int line, string title, string details, bool isRedZone)
    {
        LocalizationDB.Init(LanguageID.English);
        NextPlayInfos next = new()
        {
            Type = NextZoneType.Normal,
            TeamNext = TeamId.GB,
            NextDown = down,
            YardToDo = toDo,
            StartLine = line,
            YardLineZone = line == 50 ? TeamId.None : TeamId.CHI,
        };

        Assert.Equal((title, details, isRedZone), (next.Title.Localize(), next.Details.Localize(), next.IsRedZone));
    }

    /// <summary>
    /// The language set by the theory is static state and would otherwise reach other tests.
    /// </summary>
    public void Dispose() => Statics.Reset();

    private void Compare(int games)
    {
        List<string> faults = [];
        int compared = 0;
        foreach ((EventPlayData play, EventPlayData next) in Enumerable.Range(0, games).SelectMany(Pairs))
        {
            compared++;
            NextPlayInfos expected = NextPlay.After(play);
            NextPlayInfos actual = StartOf(next.Play);
            // Whether a team tries for two points, and from where, is known only from the play itself.
            if (actual.Type == NextZoneType.ExtraPoint)
                actual = actual with { StartLine = expected.StartLine };
            // StartOf can't tell QuarterToStart from a play and leaves it at its default, so it is
            // cleared here before the records are compared by value.
            if (expected with { QuarterToStart = 0 } != actual)
                faults.Add($"{play.GameId} {play.Play.PlaySeq}: {expected}\n  came {actual}\n  after {play.Play.Down} & {play.Play.Distance} {play.Play.YardsGained}: {play.Play.Description}");
        }
        output.WriteLine($"{compared} plays compared, {faults.Count} differ");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

    /// <summary>All pairs of consecutive plays, except across the end of a half or of the game.</summary>
    private static IEnumerable<(EventPlayData Play, EventPlayData Next)> Pairs(int game)
    {
        List<EventPlayData> plays = SimulatedGames.PlaysOf(game);
        // Only the second play of a pair is tested. The pair leading into the end of quarter 2 is
        // dropped, but the one from there to the next play stays, as do the ends of quarters 1 and
        // 3.
        return plays.Zip(plays.Skip(1)).Where(pair => pair.Second.Play is not ({ PlayType: KtzPlayType.EndGame } or { PlayType: KtzPlayType.EndQuarter, Quarter: 2 or >= 4 }));
    }

    /// <summary>
    /// The order of the cases matters: a Try is an extra point whatever its down. Without a down
    /// the distance decides, so 65 yards to the end zone means a kickoff and 2 an extra point.
    /// </summary>
    private static NextPlayInfos StartOf(PlayData play) => new()
    {
        Type = play switch
        {
            { PlayType: KtzPlayType.Try } => NextZoneType.ExtraPoint,
            { Down: > 0 } => NextZoneType.Normal,
            { YardsToEndZone: > 50 } => NextZoneType.Kickoff,
            _ => NextZoneType.ExtraPoint,
        },
        TeamNext = play.Team,
        NextDown = play.Down,
        YardToDo = play.Distance,
        StartLine = play.YardLine,
        YardLineZone = play.YardLineTerritory,
    };
}
