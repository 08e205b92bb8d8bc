/*
 * Rebuilds the whole list from the season whenever the available events change. Show asks
 * GamesOfWeek for the week's upcoming games, turns each day into a header followed by its rows,
 * and switches to the empty state if there are none. The events serve as the signal to refresh and
 * as the source of the player's line-ups; the games themselves come from the season.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Games;

/// <summary>The upcoming games of a week, day by day.</summary>
internal sealed class UpcomingGamesView : Element
{
    private const float HeaderHeight = 104, BelowDay = 22, RowHeight = 144, BadgeSize = 88;

    private readonly WeekInfosBase _week;
    private readonly GameplayScheduleManager _season;
    private readonly Column _rows = new() { Padding = new Insets(0, 0, 0, 48) };
    private readonly EmptyState _nothing = new(MaterialIconKind.Scoreboard, Texts.Games_NoMoreThisWeek);

    public UpcomingGamesView(WeekInfosBase week, GameCenterServices services)
    {
        (_week, _season) = (week, services.Games);
        Children = [new ScrollView { Place = Place.Fill(), Content = _rows }, _nothing];
        // The events are also updated when a game begins.
        Follow(services.Events.Events.AvailableEvents, Show);
    }

    private void Show(IReadOnlyList<ZarnEvent> events)
    {
        // Read anew on each call, because a game that has begun no longer has the status Upcoming
        // and has to drop out.
        GamesOfWeek games = GamesOfWeek.Of(_week, _season);
        // GamesOfWeek sorts by kick-off before it groups, so days and the games within them are
        // already in order here. Two games on one day and one on the next give header, row, row,
        // header, row.
        _rows.Children = [.. games.Upcoming.SelectMany(day => new Element[] { HeaderOf(day.Key) }.Concat(day.Select(game => RowOf(game, events))))];
        _nothing.Active = games.Upcoming.Count == 0;
    }

    private static SectionHeader HeaderOf(DateTime day) => new(
        DateLocalizationHelper.GetDayOfTheWeek(day.DayOfWeek),
        new LocalizedText(DateLocalizationHelper.GetFullDateLocalized(day), TextStyle.Small, Palette.TextDiamond3))
    {
        Height = HeaderHeight,
        Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, BelowDay),
        Across = Align.End,
    };

    private static ListRow RowOf(GameplaySchedule game, IReadOnlyList<ZarnEvent> events)
    {
        TeamData? home = TeamsDatas.GetTeamDataById(game.HomeTeam);
        // Counts active slots in the first event that has both a line-up and this game; 0 if there
        // is no such event, and then the row shows the time alone.
        int own = GamesOfWeek.OwnAthletesIn(game, events);
        Column right = new()
        {
            Gap = 20,
            Across = Align.End,
            Children = [new LocalizedText(DateLocalizationHelper.FormatTime(TimeUtils.ToLocalTime(game.GameTimeUTC)), TextStyle.Head)],
        };
        if (own > 0)
            right.Children.Add(new LocalizedText(Texts.Games_OfYours(own), TextStyle.Small, Palette.TextDiamond2));
        // If GetTeams yields no looks, the game still gets its row, just without badges, whereas
        // the live list leaves such a game out.
        return new ListRow(TextData.Literal(home?.TeamStadium), TextData.Literal($"{home?.TeamCity}, {home?.TeamState}"))
        {
            Height = RowHeight,
            Picture = EventBands.GetTeams(game) is { } teams ? BadgesOf(teams.Away, teams.Home) : null,
            Right = [right],
        };
    }

    private static Row BadgesOf(TeamLook road, TeamLook home) => new()
    {
        Gap = 12,
        Children = [new Art(new TeamBadge(new Kit(road, OnTheRoad: true)), BadgeSize), new Art(new TeamBadge(home), BadgeSize)],
    };
}
