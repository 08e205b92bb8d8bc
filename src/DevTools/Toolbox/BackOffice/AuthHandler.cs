using System.Net.Http.Headers;
using Zarn.Online;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Adds authentication to requests.</summary>
public interface IAuthHandler
{
    /// <summary>Adds what the service needs to recognise the sender.</summary>
    Task HandleAuth(HttpRequestMessage message, CancellationToken cancellationToken);
}

/// <summary>Makes the header that names the sender, for requests that are built elsewhere.</summary>
public interface IAuthHeaderProvider
{
    Task<AuthenticationHeaderValue> GetAuthenticationHeaderValue(CancellationToken cancellationToken);
}

/// <summary>Names the signed-in player as the sender.</summary>
/// <param name="getSession">Returns the player's current session.</param>
public sealed class VelGatewayAuthProvider(Func<Session?> getSession) : IAuthHeaderProvider
{
    public Task<AuthenticationHeaderValue> GetAuthenticationHeaderValue(CancellationToken cancellationToken)
    {
        Session session = getSession() ?? throw new InvalidOperationException("Nobody is signed in.");
        return Task.FromResult(new AuthenticationHeaderValue("vel_v1", $"t={session.Ticket}"));
    }
}

/// <summary>Authenticates requests as the signed-in player.</summary>
/// <param name="getSession">Returns the player's current session.</param>
public sealed class VelGatewayAuthHandler(Func<Session?> getSession) : IAuthHandler
{
    private const string ApplicationHeader = "Vel-AppId";

    private readonly VelGatewayAuthProvider _provider = new(getSession);

    public async Task HandleAuth(HttpRequestMessage message, CancellationToken cancellationToken)
    {
        ArgumentNullException.ThrowIfNull(message);
        message.Headers.Authorization = await _provider.GetAuthenticationHeaderValue(cancellationToken).ConfigureAwait(false);
        if (!message.Headers.Contains(ApplicationHeader))
            message.Headers.Add(ApplicationHeader, $"{WireIds.Application}");
    }
}
