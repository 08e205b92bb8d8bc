using Zarn.Online;

namespace Zarn.Community;

/// <summary>The community feed.</summary>
public interface ICommunityManager : IOnlineManager;
