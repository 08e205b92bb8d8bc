using Zarn.Online;

namespace Zarn.Platform;

/// <summary>The way to the support desk.</summary>
public interface ISupportManager : IOnlineManager;
