namespace Zarn.Community;

/// <summary>Which news the player has read. Does nothing so far.</summary>
internal sealed class NewsEventManager : INewsEventManager;
