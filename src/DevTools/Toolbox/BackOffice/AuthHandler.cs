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

/// <summary>Authenticates requests as the signed-in player.</summary>
/// <param name="getSession">Returns the player's current session.</param>
public sealed class VelGatewayAuthHandler(Func<Session?> getSession) : IAuthHandler
{
    private const string ApplicationHeader = "Vel-AppId";

    public Task HandleAuth(HttpRequestMessage message, CancellationToken cancellationToken)
    {
        ArgumentNullException.ThrowIfNull(message);
        Session session = getSession() ?? throw new InvalidOperationException("Nobody is signed in.");
        message.Headers.Authorization = new AuthenticationHeaderValue("vel_v1", $"t={session.Ticket}");
        if (!message.Headers.Contains(ApplicationHeader))
            message.Headers.Add(ApplicationHeader, $"{WireIds.Application}");
        return Task.CompletedTask;
    }
}
