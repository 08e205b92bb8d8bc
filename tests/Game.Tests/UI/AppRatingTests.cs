/*
 * Counts claims through AppRating.CountClaim, whose result says whether to ask for a rating now,
 * with a new ClientStage for each test.
 */
using Zarn.Results;
using Zarn.Storage;

namespace Zarn.Game.Tests.UI;

public sealed class AppRatingTests
{
    [Fact]
    public void Players_are_asked_after_their_first_fifth_and_ninth_claim_and_not_twice_a_day()
    {
        using ClientStage client = new();
        List<int> asked = [];
        for (int claim = 1; claim <= 12; claim++)
        {
            if (AppRating.CountClaim())
            {
                asked.Add(claim);
                // More claims on the same day don't count.
                Assert.False(AppRating.CountClaim());
            }
            // 25 hours, in 25 frames of an hour each, make sure that the next claim falls on
            // another day.
            client.Run(TimeSpan.FromHours(25).TotalSeconds, frame: 3600);
        }
        Assert.Equal([1, 5, 9], asked);
    }

    [Fact]
    public void An_unreadable_date_of_the_last_rating_is_ignored()
    {
        using ClientStage client = new();
        // This text can't be read as the stored date, and the first claim must still ask.
        LiteLocalStorageManager.SaveString("last_time_reviewed", "31.12.2025 kl. 14");
        Assert.True(AppRating.CountClaim());
    }
}
