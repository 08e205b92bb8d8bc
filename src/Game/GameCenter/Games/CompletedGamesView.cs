/*
 * Lists a week's finished games with their final scores. The games come from the season's schedule
 * and the scores from a fetch, and Show joins the two by game key. Updates of the available events
 * can start a new fetch.
 */
using Material.Icons;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Games;

/// <summary>The final scores of a week's games.</summary>
internal sealed class CompletedGamesView : Element
{
    private readonly WeekInfosBase _week;
    private readonly GameplayScheduleManager _season;
    private readonly Column _panels = new() { Gap = 24, Padding = new Insets(ListRow.SideMargin, 40) };

    public CompletedGamesView(WeekInfosBase week, GameCenterServices services)
    {
        (_week, _season) = (week, services.Games);
        Fetched<List<MatchScore>> scores = new(gone => services.FetchScores(week, gone), Show)
        {
            Place = Place.Fill(),
            Content = new ScrollView { Place = Place.Fill(), Content = _panels },
            Nothing = new EmptyState(MaterialIconKind.Scoreboard, Texts.Games_NoneOverYet),
        };
        Children = [scores];
        // The events are also updated when a game ends.
        Follow(services.Events.Events.AvailableEvents, _ =>
        {
            // Compares the panels shown with the finished games: with three panels and a fourth
            // game over, the scores are fetched again.
            if (_panels.Children.Count != GamesOfWeek.Of(week, _season).Completed.Count)
                scores.Renew();
        });
    }

    private bool Show(List<MatchScore> scores)
    {
        _panels.Children = [.. GamesOfWeek.Of(_week, _season).Completed.Select(game => PanelOf(game, scores.Find(score => score.GameKey == game.GameKey.Value))).OfType<Element>()];
        return _panels.Children.Count > 0;
    }

    /// <summary>
    /// A game whose teams aren't found gives null, which Show drops with OfType. A game without a
    /// fetched score still gets its panel, with null as the score of both sides.
    /// </summary>
    private static Panel? PanelOf(GameplaySchedule game, MatchScore? score)
    {
        if (EventBands.GetTeams(game) is not { } teams)
            return null;
        ScoreBug bug = new(teams.Away, teams.Home);
        bug.Show(new GameStanding { Road = new SideStanding(score?.AwayScore), Home = new SideStanding(score?.HomeScore), Clock = Texts.Game_Final, IsOver = true });
        return new Panel { Padding = 0, Mask = Mask.Rounded(Panel.Radius), Children = [bug] };
    }
}
