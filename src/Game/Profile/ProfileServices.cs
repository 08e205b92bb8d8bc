using Zarn.Accounts;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.Platform;
using Zarn.Platform.Consent;
using Zarn.Profile.Settings;
using Zarn.RemoteAssets;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.SportsData;
using Zarn.SportsData.Statistics;
using Zarn.Store;
using Zarn.Store.Rewards;
using Zarn.Versions;

namespace Zarn.Profile;

/// <summary>What the player's menu and the screens behind it need of the rest of the game.</summary>
public sealed record ProfileServices
{
    /// <summary>The player's profile; null until the league has answered.</summary>
    public required ILive<ProfileData?> Player { get; init; }

    /// <summary>Changes the player's name, picture or both; null keeps a part as it is.</summary>
    public required Func<string?, string?, Task<OnlineAsyncResult<ProfileData>>> Save { get; init; }

    public required IManagerLevelManager Levels { get; init; }

    /// <summary>Turns the items of a reward into prizes that can be shown.</summary>
    public required Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> FindPrizes { get; init; }

    /// <summary>The player's record in events, if it was loaded already.</summary>
    public Func<ProfileStats?> GetStats { get; init; } = static () => null;

    /// <summary>Loads that record anew.</summary>
    public required Func<CancellationToken, Task<OnlineAsyncResult<ProfileStats>>> RequestStats { get; init; }

    /// <summary>Loads the player's place in the season's ranking.</summary>
    public required Func<CancellationToken, Task<OnlineAsyncResult<SeasonalLeaderboardPlayerRanking>>> RequestRanking { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    public required IWays Ways { get; init; }

    /// <summary>Makes the page with the settings.</summary>
    public required Func<Page> MakeSettings { get; init; }

    /// <summary>The settings of the coach booster; the defaults until the league has answered.</summary>
    public required Func<CoachBoosterConfig> GetCoachBooster { get; init; }

    /// <summary>Opens the list of all lessons.</summary>
    public required Action StartTrainingCamp { get; init; }

    /// <summary>Opens the support page in the browser.</summary>
    public required Action OpenSupport { get; init; }

    internal static ProfileServices Of(
        OnlineSDK online, IRestart game, VersionManager version, IDownloadAllAssets assets, BasicManagers basics, AccountsManagers accounts, SportsDataManagers sports, EventsManagers events, ResultsManagers results,
        PlatformManagers platform, ClaimServices claims, IWays ways, Action startTrainingCamp)
    {
        SettingsServices settings = new()
        {
            Version = version,
            Agreement = platform.Agreement,
            OpenFAQ = platform.Support.OpenFAQ,
            Assets = assets,
            Account = PlayerAccount.Of(online, basics.Errands, accounts, platform.Agreement, game),
        };
        return new()
        {
            Player = accounts.Profiles.Profile,
            Save = (name, avatar) => accounts.Profiles.UpdateProfile(name, avatar is null ? null : new PersonaObject { Avatar = avatar }),
            Levels = results.Levels,
            FindPrizes = claims.Events.FindPrizes,
            GetStats = () => sports.Statistics.Stats,
            RequestStats = sports.Statistics.RequestStats,
            RequestRanking = results.Season.GetCurrentPlayerRanking,
            Switches = basics.Switches,
            Ways = ways,
            MakeSettings = () => new SettingsMenuUI(settings),
            GetCoachBooster = () => events.Config.Config.Value.CoachBooster,
            StartTrainingCamp = startTrainingCamp,
            OpenSupport = platform.Support.OpenFAQ,
        };
    }
}
