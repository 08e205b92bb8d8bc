using Zarn.Online;

namespace Zarn.Chat;

/// <summary>The chat of the player's club.</summary>
public interface IChatManager : IOnlineManager;
