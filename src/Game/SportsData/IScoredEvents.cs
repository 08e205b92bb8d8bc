using Zarn.Online;

namespace Zarn.SportsData;

/// <summary>The events that scores and rankings are about. The event manager implements it.</summary>
public interface IScoredEvents : IOnlineManager
{
    IReadOnlyList<IScoredEvent> ScoredEvents { get; }
}

/// <summary>The part of an event that scores and rankings need.</summary>
public interface IScoredEvent
{
    Guid Id { get; }

    /// <summary>The player's line-up; null when they don't take part.</summary>
    Guid? LineupId { get; }

    /// <summary>Whether its scores are final.</summary>
    bool IsOver { get; }

    bool HasGame(GameId gameId);
}
