using Zarn.League.Games;

namespace Zarn.League.Events;

/// <summary>Knows the rivals in an event, and so how many points it takes to do well.</summary>
internal interface IContestField
{
    /// <summary>The points that an average line-up can expect, with its coach but without modifiers.</summary>
    double Expected(Contest contest, WeekForecast forecast);
}
