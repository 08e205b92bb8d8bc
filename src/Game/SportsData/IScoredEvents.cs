using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>The events that scores and rankings are about. Whoever manages the events tells them.</summary>
public interface IScoredEvents : IOnlineManager
{
    IReadOnlyList<IScoredEvent> ScoredEvents { get; }
}
