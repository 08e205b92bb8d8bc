using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>Files of the content delivery.</summary>
public interface ICdnService : IOnlineManager;
