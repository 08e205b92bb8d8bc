using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>The points of line-ups.</summary>
public interface IDeckScoreManager : IOnlineManager;
