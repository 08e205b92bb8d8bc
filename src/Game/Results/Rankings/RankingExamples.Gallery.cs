/*
 * Plays the league for a ranking screen: it answers both the ranking's requests and those about
 * single managers. All rows are computed from their index by RowAt, IdOf and PointsAt, so a row
 * has the same identity in whichever request it appears. Reading Page registers the example with
 * its game and builds a screen on it. Own, IsLive, Fails, Latency and Earned may be changed
 * between requests, and Change then tells the screen to look again.
 */
using Zarn.Events;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Pennants;

namespace Zarn.Results.Rankings;

/// <summary>A ranking of any length, without a league. Tests set when and how it answers.</summary>
internal sealed class RankingExample(GameExample game) : ILeaderboardManager, IOtherManagers
{
    /// <summary>
    /// Rows take these 13 in turn, so index 13 is the first one again. The last has a blank name,
    /// no avatar and level 0, which puts such a manager at index 12, 25 and so on.
    /// </summary>
    private static readonly (string Name, string Avatar, int Level)[] _managers =
    [
        ("Moritz Achterberg", "KC_001", 38), ("sofia_k", "A_002", 22), ("Mara_Lindqvist", "BUF_001", 31), ("Ayumi", "SEA_003", 17), ("Juno", "A_001", 14),
        ("Bjørn Halvorsen-Lindqvist", "ATL_002", 29), ("TouchdownTilda", "GB_001", 24), ("R. Castellanos", "TB_004", 33), ("El Profe", "A_005", 25),
        ("Hail Mary", "MIN_004", 12), ("Gridiron Greta", "PHI_006", 19), ("Sacknacht", "BAL_005", 30), (" ", "", 0),
    ];

    /// <summary>
    /// Collects the pages that were answered. Each answer returns this same object, with the
    /// earlier pages still in it.
    /// </summary>
    private readonly EventLeaderboardData _ranking = new(game.Event.Id);

    public event Action<Guid>? OnLeaderboardUpdated;

    /// <summary>
    /// The interface demands this event, but nothing here raises it, so listeners are accepted and
    /// dropped.
    /// </summary>
    event Action? ILeaderboardManager.OnPageFetched { add { } remove { } }

    /// <summary>The number of managers.</summary>
    public int Count { get; init; } = 8412;

    /// <summary>The index of the player's row; null when they don't take part.</summary>
    public int? Own { get; set; } = 4;

    /// <summary>
    /// Goes into the answers only. The status of the game itself is set separately, on the
    /// GameExample.
    /// </summary>
    public bool IsLive { get; set; } = true;

    /// <summary>Whether all requests fail.</summary>
    public bool Fails { get; set; }

    /// <summary>How long every answer takes.</summary>
    public TimeSpan Latency { get; set; }

    /// <summary>Called when a page is ready, just before it is returned.</summary>
    public Action? Answering { get; set; }

    /// <summary>The pages that were requested.</summary>
    public List<int> Asked { get; } = [];

    /// <summary>Points that are added to those of all managers.</summary>
    public float Earned { get; set; }

    public GameCenterServices Services
    {
        get
        {
            // The game must know this ranking before it gives out its services, or a screen made
            // with them would not ask this example.
            game.Rankings = this;
            return game.Services;
        }
    }

    /// <summary>
    /// Each read makes a new screen, which also gets this example as its source for other managers.
    /// </summary>
    public EventLeaderboardUI Page => new(game.Event, Services, this);

    /// <summary>Gives the player as many points in the game as belong to their place.</summary>
    public RankingExample Fitting()
    {
        // Needs a player who takes part: without Own this throws. Count, Own and Earned must be
        // set before, because later changes don't alter the points already given.
        game.Earn(PointsAt(Own!.Value));
        return this;
    }

    /// <summary>Tells listeners that a play has changed the ranking.</summary>
    public void Change() => OnLeaderboardUpdated?.Invoke(game.Event.Id);

    public async Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken)
    {
        await Task.Delay(Latency, Time.Provider, cancellationToken);
        // Read after the delay, so a test can still change the outcome while the request waits. A
        // player without a place gets the same error as a failed request.
        if (Fails || Own is not { } own)
            return ServiceError.CreateZarnError(FeatureCode.Leaderboard, FeatureLeaderboardCode.FetchOwnLeaderboardData);
        LeaderBoardScore row = RowAt(own);
        return new ProfileLeaderBoardScore { PlayerId = row.PlayerId, Index = own, Position = row.Position, ProfileCount = Count, Score = row.Score, IsLive = IsLive };
    }

    public async Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken)
    {
        // Noted before the delay, so pages that are still loading or will fail are in the list
        // too.
        Asked.Add(page);
        await Task.Delay(Latency, Time.Provider, cancellationToken);
        // Comes before the check of Fails and before the rows are made, so what the callback
        // changes already counts for this answer.
        Answering?.Invoke();
        if (Fails)
            return ServiceError.CreateZarnError(FeatureCode.Leaderboard, FeatureLeaderboardCode.FetchLeaderboardData);
        int first = page * ILeaderboardManager.PageSize;
        // The last page holds only the rows that remain. A page may start at Count at the latest,
        // as Range throws for a negative number of rows.
        _ranking.Merge(new LeaderBoardScoreList { IsLive = IsLive, Positions = [.. Enumerable.Range(first, Math.Min(ILeaderboardManager.PageSize, Count - first)).Select(RowAt)] });
        return _ranking;
    }

    /// <summary>
    /// Answers at once, whatever Latency and Fails are.
    /// </summary>
    public Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken) => Task.FromResult(OnlineAsyncResult.Success(Count));

    public EventLeaderboardData? GetLeaderboard(Guid eventId) => _ranking;

    /// <summary>
    /// Without a place of their own, no row is the player's.
    /// </summary>
    public bool IsSelf(Guid profileId) => Own is { } own && profileId == IdOf(own);

    public uint GetLevel(LeaderBoardScore manager) => manager.ManagerLevel;

    /// <summary>
    /// The first byte of an id is the lowest byte of index + 1. So indices 1, 6 and 11 (bytes 2, 7
    /// and 12) have a pennant, and the player always has one.
    /// </summary>
    public PennantLook? GetPennant(Guid profileId) => IsSelf(profileId) || profileId.ToByteArray()[0] % 5 == 2 ? new PennantLook("ghost", Color.Rgb(0xB48CFF)) : null;

    public async Task<OnlineAsyncResult<EventLineup>> GetLineup(Guid eventId, Guid profileId, CancellationToken cancellationToken)
    {
        await Task.Delay(Latency, Time.Provider, cancellationToken);
        // Every manager has the line-up of the example's own event, so that event needs one.
        return Fails ? ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.FetchOtherLineups) : game.Event.Lineup!;
    }

    /// <summary>
    /// The same score for every manager. The four parts add up to the total: 138.25 + 18.1 + 9.15 +
    /// 6.1 = 171.6, which is also what PointsAt gives the first row while Earned is 0. The cards
    /// are numbered 1 to 6 in order, and the one on the bench is 7.
    /// </summary>
    public Task<OnlineAsyncResult<DeckScoreHistory>> GetDeckScore(Guid eventId, Guid profileId, CancellationToken cancellationToken) => Task.FromResult(OnlineAsyncResult.Success(new DeckScoreHistory
    {
        TotalScore = 171.6f,
        FantasyPoints = 138.25f,
        PlayerAbilityPoints = 18.1f,
        BoosterPoints = 9.15f,
        ModifierPoints = 6.1f,
        CardScores = [.. new[] { 48.9f, 41.2f, 33, 19.7f, 16.4f, 4.1f }.Select(static (points, index) => new CardScore { HashCode = index + 1, TotalScore = points })],
        BenchScore = new BenchScore { CardScores = [new CardScore { HashCode = 7, TotalScore = 16.5f }] },
    }));

    public bool IsReportable(Guid profileId) => true;

    public Task<OnlineAsyncResult> ReportName(Guid profileId) => Task.FromResult(OnlineAsyncResult.Done);

    /// <summary>
    /// Adding 1 keeps the first row from getting the empty Guid.
    /// </summary>
    private static Guid IdOf(int index) => new(index + 1, 0, 0, new byte[8]);

    private LeaderBoardScore RowAt(int index)
    {
        (string name, string avatar, int level) = _managers[index % _managers.Length];
        return new LeaderBoardScore
        {
            EventId = game.Event.Id,
            PlayerId = IdOf(index),
            PlayerName = name,
            PlayerAvatar = $"SP_Icon_Avatar_Profil_{avatar}",
            PlayerAvatarBackground = "1F6F78",
            ManagerLevel = (uint)level,
            Index = index,
            Position = index + 1,
            ProfileCount = Count,
            Score = PointsAt(index),
        };
    }

    /// <summary>
    /// Falls evenly from 171.6 at index 0 to about 0.02 at the last of 8412; index 4206 has 85.8.
    /// The float factor comes first, so nothing is lost to integer division. Earned lifts all rows
    /// alike and leaves their order as it is.
    /// </summary>
    private float PointsAt(int index) => Earned + 171.6f * (Count - index) / Count;
}
