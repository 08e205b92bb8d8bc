/*
 * Checks how the reading of posts is measured and reported to the league. Two tests play against
 * the league and count log entries with Told, which shows whether a report was sent and accepted.
 * The third needs no league: it puts a ReadingTime on a bare stage and moves the clock itself.
 */
using Zarn.Community;
using Zarn.Community.Posts;
using Zarn.Game.Tests.Online;
using Zarn.Platform;
using Zarn.Platform.Consent;

namespace Zarn.Game.Tests.Community;

public sealed class ReadingReportTests
{
    /// <summary>
    /// Names the request both when it is cut off and when its answers are counted in the log.
    /// </summary>
    private const string Route = "reportNewsImpression";

    private static readonly NewsImpressionData _read = new("post", "TextOnly - Text", 5);

    [Fact]
    public void Unsent_reading_reports_are_sent_when_the_same_player_comes_back()
    {
        Guid device = Guid.NewGuid();
        using OnlinePlay play = new();
        play.ComeIn(device);
        // Without consent nothing would be reported, and there would be no unsent report to keep.
        play.Universe.Platform.Agreement.UpdateSettings(new TrackingConsentResult(AnalyticsConsent: true));
        play.League.Disturbances.CutOff(Route);
        play.Universe.Community.Reports.SendCommunityImpressionEvent(_read);
        // The league calms down only after this, or the report could get through at the first
        // attempt.
        play.Until(() => Told(play, "Community") > 0);
        play.League.Disturbances.Calm();

        play.Restart();
        // Another player on the same client must not send the report that the first one left
        // behind.
        play.ComeIn(Guid.NewGuid());
        play.Step(100);
        Assert.Equal(0, Told(play, $"{Route}: 200"));
        // Reports survive a start that doesn't reach the main menu.
        play.Restart();
        play.SignIn(device);
        play.Restart();
        play.ComeIn(device);
        // The first device is back, so its report goes out, and the league accepts it once.
        play.Until(() => Told(play, $"{Route}: 200") == 1);
    }

    [Fact]
    public void Without_consent_no_reading_is_reported()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        play.Universe.Community.Reports.SendCommunityImpressionEvent(_read);
        play.Universe.Community.Reports.SendCommunityInteractionEvent(new NewsActionData("KTZ", "post", "TextOnly - Text", "https://zarn.example"));
        play.Step(100);
        Assert.Equal(0, Told(play, "/news/"));
    }

    [Fact]
    public void A_post_under_another_page_does_not_count_as_read()
    {
        using ClientStage client = new();
        List<uint> read = [];
        ReadingTime reading = new(read.Add);
        Element post = new() { Behaviours = [reading] };
        client.Stage.Root.Children.Add(post);
        reading.Begin();
        client.Run(5.5);
        post.Active = false;
        client.Run(60);
        post.Active = true;
        client.Run(3.5);
        reading.End();
        // Hiding the post closes one reading and showing it again opens the next, without another
        // Begin. The 60 hidden seconds count for neither, and only whole seconds are reported: 5.5
        // becomes 5 and 3.5 becomes 3.
        Assert.Equal([5u, 3u], read);
    }

    private static int Told(OnlinePlay play, string what) => play.Log.Entries.Count(entry => entry.Message.Contains(what, StringComparison.Ordinal));
}
