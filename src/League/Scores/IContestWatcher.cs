using Zarn.League.Events;
using Zarn.League.Storage;

namespace Zarn.League.Scores;

/// <summary>An area that is told when an event has ended and its ranking is final.</summary>
internal interface IContestWatcher
{
    /// <param name="missed">Whether it ended while the league was closed.</param>
    void Ended(Db db, Contest contest, Ranking ranking, bool missed);
}
