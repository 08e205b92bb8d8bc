/*
 * Plays a second device by sending requests to the league through a client of its own, past the
 * game under test. SignIn has to come first, because it sets the user whose session GoOn renews.
 * Requests sent through the private Send fail the test at once when they are refused.
 */
using Zarn.Accounts;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Accounts;

/// <summary>A second device in the same league.</summary>
internal sealed class OtherDevice(Uri league) : IDisposable
{
    private readonly ServicesClient _services = new($"{league}sdk/v1", new ZarnHttpClient(static () => "en-US"), new MobileUsersStorage($"{league}"));

    private Guid _user;

    public bool IsConnected => _services is { HasValidSession: true, IsOpenElsewhere: false };

    public async Task<Session> SignIn(AccountCredentials account)
    {
        // The account can only be asked for within a session, so a throwaway user opens one first.
        // The link then gives the player and the ticket with which a new user opens the account's
        // session.
        await Send(_services.Facade.CreateSession(new PlayerCredentials(Guid.NewGuid())));
        AccountLink link = await Send(_services.VelmoraConnect.LaunchVelmoraConnectAuthentication(account.Name, account.Password, account.Create));
        _user = Guid.NewGuid();
        return await Send(_services.Facade.CreateSession(new PlayerCredentials(_user, link.RoamingProfileId, link.RememberMeTicket)));
    }

    /// <summary>Renews the session by itself, as after a long sleep. False when another device has the account.</summary>
    public async Task<bool> GoOn()
    {
        // Sent past the checking Send, because a refusal is a possible outcome here and is read
        // from IsOpenElsewhere.
        await _services.Send(_services.Facade.CreateSession(new PlayerCredentials(_user)), CancellationToken.None);
        return !_services.IsOpenElsewhere;
    }

    public Task DeleteAccount() => Send(_services.User.DeleteAccount(isGuest: false));

    public void Dispose() => _services.Dispose();

    private async Task<T> Send<T>(ServicesRequest<T> request) where T : notnull
    {
        OnlineQueuedAsyncResult<T> answer = await _services.Send(request, CancellationToken.None);
        Assert.True(answer.IsSuccess, $"{answer.Error}");
        return answer.Result;
    }
}
