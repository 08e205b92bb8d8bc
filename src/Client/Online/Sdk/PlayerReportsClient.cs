/*
 * Builds the request with which a player reports another one.
 */
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Reports about other players' behaviour.</summary>
public sealed class PlayerReportsClient : PlatformClient
{
    internal PlayerReportsClient(ServicesClient services) : base("playerReports", RequestType.Generic, services)
    {
    }

    /// <summary>
    /// Category and reason are nested under Report, while the reported player's id stands beside it
    /// as ProfileId.
    /// </summary>
    public ServicesRequest<EmptyResult> CreatePlayerReport(Guid reportedProfileId, Guid categoryId, string reason) =>
        Write<EmptyResult>("createPlayerReport", new { Report = new { CategoryId = categoryId, Reason = reason }, ProfileId = reportedProfileId });
}
