using Zarn.Connectivity;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.GameCenter;

/// <summary>What the game centre needs of the rest of the game.</summary>
public sealed record GameCenterServices
{
    /// <summary>Events, line-ups and scores, as the event screens have them too.</summary>
    public required EventScreenServices Events { get; init; }

    public required IPlayProvider Plays { get; init; }

    /// <summary>All games that there are, and how far they are.</summary>
    public required GameplayScheduleManager Games { get; init; }

    public required ILeaderboardManager Rankings { get; init; }

    /// <summary>Whether others take part, so that there are places to look at.</summary>
    public bool HasRankings { get; init; } = true;

    /// <summary>Finds a card of an athlete, whoever owns one; those who only defend have none.</summary>
    public required Func<Guid, CardValue?> FindAthlete { get; init; }

    /// <summary>Fetches how the games of a week stand or ended.</summary>
    public required Func<WeekInfosBase, CancellationToken, Task<OnlineAsyncResult<List<MatchScore>>>> FetchScores { get; init; }

    /// <summary>Whether what one sees may be old, because the league can't be reached.</summary>
    public required ILive<bool> IsCutOff { get; init; }

    /// <summary>Makes the button that leads to the club's chat from an event that is watched, where there is one.</summary>
    public Func<ZarnEvent, Element>? MakeChatButton { get; init; }

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static GameCenterServices Of(NetworkConnection connection, SportsDataManagers sports, StoreManagers store, EventsManagers events, EventScreenServices screens) => new()
    {
        Events = screens,
        Plays = sports.Live,
        Games = sports.Season.Games,
        Rankings = events.Rankings,
        FindAthlete = store.Cards.GetAnyCardOf,
        FetchScores = (week, gone) => sports.League.GetWeekScores(week.SeasonYear, week.Season, week.Week, gone),
        IsCutOff = new LostConnection(connection, sports.Live),
    };
}
