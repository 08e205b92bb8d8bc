namespace Zarn.Community;

/// <summary>The community feed. Does nothing so far.</summary>
internal sealed class CommunityManager : ICommunityManager;
