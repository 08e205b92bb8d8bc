using System.Net.Http.Headers;
using Zarn.Online;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Shows a service who asks.</summary>
public interface IAuthHandler
{
    /// <summary>Adds to a request what the service wants to see.</summary>
    Task HandleAuth(HttpRequestMessage message, CancellationToken cancellationToken);
}

/// <summary>Asks in the name of the player who is signed in.</summary>
/// <param name="getSession">His session as it is now.</param>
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
