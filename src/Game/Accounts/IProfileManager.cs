using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The player's own profile, and a look at those of others.</summary>
public interface IProfileManager : IOnlineManager;
