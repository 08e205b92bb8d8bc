using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The player's own profile, and a look at those of others.</summary>
public interface IProfileManager : IOnlineManager
{
    /// <summary>The profiles of managers by their ids. Whom the league doesn't know is left out.</summary>
    Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> RequestProfilesAsync(IReadOnlyCollection<Guid> requestedProfiles, CancellationToken cancellationToken);
}
