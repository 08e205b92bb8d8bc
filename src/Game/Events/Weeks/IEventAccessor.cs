using Zarn.Online;

namespace Zarn.Events.Weeks;

/// <summary>A place where the events of a week are published.</summary>
internal interface IEventAccessor
{
    /// <summary>A week without events is none that failed.</summary>
    Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken);

    /// <summary>What is kept of the week is out of date.</summary>
    void Forget(EventWeekData week);
}
