using Zarn.Core;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Opens and ends the session.</summary>
public sealed class FacadeClient : PlatformClient
{
    /// <summary>For players whose country nobody knows.</summary>
    public const string UnknownCountry = "default";

    internal FacadeClient(ServicesClient services) : base("facade", RequestType.Generic, services)
    {
    }

    /// <summary>Signs the player in.</summary>
    /// <param name="credentials">Who it is.</param>
    /// <param name="countryCode">Where the player is, or <see cref="UnknownCountry"/>.</param>
    /// <param name="previousEventSessions">Signals of an earlier session that nobody has sent yet.</param>
    /// <param name="replacesSessionId">The session that this device gives up for the new one.</param>
    public ServicesRequest<Session> CreateSession(
        PlayerCredentials credentials, string countryCode = UnknownCountry, string? previousEventSessions = null, Guid? replacesSessionId = null) =>
        Write<Session>("createSession", new
        {
            Credentials = credentials,
            ApplicationParametersGroups = Array.Empty<string>(),
            SpaceParametersGroups = SpaceParameterGroupName.All,
            PreviousEventSessions = previousEventSessions,
            ConnectionMetadata = "",
            ReplacesSessionId = replacesSessionId,
            Population = new { OnlineBuildSettings.Stage, CountryCode = countryCode },
        }).Then(session => Services.Open(session, credentials.MobileUserId));

    public ServicesRequest<EmptyResult> DeleteSession() => Write<EmptyResult>("deleteSession", new { }).Then(_ => Services.Close());
}
