using Zarn.League.World;

namespace Zarn.League.Migrations;

/// <summary>All migrations since the first version, in their order.</summary>
internal sealed class Steps(LeagueWorld world, LeagueOptions options)
{
    /// <summary>
    /// A file holds the number of steps that it has been through. So steps are never removed, and new ones are added at the end. New
    /// tables need no step.
    /// </summary>
    public IMigration[] All
    {
        get
        {
            var old = new Lazy<AthletesOf2025>();
            return
            [
                new GamesKeepTheirPlays(world, old, options),
                new LineupsKeepTheirCards(old),
                new RivalsShowTheirColours(world),
                new CardsChangeNumbers(),
                new PurchasesKeepTheirGoods(),
                new DevicesAreHidden(),
                new NamesAreSeen(),
                new EveryEventCounts(),
                new SessionsKnowTheLast(),
            ];
        }
    }
}
