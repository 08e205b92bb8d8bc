using Zarn.Connectivity;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.GameCenter;

/// <summary>What the game centre needs of the rest of the game.</summary>
public sealed record GameCenterServices
{
    /// <summary>The services of the event screens: events, line-ups and scores.</summary>
    public required EventScreenServices Events { get; init; }

    public required IPlayProvider Plays { get; init; }

    /// <summary>The plays as everything beside a field shows them: without those that it is still drawing.</summary>
    public IPlayProvider ToldPlays => new ToldPlays(Plays, Events.InTheAir);

    /// <summary>All games of the season, with their status.</summary>
    public required GameplayScheduleManager Games { get; init; }

    public required ILeaderboardManager Rankings { get; init; }

    /// <summary>Whether there is a ranking. A lesson has none, because nobody else takes part.</summary>
    public bool HasRankings { get; init; } = true;

    /// <summary>Finds any card of an athlete, to draw him; null for defenders, who have no cards.</summary>
    public required Func<Guid, CardValue?> FindAthlete { get; init; }

    /// <summary>Fetches the scores of a week's games.</summary>
    public required Func<WeekInfosBase, CancellationToken, Task<OnlineAsyncResult<List<MatchScore>>>> FetchScores { get; init; }

    /// <summary>Whether the games may be out of date, because the connection was lost.</summary>
    public required ILive<bool> IsCutOff { get; init; }

    /// <summary>Makes the button for the club's chat; null where there is none.</summary>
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
