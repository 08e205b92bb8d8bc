using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>The events that scores and rankings are about. Whoever manages the events tells them.</summary>
public interface IScoredEvents : IOnlineManager
{
    IReadOnlyList<IScoredEvent> ScoredEvents { get; }
}

/// <summary>An event, as far as its scores and rankings go.</summary>
public interface IScoredEvent
{
    Guid Id { get; }

    /// <summary>The line-up of the player; absent when they don't take part.</summary>
    Guid? LineupId { get; }

    /// <summary>Whether its scores are final.</summary>
    bool IsOver { get; }

    bool HasGame(GameId gameId);
}
