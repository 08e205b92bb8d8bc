using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>The rankings of events.</summary>
public interface ILeaderboardManager : IOnlineManager;
