namespace Zarn.Chat;

/// <summary>The chat of the player's club. Does nothing so far.</summary>
internal sealed class ChatManager : IChatManager;
