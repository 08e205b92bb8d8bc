/*
 * Checks that point thresholds accumulate by tier Order, not by list position.
 */
using Zarn.Clans.Chests;

namespace Zarn.Game.Tests.Clans;

public sealed class ClanChestTests
{
    [Fact]
    public void Tiers_add_up_in_their_order()
    {
        ClanChest chest = new()
        {
            TierInterval = 100,
            Tiers = [new() { Order = 3 }, new() { Order = 1, CustomTierInterval = 50 }, new() { Order = 2 }],
        };

        // Sums run 50, then 150, then 250; index -1 gives 0 and 9 stays at 250.
        Assert.Equal([0, 50, 150, 250, 250], new[] { -1, 0, 1, 2, 9 }.Select(chest.GetRequiresPoint));
        Assert.Equal(250, chest.GetFinalProgression());
    }
}
