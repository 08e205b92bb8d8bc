using Zarn.Online;

namespace Zarn.Platform;

/// <summary>Advertisements and their rewards.</summary>
public interface IAdsManager : IOnlineManager;
