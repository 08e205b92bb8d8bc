using Zarn.Events;
using Zarn.SportsData.Schedules;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Games;

/// <summary>Lists all games of a week: live, upcoming and finished ones.</summary>
internal sealed class GamesPage : Page
{
    private const int Live = 0, Upcoming = 1;
    private const float TabsHeight = 96;

    /// <param name="watched">The event that the player is watching. Its games give the week.</param>
    /// <param name="services">What the game centre needs.</param>
    public GamesPage(ZarnEvent watched, GameCenterServices services)
    {
        WeekInfosBase week = watched.GetLiveSchedule() is { } game ? new() { SeasonYear = game.Season, Season = game.SeasonType, Week = game.Week } : new();
        SegmentedTabs tabs = new(Texts.Games_Live, Texts.Events_Upcoming, Texts.Games_Completed) { Position = new(0, ScreenBar.BarHeight) };
        Children =
        [
            new ScreenBar(Texts.Games_Title, Close),
            tabs,
            new PanelStrip(tabs, tab => tab switch
            {
                Live => new RunningGamesView(watched, services, () => tabs.Choose(Upcoming)),
                Upcoming => new UpcomingGamesView(week, services),
                _ => new CompletedGamesView(week, services),
            })
            {
                Place = Place.Fill(0, ScreenBar.BarHeight + TabsHeight, 0, 0),
            },
        ];
    }
}
