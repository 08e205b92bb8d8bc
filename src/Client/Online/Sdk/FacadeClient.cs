using Zarn.Core;
using Zarn.Online.Http;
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

    /// <summary>Signs the player in. Whoever was signed in before stays so until the league has agreed.</summary>
    /// <param name="credentials">Who it is.</param>
    /// <param name="countryCode">Where the player is, or <see cref="UnknownCountry"/>.</param>
    public ServicesRequest<Session> CreateSession(PlayerCredentials credentials, string countryCode = UnknownCountry) =>
        Write<Session>("createSession", new
        {
            Credentials = credentials,
            ApplicationParametersGroups = Array.Empty<string>(),
            SpaceParametersGroups = SpaceParameterGroupName.All,
            PreviousEventSessions = UnsentSignals.Of(credentials.MobileUserId, Services.Events),
            ConnectionMetadata = "",
            // The league ends that one without a word of somebody else having signed in.
            ReplacesSessionId = Services.Session?.SessionId,
            Population = new { OnlineBuildSettings.Stage, CountryCode = countryCode },
        }) with
        {
            Access = RequestAccess.Application,
            Answered = session => Services.Open(session, credentials.MobileUserId),
        };

    /// <summary>Signs the player out.</summary>
    public ServicesRequest<EmptyResult> DeleteSession() => Write<EmptyResult>("deleteSession", new { }) with { EndsSession = true, Answered = _ => Services.Close() };

    /// <summary>Ends a session that another one has taken the place of.</summary>
    public ServicesRequest<EmptyResult> DeleteSession(Session replaced) =>
        Write<EmptyResult>("deleteSession", new { }) with { Session = replaced, EndsSession = true };
}
