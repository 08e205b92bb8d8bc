using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Pennants;

namespace Zarn.Results.Rankings;

/// <summary>The managers in a ranking: what one may know of them, and what one can do about them.</summary>
public interface IOtherManagers
{
    /// <summary>Whether it is the player.</summary>
    bool IsSelf(Guid profileId);

    /// <summary>A manager's level; 0 when nobody knows it.</summary>
    uint GetLevel(LeaderBoardScore manager);

    /// <summary>"Level 14" or "Level –".</summary>
    TextData GetLevelText(LeaderBoardScore manager) => Texts.Level_Level(GetLevel(manager) is > 0 and var level ? TextData.Value(level) : TextData.Literal("–"));

    /// <summary>The pennant of the player's own club, for those who are in it too; absent for everybody else.</summary>
    PennantLook? GetPennant(Guid profileId);

    /// <summary>The line-up that a manager has sent into an event.</summary>
    Task<OnlineAsyncResult<EventLineup>> GetLineup(Guid eventId, Guid profileId, CancellationToken cancellationToken);

    /// <summary>What that line-up has earned.</summary>
    Task<OnlineAsyncResult<DeckScoreHistory>> GetDeckScore(Guid eventId, Guid profileId, CancellationToken cancellationToken);

    /// <summary>Whether the player can complain about a manager's name, which is possible once.</summary>
    bool IsReportable(Guid profileId);

    /// <summary>Complains about a manager's name.</summary>
    Task<OnlineAsyncResult> ReportName(Guid profileId);
}
