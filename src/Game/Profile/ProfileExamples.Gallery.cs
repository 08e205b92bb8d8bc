using Zarn.Accounts;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Platform.Consent;
using Zarn.Profile.Settings;
using Zarn.RemoteAssets;
using Zarn.Results;
using Zarn.Results.Levels;
using Zarn.Shop;
using Zarn.SportsData.Statistics;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.Versions;

namespace Zarn.Profile;

/// <summary>A player with a profile and a record, without a league.</summary>
internal static class ProfileExamples
{
    /// <summary>
    /// One refusal serves all failing requests, since the code converts to a result of whichever
    /// type is asked for.
    /// </summary>
    private static readonly Code _refused = ServiceError.CreateZarnError(FeatureCode.Profile, FeatureProfileCode.FetchPersona);

    public static ProfileData Juno { get; } = new() { ProfileId = new Guid("5f0c2e1a-8b7d-4c55-9a3e-71d0f2b6c8e4"), Name = "Juno", ManagerLevel = 14 };

    /// <summary>Makes the services with all features switched on.</summary>
    public static ProfileServices Make(ProfileData? player = null, int events = 64, SeasonalLeaderboardPlayerRanking? ranking = null, bool fails = false, params FeatureSwitch[] off)
    {
        // Player and Save share this value. Saving "Mia" with a null picture changes the name,
        // keeps the picture and reaches every page that follows the player. With fails set, it
        // stays untouched.
        Live<ProfileData?> who = new(player ?? Juno);
        return new ProfileServices
        {
            Player = who,
            Save = (name, avatar) => Task.FromResult(fails ? _refused : OnlineAsyncResult.Success(who.Value = who.Value! with { Name = name ?? who.Value.Name, Avatar = avatar ?? who.Value.Avatar })),
            Levels = new LevelsOfSeason { Fails = fails },
            FindPrizes = static rewards => [.. rewards.Select(static reward => new CurrencyPrize((CurrencyType)reward.ItemId.ToByteArray()[0], reward.Quantity))],
            RequestStats = _ => Task.FromResult(fails ? _refused : OnlineAsyncResult.Success(Stats(events))),
            RequestRanking = _ => Task.FromResult(fails ? _refused : OnlineAsyncResult.Success(ranking ?? new SeasonalLeaderboardPlayerRanking(1204, 3480, 9, 12345))),
            Switches = new ShopExample.Switches([.. Enum.GetValues<FeatureSwitch>().Except(off)]),
            Ways = new Signposts(),
            MakeSettings = () => new SettingsMenuUI(MakeSettings()),
            GetCoachBooster = static () => new CoachBoosterConfig { Value = 0.15f, Duration = 600, NumberOfActivation = 2 },
            StartTrainingCamp = static () => Signposts.Arrive("training camp"),
            OpenSupport = static () => Signposts.Arrive("support"),
        };
    }

    /// <summary>
    /// Always makes its own account around Juno, so a player given to Make doesn't appear in the
    /// settings.
    /// </summary>
    public static SettingsServices MakeSettings(bool isGuest = true, Downloads? downloads = null, VersionManager? version = null, UserAgreementManager? agreement = null) => new()
    {
        Assets = downloads ?? new Downloads(),
        Version = version ?? new VersionManager(),
        Agreement = agreement ?? ConsentExamples.Make(new TrackingConsentResult(AnalyticsConsent: true)),
        OpenFAQ = static () => Signposts.Arrive("support"),
        Account = MakeAccount(isGuest),
    };

    /// <summary>
    /// Linking answers false and deleting is refused, whether or not the player is a guest.
    /// </summary>
    public static PlayerAccount MakeAccount(bool isGuest = true) => new()
    {
        ProfileId = Juno.ProfileId,
        Player = new Live<ProfileData?>(Juno),
        IsGuest = () => isGuest,
        Link = static _ => Task.FromResult(false),
        SignOut = static () => Signposts.Arrive("sign-in"),
        WarnBeforeLeaving = static () => default,
        Delete = static () => Task.FromResult<OnlineAsyncResult<string>>(_refused),
    };

    private static ProfileStats Stats(int events)
    {
        // Only the number of events varies; the scores and targets stay the same even when it is
        // 0.
        Dictionary<string, double> counted = new()
        {
            ["CompletedEventSum"] = events,
            ["RankMin"] = 3,
            ["TotalScoreLatest"] = 128.4,
            ["TotalScoreSum"] = 5786.7,
            ["TotalScoreMax"] = 171.25,
            ["CrunchtimeScoreSum"] = 1388.8,
            ["CrunchtimeScoreMax"] = 48.3,
            ["GoldTargetSum"] = 12,
            ["SilverTargetSum"] = 21,
            ["BronzeTargetSum"] = 17,
        };
        // Values travel as text, so they are written in the invariant culture: 128.4 keeps its
        // point even where the system writes a comma.
        return ProfileStats.Of(new PlayerStats { Stats = counted.ToDictionary(static one => one.Key, static one => new Stat { Value = FormattableString.Invariant($"{one.Value}") }) });
    }

    /// <summary>A download whose progress a picture or test sets.</summary>
    public sealed class Downloads : IDownloadAllAssets
    {
        private readonly Live<DownloadStatus?> _progress = new(null);

        public ILive<DownloadStatus?> Progress => _progress;

        /// <summary>
        /// Set this before Downloaded, which copies it into the status. With 2,500,000 first and
        /// 1,000,000 downloaded after it, the progress is 40 %; in the other order the status would
        /// hold a size of 0.
        /// </summary>
        public long DownloadSize { get; set; }

        /// <summary>The bytes downloaded so far; null while no download runs.</summary>
        public long? Downloaded { set => _progress.Value = value is { } bytes ? new DownloadStatus(DownloadSize, bytes) : null; }

        /// <summary>
        /// Only starts the progress at 0 bytes. The finished task doesn't mean a finished download:
        /// the progress moves when Downloaded is set.
        /// </summary>
        public Task DownloadAll()
        {
            Downloaded = 0;
            return Task.CompletedTask;
        }
    }
}
