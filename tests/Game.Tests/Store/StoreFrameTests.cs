using System.Diagnostics;
using Zarn.Game.Tests.Online;
using Zarn.Store.Catalog;

namespace Zarn.Game.Tests.Store;

public sealed class StoreFrameTests
{
    private const double LongestAllowed = 8;
    private const int MostRounds = 10;

    /// <summary>Thousands of cards and packs are loaded while the first screens are animated.</summary>
    [Fact]
    [Trait("Category", "Measures")]
    public void The_whole_store_is_read_without_a_late_frame()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        List<double> longest = [];
        // The first rounds warm up, and other programs may slow the machine down, so the best round counts.
        while (longest.Count < MostRounds && !longest.Exists(frame => frame < LongestAllowed))
        {
            play.Restart();
            play.SignIn();
            longest.Add(LongestFrame(play, player));
            Assert.True(player.Store.Offers.Value.Count > 5000 && player.Catalog.SearchItems(EZarnItemTag.Player).Count() > 4000);
        }
        Assert.True(longest[^1] < LongestAllowed, $"The longest frame of each round, in milliseconds: {string.Join(' ', longest)}");
    }

    private static double LongestFrame(OnlinePlay play, Shopper player)
    {
        TimeSpan longest = TimeSpan.Zero;
        Task start = play.Universe.StartGameplay();
        while (!start.IsCompleted || !player.Store.DelayedOffersReady)
        {
            long begun = Stopwatch.GetTimestamp();
            play.Step();
            TimeSpan frame = Stopwatch.GetElapsedTime(begun);
            longest = frame > longest ? frame : longest;
            Thread.Sleep(1);
        }
        return longest.TotalMilliseconds;
    }
}
