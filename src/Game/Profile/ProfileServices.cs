using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Results;
using Zarn.SportsData.Statistics;
using Zarn.Store;
using Zarn.Store.Rewards;

namespace Zarn.Profile;

/// <summary>What the player's menu and the screens behind it need of the rest of the game.</summary>
public sealed record ProfileServices
{
    /// <summary>Who the player is; absent until the league has told.</summary>
    public required ILive<ProfileData?> Player { get; init; }

    /// <summary>Changes the player's name, picture or both; what is absent stays as it is.</summary>
    public required Func<string?, string?, Task<OnlineAsyncResult<ProfileData>>> Save { get; init; }

    public required IManagerLevelManager Levels { get; init; }

    /// <summary>Finds out what rewards are.</summary>
    public required Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> FindPrizes { get; init; }

    /// <summary>Asks for what the player has achieved in events.</summary>
    public required Func<CancellationToken, Task<OnlineAsyncResult<ProfileStats>>> RequestStats { get; init; }

    /// <summary>Asks for the player's place in the season's ranking.</summary>
    public required Func<CancellationToken, Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>>> RequestRanking { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    public required IWays Ways { get; init; }

    /// <summary>Makes the page with the settings.</summary>
    public required Func<Page> MakeSettings { get; init; }

    /// <summary>Opens the list of all lessons.</summary>
    public required Action StartTrainingCamp { get; init; }

    /// <summary>Opens the page with answers, in the system's browser.</summary>
    public required Action OpenSupport { get; init; }
}
