/*
 * Disturbs the early request for the catalog and then lets a Shopper compare what the player has
 * with what the league says. Disturbances sets the trouble on one route and Calm ends it. SignIn
 * alone is enough to start loading ahead, and ComeIn takes the player on to the menu, so whatever
 * a test does between the two happens while an early catalog is there or on its way.
 */
using System.IO.Compression;
using System.Text;
using Zarn.Game.Tests.Online;
using Zarn.League.Hosting;
using Zarn.Online;

namespace Zarn.Game.Tests.Store;

/// <summary>The catalog is loaded while the player is still on the way to the menu. Whatever happens then, the menu has the right cards.</summary>
public sealed class CatalogTests
{
    private const string Route = "items/all";

    [Theory]
    [InlineData("late")]
    [InlineData("refused")]
    [InlineData("unanswered")]
    [InlineData("unreadable")]
    public void When_the_catalog_cannot_be_loaded_ahead_the_usual_request_follows_in_silence(string trouble)
    {
        using OnlinePlay play = new();
        Disturbances league = play.League.Disturbances;
        // Each trouble hits one request only, so the usual one that follows gets a proper answer.
        switch (trouble)
        {
            case "late": league.Delay(Route, TimeSpan.FromMinutes(5), times: 1); break;
            case "refused": league.Refuse(Route, times: 1, status: 403); break;
            case "unanswered": league.CutOff(Route, times: 1); break;
            case "unreadable": league.Garble(Route, times: 1); break;
        }

        play.ComeIn();

        new Shopper(play).HasWhatTheLeagueSays();
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Level >= LogLevel.Warning && entry.Category is LogCategory.Store or LogCategory.Online);
    }

    [Fact]
    public void Who_signs_in_next_gets_nothing_that_was_loaded_for_the_last_one()
    {
        using OnlinePlay play = new();
        Disturbances league = play.League.Disturbances;
        league.Rewrite(Route, static _ => EmptyCatalog());
        Guid last = play.SignIn().ProfileId;
        // Waits until the log shows the request for the route. Without this, Calm could come first
        // and the early load would receive the right catalog, leaving nothing to detect.
        play.Until(() => play.Log.Entries.Any(static entry => entry.Category == LogCategory.RequestManager && entry.Message.Contains(Route, StringComparison.Ordinal)));
        // With another account in the same start.
        league.Calm();
        play.ComeIn();
        Assert.NotEqual(last, play.Online.ProfileId);
        new Shopper(play).HasWhatTheLeagueSays();

        // After leaving while the catalog is on its way.
        league.Rewrite(Route, static _ => EmptyCatalog());
        // The delay keeps the empty catalog on its way while the player leaves, so it belongs to a
        // session that is already over.
        league.Delay(Route, TimeSpan.FromSeconds(1));
        play.Restart();
        play.SignIn();
        play.Restart();
        league.Calm();
        play.ComeIn();
        new Shopper(play).HasWhatTheLeagueSays();

        // In another league.
        play.Restart();
        // The early catalog is empty again, and the move to another league comes after signing in.
        // A catalog kept across the move would leave the shopper without cards.
        play.League.Disturbances.Rewrite(Route, static _ => EmptyCatalog());
        play.SignIn();
        play.MoveLeague();
        play.ComeIn();
        new Shopper(play).HasWhatTheLeagueSays();
    }

    private static string EmptyCatalog()
    {
        using MemoryStream packed = new();
        // The inner block ends before the bytes are taken, because GZipStream writes its last data
        // on disposal. Otherwise the packed catalog would be cut short and test unreadable data
        // instead of an empty list.
        using (GZipStream packing = new(packed, CompressionLevel.Fastest))
            packing.Write(Encoding.UTF8.GetBytes("""{"Items":[]}"""));
        return $$"""{"compressedItems":"{{Convert.ToBase64String(packed.ToArray())}}"}""";
    }
}
