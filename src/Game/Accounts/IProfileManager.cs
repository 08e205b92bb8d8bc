using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>The player's own profile, and a look at those of others.</summary>
public interface IProfileManager : IOnlineManager
{
    /// <summary>How the player appears to others, wherever that was changed. Nothing until the league has told.</summary>
    ILive<ProfileData?> Profile { get; }

    /// <summary>Where the player is, as far as that is known.</summary>
    Location? Location { get; }

    /// <summary>Asks where the player is. Nobody has to be signed in for that.</summary>
    Task RequestIpLocation();

    /// <summary>
    /// Changes the player's name, look or both; what is absent stays as it is. After a refusal the old profile is in force everywhere, and
    /// the step in the code says what is wrong with the name.
    /// </summary>
    Task<OnlineAsyncResult<ProfileData>> UpdateProfile(string? name = null, PersonaObject? look = null);

    /// <summary>The profiles of managers by their ids. Whom the league doesn't know is left out.</summary>
    Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> RequestProfilesAsync(IReadOnlyCollection<Guid> requestedProfiles, CancellationToken cancellationToken);

    /// <summary>The manager of a name, whatever its letter case.</summary>
    Task<OnlineAsyncResult<Guid>> GetProfileIdFromNameAsync(string name, CancellationToken cancellationToken);

    /// <summary>Complains about another manager's name.</summary>
    Task<OnlineAsyncResult> ReportOffensiveName(Guid profileId, string reason = "");
}
