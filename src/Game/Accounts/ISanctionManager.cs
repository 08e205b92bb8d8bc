using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>What moderation has taken from the player.</summary>
public interface ISanctionManager : IOnlineManager;
