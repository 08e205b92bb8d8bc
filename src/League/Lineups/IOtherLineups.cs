using Zarn.League.Events;
using Zarn.League.Storage;

namespace Zarn.League.Lineups;

/// <summary>Knows the line-ups of rivals.</summary>
internal interface IOtherLineups
{
    /// <summary>A rival's line-up in an event, in the form of a player's; null when he doesn't take part.</summary>
    Lineup? LineupOf(Db db, Contest contest, Guid profile);
}
