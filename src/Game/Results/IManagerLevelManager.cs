using Zarn.Online;

namespace Zarn.Results;

/// <summary>The manager's level and the way to the next one.</summary>
public interface IManagerLevelManager : IOnlineManager;
