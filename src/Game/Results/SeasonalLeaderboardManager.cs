namespace Zarn.Results;

/// <summary>The player's place in the season. Does nothing so far.</summary>
internal sealed class SeasonalLeaderboardManager : ISeasonalLeaderboardManager;
