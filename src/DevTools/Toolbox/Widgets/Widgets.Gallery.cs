/*
 * Fills gallery pictures with widgets that hold fixed sample data. Widgets and Fields are handed
 * over as factories; each first prepares the widgets that need calls after their constructor, then
 * puts them in a column with those that are built in place.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Plays;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Pictures of small elements that no screen uses yet.</summary>
internal sealed class WidgetPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("toolbox-widgets", Widgets) { AlsoLight = true },
        new("toolbox-fields", Fields) { AlsoLight = true },
        new("toolbox-rewards-only", static () => new RewardsOnlyClaimNotification(static () => { })),
    ];

    private static Column Fields()
    {
        RewardFooter rewards = new(new EventWeekend().Services);
        rewards.SetRewards(new ZarnEvent());
        StoreScrollviewHeader limited = new(Texts.Generic_Card_Position_ALL);
        // The countdown ends 60 hours after the server time of this call, so the text depends on
        // when it is drawn.
        limited.SetupLimitedTime(TimeSpan.FromHours(60));
        // The constructor chooses None, the first position, and closes the list. The initializer
        // runs after it and opens the list again, which replaces the caption "None" would give
        // with "Choose a position".
        PositionForDropDown open = new([CardPosition.None, CardPosition.QB, CardPosition.WR, CardPosition.K], TextData.Literal("Choose a position")) { IsOpen = true };
        PlayData play = new() { PlayType = KtzPlayType.PlayFromScrimmage, Team = TeamId.GB, Opponent = TeamId.NYJ, Down = 2, Distance = 8, YardLine = 40, YardLineTerritory = TeamId.GB };
        // The end of the second quarter is half-time, when the feed hides its field and shows the
        // break instead.
        PlayData halfTime = new() { PlayType = KtzPlayType.EndQuarter, Quarter = 2 };
        return new Column
        {
            Place = Place.Top(40),
            Gap = 40,
            Children = [limited, new Column { Padding = new Insets(ListRow.SideMargin, 0), Gap = 40, Children = [rewards, new PositionForDropDown([CardPosition.QB]), open, FeedOf(play), FeedOf(halfTime)] }],
        };

        static GameCenterVisualFeed FeedOf(PlayData play)
        {
            // A new feed is inactive with a height of 0, so it must be opened to be seen. Outside
            // an active tree the setter goes straight to the full height, without a tween.
            GameCenterVisualFeed feed = new(TeamsDatas.GetTeamDataById(TeamId.NYJ)!, TeamsDatas.GetTeamDataById(TeamId.GB)!) { IsOpen = true };
            feed.Show(new EventPlayData { Play = play });
            return feed;
        }
    }

    private static Column Widgets()
    {
        RewardNotification week = new(new Button(Texts.Button_Claim, ButtonKind.Primary));
        week.SetNotificationTexts(TextData.Literal("Week 7"));
        // Starts inactive, so it shows up only after the call below; without a logo the text
        // stands alone.
        AdsTvBreak sponsored = new();
        sponsored.ShowSponsoredTvBreak(true, logo: null);
        // The cards are needed because a SelectablePlayerCard without one stays empty and
        // inactive. Both slots are read by index below, so there must be two sample cards.
        LineupPlayer[] slots = [.. EventWeekend.Cards.Take(2).Select(static card => new LineupPlayer { CardValue = card })];
        SearchTag search = new(maxCharacter: 12);
        // Its 19 characters exceed the limit of 12, so the tag reads "Halvorsen-Li..." while
        // GetSearchText returns the whole name.
        search.SetSearchText("Halvorsen-Lindqvist");
        // Active = true overrides the constructor of ResolutionPicker, which hides it. The weights
        // 1 and 1 make each channel of the mixture the mean of both colours.
        return new Column
        {
            Place = Place.Top(40),
            Padding = new Insets(ListRow.SideMargin, 0),
            Gap = 40,
            Children =
            [
                sponsored,
                new EventLineUpSummary(TeamsDatas.GetTeamDataById(TeamId.GB)!, TeamsDatas.GetTeamDataById(TeamId.NYJ)!),
                new PlayerScoreNotificationElement(TextData.Literal("22-yard catch"), 4.2f),
                new SelectablePlayerCard(slots[0], 8400, static _ => { }) { IsSelected = true },
                new SelectablePlayerCard(slots[1], 7900, static _ => { }),
                week,
                new CardNews(new PlayerNews
                {
                    Updated = new DateTime(2025, 10, 18, 13, 0, 0, DateTimeKind.Utc),
                    Title = "Holloway back at practice",
                    Content = "The quarterback threw for an hour on Friday, and his coach sees no reason to leave him out on Sunday.",
                    Source = "Harbour Gazette",
                    Url = "https://gazette.example",
                }),
                new LocalizedText(TextData.Literal("A mixture of gold and diamonds"), TextStyle.Head, new ColorBlender(new(Palette.Gold, 1), new(Palette.Hard, 1))),
                new Row { Gap = 40, Children = [search, new OfferTag(percent: 20)] },
                new ResolutionPicker([new Resolution(1920, 1080), new Resolution(1280, 720)], static _ => { }) { Active = true },
            ],
        };
    }
}
