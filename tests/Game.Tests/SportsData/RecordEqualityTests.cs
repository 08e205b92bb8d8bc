/*
 * Checks the equality that some records define for themselves instead of comparing every property.
 * Each pair holds two records and the expected answer, and one theory runs through them all. Most
 * pairs change a copy made with "with", so only the named properties can cause a difference.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.LeagueInfo;

namespace Zarn.Game.Tests.SportsData;

/// <summary>Records that stand for the same thing although some of what they tell differs.</summary>
public sealed class RecordEqualityTests
{
    private static readonly Guid _id = Guid.NewGuid();
    private static readonly LeaderBoardScore _row = new() { PlayerId = _id, Score = 50 };
    private static readonly ProfileLeaderBoardScore _own = new() { PlayerId = _id, Score = 50 };
    private static readonly Standing _standing = new() { Team = "KC", Name = "Jaywalkers", Wins = 3 };
    private static readonly MatchScore _score = new() { GameKey = "a1", HomeTeam = "KC", HomeScore = 7 };

    /// <summary>
    /// Details such as level, avatar or player name don't count, but index, live state and scores
    /// do. Teams, names and game keys are compared without regard to case. A missing number differs
    /// from zero, as Ties shows.
    /// </summary>
    public static TheoryData<object, object, bool> Pairs => new()
    {
        { _row, _row with { ManagerLevel = 4, ProfileCount = 9, PlayerAvatar = "KC_001" }, true },
        { _row, _row with { Index = 2 }, false },
        { _own, _own with { PlayerName = "Juno" }, true },
        { _own, _own with { IsLive = true }, false },
        { new CoachBoosterConfig { Id = _id, Value = 0.2f }, new CoachBoosterConfig { Id = _id }, true },
        { new CoachBoosterConfig { Id = _id }, new CoachBoosterConfig(), false },
        { new LeaderboardRewardConfig { Id = _id, Type = ZarnEventType.Pro }, new LeaderboardRewardConfig { Id = _id }, true },
        { _standing, _standing with { Team = "kc", Name = "JAYWALKERS" }, true },
        { _standing, _standing with { Ties = 0 }, false },
        { _score, _score with { GameKey = "A1", HomeTeam = "kc" }, true },
        { _score, _score with { HomeScore = null }, false },
    };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void Records_are_equal_by_what_identifies_them(object one, object other, bool areEqual)
    {
        Assert.Equal(areEqual, one.Equals(other));
        // Equal records need equal hash codes, or sets and dictionaries would miss them. Unequal
        // ones may share a code, so that isn't checked.
        if (areEqual)
            Assert.Equal(one.GetHashCode(), other.GetHashCode());
    }
}
