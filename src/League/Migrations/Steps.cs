using Zarn.League.World;

namespace Zarn.League.Migrations;

/// <summary>All that has changed in the form of the league's file since the first version, in its order.</summary>
internal sealed class Steps(LeagueWorld world, LeagueOptions options)
{
    /// <summary>
    /// A file's number says how many of them it has been through, so they stay for good and new ones come at the end. Tables that are
    /// new altogether need none.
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
            ];
        }
    }
}
