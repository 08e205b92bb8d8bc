/*
 * Builds the read request for the places of chosen players in one named leaderboard of the current
 * space, with the whole answer parsed as a LeaderboardInfo.
 */
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Rankings over more than one event.</summary>
public sealed class LeaderboardClient : PlatformClient
{
    internal LeaderboardClient(ServicesClient services) : base("leaderboard", RequestType.Generic, services)
    {
    }

    public ServicesRequest<LeaderboardInfo> RequestLeaderboardProfiles(string leaderboardName, IReadOnlyList<Guid> profileIds) =>
        Read<LeaderboardInfo>("requestLeaderboardProfiles", new { LeaderboardName = leaderboardName, ProfileIds = profileIds, Services.SpaceId });
}
