using Zarn.League.Events;
using Zarn.League.Storage;

namespace Zarn.League.Lineups;

/// <summary>Knows the line-ups of managers who aren't players.</summary>
internal interface IOtherLineups
{
    /// <summary>What one of them fields in an event, in the form of a player's line-up; null when he doesn't take part.</summary>
    Lineup? LineupOf(Db db, Contest contest, Guid profile);
}
