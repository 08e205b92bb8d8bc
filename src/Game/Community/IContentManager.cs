using Zarn.Online;

namespace Zarn.Community;

/// <summary>News, statuses and projections of athletes.</summary>
public interface IContentManager : IOnlineManager;
