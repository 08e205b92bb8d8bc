using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>Standings and final scores.</summary>
public interface ILeagueInfoManager : IOnlineManager;
