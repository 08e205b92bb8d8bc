/*
 * Creates the account managers in the constructor, passes each through the SDK's Add and keeps the
 * result in a read-only property. Some managers take earlier ones as arguments, so the statements
 * must stay in order of dependence.
 */
using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The managers that know who the player is, each made with what it needs.</summary>
internal sealed class AccountsManagers
{
    public AccountsManagers(OnlineSDK online, BasicManagers basics, IRestart? game)
    {
        Files = online.Add(new CdnService(online));
        Profiles = online.Add(new ProfileManager(online, basics.Errands, basics.Notices, basics.Cache));
        Privileges = online.Add(new PrivilegeManager(online));
        Sanctions = online.Add(new SanctionManager(online, Privileges, basics.Notices));
        // Needs Profiles, and is itself handed to Accounts and Concurrent: if it were assigned
        // after them, they would receive null.
        Sessions = online.Add(new SessionService(online, game, basics.Notices, Profiles));
        Accounts = online.Add(new AccountService(online, basics.Errands, game, Sessions));
        Concurrent = online.Add(new ConcurrentConnectionManager(Sessions, game));
    }

    public CdnService Files { get; }

    public ProfileManager Profiles { get; }

    public PrivilegeManager Privileges { get; }

    public SanctionManager Sanctions { get; }

    public SessionService Sessions { get; }

    public AccountService Accounts { get; }

    public ConcurrentConnectionManager Concurrent { get; }
}
