/*
 * Shows the player's event record, or an empty state if no event has been completed. The
 * constructor lays out the fixed parts once and gives them to a Fetched, which takes its data from
 * RequestStats and hands it to FillStats. That method fills the medals and the figures, and its
 * result tells whether there is anything to show. Stats that are known already are shown at once,
 * and a change in the level progression renews them.
 */
using Material.Icons;
using Zarn.Online.Parameters;
using Zarn.SportsData.Statistics;
using Zarn.UI.Football;

namespace Zarn.Profile;

/// <summary>The player's record in events: the place in the season, the medals, and the scores.</summary>
public sealed class EventStatsUI : Element
{
    private const float AboveParts = 32, BelowParts = 96, PartGap = 88, MedalsGap = 40, RowHeight = 96;

    /// <summary>
    /// These two elements are put into the layout once and stay there. FillStats only changes what
    /// they contain, so a renewal doesn't rebuild the page.
    /// </summary>
    private readonly ScoreTargetResults _targets = new();
    private readonly Column _figures = new() { Padding = new Insets(ListRow.SideMargin, 0) };

    public EventStatsUI(ProfileServices services)
    {
        Column parts = new() { Padding = new Insets(0, AboveParts, 0, BelowParts), Gap = PartGap };
        // The switch is read only here, so a later change has no effect on a page that exists.
        if (services.Switches.GetFeatureSwitch(FeatureSwitch.SeasonalLeaderboard))
            parts.Children.Add(new SeasonalStanding(services));
        parts.Children.Add(new Column
        {
            Gap = MedalsGap,
            Children = [new SectionHeader(Texts.EventDetail_ScoreTargets, new LocalizedText(Texts.Profile_ShareOfEvents, TextStyle.Small, Palette.TextDiamond3), TextStyle.Lead), _targets],
        });
        parts.Children.Add(_figures);
        Place = Place.Fill();
        Fetched<ProfileStats> record = new(services.RequestStats, FillStats)
        {
            Content = new ScrollView { Place = Place.Fill(), Content = parts },
            Nothing = new EmptyState(MaterialIconKind.ChartBar, Texts.Profile_NoEventsPlayed, new Button(Texts.Events_SeeUpcoming, size: ButtonSize.Small) { Press = services.Ways.GoToUpcomingEvents })
            {
                // Ends above the unlit stadium, which would otherwise reach behind the tabs.
                Place = Place.Fill(0, 0, 0, BelowParts),
            },
        };
        // FillStats runs first, as the argument, so the elements hold their values by the time
        // ShowKnown learns whether there is something to show.
        if (services.GetStats() is { } known)
            record.ShowKnown(FillStats(known));
        // An event that ends brings experience.
        record.Follow(services.Levels.Progression, _ => record.Renew());
        Children = [record];
    }

    /// <summary>
    /// The name grows into the free width, which pushes the amount to the right edge.
    /// </summary>
    private static Row Figure(TextData name, TextData amount) => new()
    {
        Height = RowHeight,
        Children = [new LocalizedText(name, TextStyle.Lead with { Weight = 500 }, Palette.TextDiamond2) { Grow = 1 }, new LocalizedText(amount, TextStyle.Head)],
    };

    private static TextData Points(double score) => NumberLocalizationHelper.FormatNumber(score, 2);

    private bool FillStats(ProfileStats stats)
    {
        // Without a completed event the medal percentages would divide zero by zero. Returning
        // false here leads to the empty state and leaves the elements untouched.
        if (stats.CompletedEvents < 1)
            return false;
        _targets.Show(stats);
        // Replaces the whole list instead of adding to it, so a renewal doesn't double the rows.
        _figures.Children =
        [
            Figure(Texts.Profile_CompletedEvents, TextData.Value(stats.CompletedEvents)),
            Figure(Texts.Profile_TopRank, TextData.Value(stats.TopRank)),
            Figure(Texts.Profile_LatestScore, Points(stats.LatestScore)),
            Figure(Texts.Profile_TopScore, Points(stats.TopScore)),
            Figure(Texts.Profile_TopCrunchTimeScore, Points(stats.TopCrunchtimeScore)),
            Figure(Texts.Profile_AverageCrunchTimeScore, Points(stats.AvgCrunchtimeScore)),
            Figure(Texts.Profile_CrunchTimeRatio, NumberLocalizationHelper.FormatPercent(stats.CrunchtimeRatio)),
        ];
        return true;
    }
}

/// <summary>How often the player has won each medal, also as a percentage of all events.</summary>
internal sealed class ScoreTargetResults : Row
{
    private const float MedalSize = 112, MedalGap = 28;

    public ScoreTargetResults() => Padding = new Insets(ListRow.SideMargin, 0);

    /// <summary>
    /// Needs at least one completed event, as the percentages are divided by that number; FillStats
    /// checks this before it calls. Each call replaces the three results.
    /// </summary>
    public void Show(ProfileStats stats) => Children =
    [
        Result(MedalMetal.Gold, stats.CompletedGoldScoreTarget, stats.CompletedEvents),
        Result(MedalMetal.Silver, stats.CompletedSilverScoreTarget, stats.CompletedEvents),
        Result(MedalMetal.Bronze, stats.CompletedBronzeScoreTarget, stats.CompletedEvents),
    ];

    /// <summary>The percentage, rounded to the even number at a half.</summary>
    internal static float ComputeTargetHitValue(int value, int completedEventSum) => MathF.Round((float)value / completedEventSum * 100);

    /// <summary>
    /// Shows the count beside its share of the events. One medal in 8 events is 12.5 percent and
    /// gives 12, while 3 in 8 is 37.5 and gives 38, since a half goes to the even number.
    /// </summary>
    private static Row Result(MedalMetal metal, int value, int events) => new()
    {
        Grow = 1,
        Gap = MedalGap,
        Children = [new Medal(metal, MedalSize), new Figure(TextData.Value(value), NumberLocalizationHelper.FormatPercent(ComputeTargetHitValue(value, events)))],
    };
}
