using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>What knows who plays here, each with what it needs.</summary>
internal sealed class AccountsManagers
{
    public AccountsManagers(OnlineSDK online, BasicManagers basics, IRestart? game)
    {
        Files = new CdnService(online);
        Profiles = new ProfileManager(online, basics.Notices, basics.Cache);
        Privileges = new PrivilegeManager(online);
        Sanctions = new SanctionManager(online, Privileges, basics.Notices);
        Sessions = new SessionService(online, game, basics.Notices, Profiles, basics.Parameters);
        Accounts = new AccountService(online, game, Sessions);
        Concurrent = new ConcurrentConnectionManager(Sessions, game);
    }

    public CdnService Files { get; }

    public ProfileManager Profiles { get; }

    public PrivilegeManager Privileges { get; }

    public SanctionManager Sanctions { get; }

    public SessionService Sessions { get; }

    public AccountService Accounts { get; }

    public ConcurrentConnectionManager Concurrent { get; }
}
