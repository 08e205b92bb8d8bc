using Zarn.Online;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData;

/// <summary>Standings and final scores. Of each kind only the last answer is kept.</summary>
public interface ILeagueInfoManager : IOnlineManager
{
    IReadOnlyList<Standing> Standings { get; }

    IReadOnlyList<MatchScore> FinalScores { get; }

    IReadOnlyList<MatchScore> WeekScores { get; }

    Task<OnlineAsyncResult<List<Standing>>> GetStandings(int seasonYear, Season seasonType, CancellationToken cancellationToken);

    /// <summary>The scores of all games of the year that are over.</summary>
    Task<OnlineAsyncResult<List<MatchScore>>> GetFinalScores(int seasonYear, CancellationToken cancellationToken);

    /// <summary>The scores of a week, running games included.</summary>
    Task<OnlineAsyncResult<List<MatchScore>>> GetWeekScores(int seasonYear, Season seasonType, int week, CancellationToken cancellationToken);
}
