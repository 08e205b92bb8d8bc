using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Pennants;

namespace Zarn.Results.Rankings;

/// <summary>Data about the managers in a ranking, and the way to report their names.</summary>
public interface IOtherManagers
{
    /// <summary>Whether this is the player's own id.</summary>
    bool IsSelf(Guid profileId);

    /// <summary>A manager's level; 0 while unknown.</summary>
    uint GetLevel(LeaderBoardScore manager);

    /// <summary>The level as text, such as "Level 14" or "Level –".</summary>
    TextData GetLevelText(LeaderBoardScore manager) => Texts.Level_Level(GetLevel(manager) is > 0 and var level ? TextData.Value(level) : TextData.Literal("–"));

    /// <summary>The pennant of the player's own club if a manager is a member of it; null for all others.</summary>
    PennantLook? GetPennant(Guid profileId);

    /// <summary>A manager's line-up in an event.</summary>
    Task<OnlineAsyncResult<EventLineup>> GetLineup(Guid eventId, Guid profileId, CancellationToken cancellationToken);

    /// <summary>The score of that line-up.</summary>
    Task<OnlineAsyncResult<DeckScoreHistory>> GetDeckScore(Guid eventId, Guid profileId, CancellationToken cancellationToken);

    /// <summary>Whether the player can report a manager's name, which is possible once.</summary>
    bool IsReportable(Guid profileId);

    /// <summary>Reports a manager's name as offensive.</summary>
    Task<OnlineAsyncResult> ReportName(Guid profileId);
}
