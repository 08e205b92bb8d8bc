using Zarn.Accounts.Sanctions;
using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>What moderation has taken from the player, and whom the player has reported to it.</summary>
public interface ISanctionManager : IOnlineManager
{
    /// <summary>Raised when moderation says something to the player. What the player may do is known anew by then.</summary>
    event Action<SanctionNotification>? OnSanctionChanged;

    /// <summary>Raised when <see cref="Sanctions"/> were fetched.</summary>
    event Action? OnSanctionRefreshed;

    IReadOnlyList<Sanction> Sanctions { get; }

    /// <summary>Asks the league anew, also for what the player may still do.</summary>
    Task<OnlineAsyncResult> Fetch(CancellationToken cancellationToken);

    /// <summary>Notes that the player has reported somebody, which they can do once until they sign out.</summary>
    void ReportPlayer(Guid playerId);

    /// <summary>Whether it is somebody else, who was not reported yet.</summary>
    bool IsPlayerReportable(Guid playerId);
}
