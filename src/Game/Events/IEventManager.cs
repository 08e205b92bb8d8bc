using Zarn.SportsData;

namespace Zarn.Events;

/// <summary>The events of the week and the player's line-ups.</summary>
public interface IEventManager : IScoredEvents;
