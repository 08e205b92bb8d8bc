/*
 * Checks that merging an answer into a leaderboard replaces the rows from before instead of adding
 * to them.
 */
using Zarn.SportsData.Leaderboards;

namespace Zarn.Game.Tests.SportsData;

public sealed class EventLeaderboardDataTests
{
    private static readonly Guid _ann = Guid.NewGuid();
    private static readonly Guid _bob = Guid.NewGuid();
    private static readonly Guid _cid = Guid.NewGuid();

    [Fact]
    public void The_latest_answer_counts()
    {
        EventLeaderboardData board = new(Guid.NewGuid());
        board.Merge(Rows(isLive: true, count: 3, (0, _ann), (1, _bob), (2, _cid)));

        // Bob is missing from this answer and must vanish, while the others change places.
        board.Merge(Rows(isLive: false, count: 4, (0, _cid), (1, _ann)));

        Assert.Equal([_cid, _ann], board.Leaderboard.Values.Select(row => row.PlayerId));
        Assert.Equal((false, 4), (board.IsLive, board.ProfileCount));
    }

    /// <summary>
    /// The count is written to each row, and the board takes its ProfileCount from there.
    /// </summary>
    private static LeaderBoardScoreList Rows(bool isLive, int count, params (int Index, Guid Player)[] rows) => new()
    {
        IsLive = isLive,
        Positions = [.. rows.Select(row => new LeaderBoardScore { Index = row.Index, PlayerId = row.Player, ProfileCount = count })],
    };
}
