using Zarn.Online;

namespace Zarn.Results;

/// <summary>The player's place in the season.</summary>
public interface ISeasonalLeaderboardManager : IOnlineManager;
