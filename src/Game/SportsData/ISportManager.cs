using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>The season: its schedule and the state of its games.</summary>
public interface ISportManager : IOnlineManager;
