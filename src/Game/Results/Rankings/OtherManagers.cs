using Zarn.Accounts;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Pennants;

namespace Zarn.Results.Rankings;

internal sealed class OtherManagers(OnlineSDK online, AccountsManagers accounts, EventsManagers events, ResultsManagers results) : IOtherManagers
{
    /// <summary>Finds the pennant of a member of the player's club. The clubs' area, which comes later, sets it.</summary>
    public Func<Guid, PennantLook?> PennantOf { private get; init; } = static _ => null;

    public bool IsSelf(Guid profileId) => online.IsSelf(profileId);

    /// <summary>A manager's level. The ranking holds levels from when it was made, so the player's own comes from a newer source.</summary>
    public uint GetLevel(LeaderBoardScore manager) => (IsSelf(manager.PlayerId) ? results.Levels.Progression.Value?.CurrentLevel : null) ?? manager.ManagerLevel;

    public PennantLook? GetPennant(Guid profileId) => PennantOf(profileId);

    public async Task<OnlineAsyncResult<EventLineup>> GetLineup(Guid eventId, Guid profileId, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<LineupList> found = await events.Events.GetOtherPlayersLineupForEvent(eventId, [profileId], cancellationToken);
        if (found.Failed)
            return found.Error;
        return found.Result.PlayerLineups is [var lineup, ..] ? lineup : ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.FetchOtherLineups);
    }

    public Task<OnlineAsyncResult<DeckScoreHistory>> GetDeckScore(Guid eventId, Guid profileId, CancellationToken cancellationToken) =>
        events.Scores.GetProfileDeckScoreAsync(eventId, profileId, cancellationToken);

    public bool IsReportable(Guid profileId) => accounts.Sanctions.IsPlayerReportable(profileId);

    public async Task<OnlineAsyncResult> ReportName(Guid profileId)
    {
        OnlineAsyncResult sent = await accounts.Profiles.ReportOffensiveName(profileId);
        if (sent.IsSuccess)
            accounts.Sanctions.ReportPlayer(profileId);
        return sent;
    }
}
