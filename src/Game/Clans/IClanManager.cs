using Zarn.Online;

namespace Zarn.Clans;

/// <summary>Clubs and the player's place in one.</summary>
public interface IClanManager : IOnlineManager;
