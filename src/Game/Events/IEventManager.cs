using Zarn.SportsData;

namespace Zarn.Events;

/// <summary>The events of the week and the player's line-ups.</summary>
public interface IEventManager : IScoredEvents
{
    /// <summary>Raised on the main thread when the league has accepted a line-up.</summary>
    event Action? OnRegisterLineupFinished;
}
