using Zarn.League.Games;

namespace Zarn.League.Events;

/// <summary>Knows who else takes part in events, and so how hard they are.</summary>
internal interface IContestField
{
    /// <summary>What an average line-up in the event can expect with its coach, but without modifiers.</summary>
    double Expected(Contest contest, WeekForecast forecast);
}
