using Zarn.Online;

namespace Zarn.Events.Weeks;

/// <summary>A place from which the events of a week can be read.</summary>
internal interface IEventAccessor
{
    /// <summary>Reads the events. A week without events gives an empty list, not a failure.</summary>
    Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken);

    /// <summary>Drops what is cached of a week.</summary>
    void Forget(EventWeekData week);
}
