using Zarn.Online;

namespace Zarn.Community;

/// <summary>Which news the player has read.</summary>
public interface INewsEventManager : IOnlineManager;
