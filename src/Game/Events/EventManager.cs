using Zarn.Online;
using Zarn.SportsData;

namespace Zarn.Events;

/// <summary>The events of the week and the player's line-ups. So far there are none.</summary>
internal sealed class EventManager(OnlineSDK online) : IEventManager
{
    public IReadOnlyList<IScoredEvent> ScoredEvents => [];

    public Task StartGameplay()
    {
        online.SetConfigFlag(OnlineRequiredConfig.Events);
        return Task.CompletedTask;
    }
}
