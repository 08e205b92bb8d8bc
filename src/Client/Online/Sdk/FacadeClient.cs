using Zarn.Core;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Opens and ends the session.</summary>
public sealed class FacadeClient : PlatformClient
{
    /// <summary>For players whose country isn't known.</summary>
    public const string UnknownCountry = "default";

    internal FacadeClient(ServicesClient services) : base("facade", RequestType.Generic, services)
    {
    }

    /// <summary>
    /// Signs the player in. A session that is open already stays open until this has succeeded. One that has ended isn't renewed while another
    /// device plays with the account.
    /// </summary>
    /// <param name="credentials">The user of this device, and how to open the profile.</param>
    /// <param name="countryCode">The player's country, or <see cref="UnknownCountry"/>.</param>
    public ServicesRequest<Session> CreateSession(PlayerCredentials credentials, string countryCode = UnknownCountry)
    {
        Session? replaced = Services.Session;
        return Write<Session>("createSession", new
        {
            Credentials = credentials,
            ApplicationParametersGroups = Array.Empty<string>(),
            SpaceParametersGroups = SpaceParameterGroupName.All,
            PreviousEventSessions = UnsentSignals.Of(credentials.MobileUserId, Services.Events),
            ConnectionMetadata = "",
            // Without this, the league would tell the old session that another device has signed in.
            ReplacesSessionId = replaced?.SessionId,
            Population = new { OnlineBuildSettings.Stage, CountryCode = countryCode },
        }) with
        {
            Access = RequestAccess.Application,
            Answered = session => Services.Open(session, credentials.MobileUserId),
            Refused = refusal =>
            {
                if (replaced is not null && refusal.Code == ErrorDetails.SignedInElsewhere)
                    Services.Lose(replaced, isOpenElsewhere: true);
            },
        };
    }

    /// <summary>Signs the player out.</summary>
    public ServicesRequest<EmptyResult> DeleteSession() => Write<EmptyResult>("deleteSession", new { }) with { EndsSession = true, Answered = _ => Services.Close() };

    /// <summary>Ends a session that has been replaced by another one.</summary>
    public ServicesRequest<EmptyResult> DeleteSession(Session replaced) =>
        Write<EmptyResult>("deleteSession", new { }) with { Session = replaced, EndsSession = true };
}
