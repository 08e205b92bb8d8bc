/*
 * Keeps one record per athlete id and merges rows from several sources into it. A merge stores a
 * copy of the record with only its own parts replaced, and starts a new record for an id not seen
 * before. Rankings are the exception: they go only to athletes who already have expected points,
 * so projections must be taken before ranks.
 */
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.News;

/// <summary>Combines the data about athletes from different files. What a file doesn't mention stays as it was.</summary>
internal sealed class AthleteInfos
{
    private readonly Dictionary<Guid, PlayerInfo> _athletes = [];

    public int Count => _athletes.Count;

    public PlayerInfo? Find(Guid athlete) => _athletes.GetValueOrDefault(athlete);

    /// <param name="week">The week of the expected points.</param>
    /// <param name="projections">A row for each athlete.</param>
    /// <param name="placeAgainst">Tells whether the game against a team is at home or on the road.</param>
    public void Take(WeekInfosBase week, List<PlayerProjection> projections, Func<TeamId, PlayerInfoMatch.Place> placeAgainst)
    {
        foreach (PlayerProjection row in Known(projections, row => row.ZarnId))
        {
            PlayerInfo known = Of(row.ZarnId);
            // The row brings no ranking list, so the old one is carried over and stays until the
            // next ranks replace it.
            _athletes[row.ZarnId] = known with
            {
                Position = row.Position,
                Projection = new PlayerInfoProjection(
                    $"{week.SeasonYear}{week.Season}", week.Week, row.FantasyPointsPPR, row.FantasyPointRanking, known.Projection?.ProjectedRankingList ?? []),
                NextMatch = new PlayerInfoMatch(row.OpponentId, placeAgainst(row.OpponentId), row.OpponentPositionRank),
            };
        }
    }

    public void Take(List<PlayerStatus> statuses)
    {
        foreach (PlayerStatus row in Known(statuses, row => row.ZarnId))
            _athletes[row.ZarnId] = Of(row.ZarnId) with { Status = row.Status };
    }

    /// <summary>Gives each athlete with expected points the ranking of his position.</summary>
    public void Take(IReadOnlyDictionary<string, List<PlayerProjectionRank>> ranks)
    {
        Dictionary<string, PlayerInfoRank[]> byPosition = ranks.ToDictionary(position => position.Key, position => WithSharedPlaces(position.Value));
        foreach ((Guid id, PlayerInfo athlete) in _athletes.ToList())
        {
            // Athletes known only from a status or from news have no projection and are skipped. A
            // position that is missing from the ranks keeps its old list.
            if (athlete.Projection is { } projection && byPosition.TryGetValue(athlete.Position, out PlayerInfoRank[]? ranking))
                _athletes[id] = athlete with { Projection = projection with { ProjectedRankingList = ranking } };
        }
    }

    public void Take(Guid athlete, List<PlayerNews> news) => _athletes[athlete] = Of(athlete) with { News = news };

    /// <summary>
    /// A place counts as shared when a neighbouring row has the same one, so equal places must
    /// stand next to each other: 1, 2, 2, 4 gives false, true, true, false. Beyond either end of
    /// the list the lookup yields null instead of failing.
    /// </summary>
    private static PlayerInfoRank[] WithSharedPlaces(List<PlayerProjectionRank> rows) =>
    [
        .. rows.Select((row, i) => new PlayerInfoRank(row.ZarnId, row.FantasyPointPPR, row.FantasyPointRanking,
            IsShared: rows.ElementAtOrDefault(i - 1)?.FantasyPointRanking == row.FantasyPointRanking
                || rows.ElementAtOrDefault(i + 1)?.FantasyPointRanking == row.FantasyPointRanking)),
    ];

    /// <summary>
    /// Rows without an id would all be merged into one athlete under the empty id, so they are
    /// dropped and counted in a warning.
    /// </summary>
    private static List<T> Known<T>(List<T> rows, Func<T, Guid> athleteOf)
    {
        List<T> known = rows.FindAll(row => athleteOf(row) != Guid.Empty);
        if (known.Count < rows.Count)
            Logger.WarningAll(LogCategory.ContentManager, "{0} of {1} {2} are about nobody", rows.Count - known.Count, rows.Count, typeof(T).Name);
        return known;
    }

    private PlayerInfo Of(Guid athlete) => Find(athlete) ?? new PlayerInfo { ZarnId = athlete };
}
