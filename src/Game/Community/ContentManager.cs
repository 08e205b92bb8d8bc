namespace Zarn.Community;

/// <summary>News, statuses and projections of athletes. Does nothing so far.</summary>
internal sealed class ContentManager : IContentManager;
