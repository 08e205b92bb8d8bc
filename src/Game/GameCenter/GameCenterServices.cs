using Zarn.Engine;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.SportsData;

namespace Zarn.GameCenter;

/// <summary>What the game centre needs of the rest of the game.</summary>
public sealed record GameCenterServices
{
    /// <summary>Events, line-ups and scores, as the event screens have them too.</summary>
    public required EventScreenServices Events { get; init; }

    public required IPlayProvider Plays { get; init; }

    public required ILeaderboardManager Rankings { get; init; }

    /// <summary>Whether the league can't be reached at the moment.</summary>
    public required ILive<bool> IsCutOff { get; init; }

    /// <summary>Takes the services of the player who is signed in.</summary>
    public static GameCenterServices Of(OnlineSDK online, EventScreenServices events) => new()
    {
        Events = events,
        Plays = online.Get<ILiveDataManager>(),
        Rankings = online.Get<ILeaderboardManager>(),
        IsCutOff = new LostConnection(online.Connection),
    };
}
