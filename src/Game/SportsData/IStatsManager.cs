using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>Players' statistics.</summary>
public interface IStatsManager : IOnlineManager;
