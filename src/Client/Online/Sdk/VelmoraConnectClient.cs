using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Signs in to an account with its name and password.</summary>
public sealed class VelmoraConnectClient : PlatformClient
{
    internal VelmoraConnectClient(ServicesClient services) : base("velmoraConnect", RequestType.Authentication, services)
    {
    }

    /// <param name="name">The account's name.</param>
    /// <param name="password">Its password.</param>
    /// <param name="create">Whether to make a new account instead of opening one.</param>
    public ServicesRequest<AccountLink> LaunchVelmoraConnectAuthentication(string name, string password, bool create) =>
        Write<AccountLink>("launchVelmoraConnectAuthentication", new { Name = name, Password = password, Create = create, LoginOnly = false });
}
