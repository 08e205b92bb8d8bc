using Zarn.Engine.Motion;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter.Games;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;

namespace Zarn.GameCenter;

/// <summary>Shown until the first play of a live event arrives: both teams or, for an event with several games, its name and all of them.</summary>
internal sealed class EventSplashScreen : Element
{
    /// <summary>When the splash closes even without a play, because the game may have none yet.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(3);

    private readonly Func<Tween> _part;
    private bool _isLeaving;

    public EventSplashScreen(WatchedEvent watched)
    {
        Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0);
        Mask = Mask.Rectangle;
        if (watched.Event.ScheduleList is [var game] && TeamsDatas.GetTeamDataById(game.AwayTeam) is { } road && TeamsDatas.GetTeamDataById(game.HomeTeam) is { } home)
        {
            TeamsSplash teams = new((road.Look, road.TeamCity), (home.Look, home.TeamCity));
            (Children, _part) = ([teams], teams.Part);
        }
        else
        {
            GamesSplash games = new(EventBands.GetGames(watched.Event), watched.Event.NameText());
            (Children, _part) = ([games], games.Part);
        }
        Children.Add(new PressToEnd(Leave));
        Follow(new GamesOfEvent(watched.Event, watched.Services.Plays), _ =>
        {
            if (!IsWanted(watched))
                Leave();
        });
    }

    /// <summary>Whether games have begun, but none of their plays has arrived. The coin toss, which comes at the kick-off, isn't one yet.</summary>
    public static bool IsWanted(WatchedEvent watched) => watched.Event.ScheduleList.Where(HasBegun).ToArray() is { Length: > 0 } running
        && running.All(game => watched.Services.Plays.GetLastPlayForGame(game.GameKey) is null or { Play.PlayType: KtzPlayType.Game });

    /// <summary>Whether the game is on. Its status says so only a moment after the kick-off, when a quick player has opened it already.</summary>
    private static bool HasBegun(GameplaySchedule game) => game.Status is ScheduleStatus.Live or ScheduleStatus.Upcoming && !game.IsScheduleUpcoming();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        After(_patience, Leave);
    }

    private void Leave()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        _part().Then(Destroy);
    }
}
