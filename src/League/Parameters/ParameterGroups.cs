using Zarn.League.Hosting;

namespace Zarn.League.Parameters;

/// <summary>The settings that the league hands to every client, by group.</summary>
internal sealed class ParameterGroups(LeagueOptions options)
{
    public const string AppSettings = "zarn-appSettings";

    private const string RemoteSettings = "zarn-remote-settings";
    private const string RetryPolicies = "zarn-retries";

    /// <summary>Groups that can be read without a session.</summary>
    public static readonly string[] BeforeLogin = [RemoteSettings, RetryPolicies];

    private static readonly string[] _retries =
    [
        "Generic", "CatalogCompressed", "CdnEventIndex", "CdnEvents", "ClaimFetch", "ClaimUpdate", "ClanFetch",
        "ClanSearch", "EventFetchOtherLineups", "EventModifier", "EventRegister", "EventSwap", "IpLocation",
        "LeagueInfo", "LeagueNews", "PlayerNews", "PlayerPojectionRanks", "PlayerProjection", "PlayerStatus",
        "ProfileStats", "Sanctions", "SecondaryStore", "SpaceEntities", "SpaceEntitiesExtended",
    ];

    private static readonly Dictionary<uint, string[]> _minutesToKeep = new()
    {
        [0] =
        [
            "ClaimsFetch", "DeckScoresLive", "EventsLineups", "GameStatusFetch", "ManagerLevelSeasonProgression",
            "MyPositionLeaderboard", "Leaderboard", "SeasonalLeaderboardPlayerRanking", "ClanchestFetchProgression",
            "LeagueInfoWeekScores", "Sanctions", "ProfilePrivilege", "AdsStats", "ProfileStats",
        ],
        [1] = ["ClanFetch", "ClanClubCode", "EventsOtherlineups", "GroupsInvitationsConfigs", "NewstoolPages"],
        [5] =
        [
            "DeckScores", "EventsFetch", "EventsFetchOld", "EventsWeekFetch", "SportSchedule", "LeagueInfoStandings",
            "LeagueInfoFinalScores", "BootConfigFetch", "ProfilesFetch",
        ],
        [30] =
        [
            "LiveJwt", "ClanchestFetchConfig", "ClanGroupType", "ManagerLevelSeasonInfo", "NewstoolTags",
            "CompressedItems", "SecondaryPrimaryMapping",
        ],
    };

    private readonly TaskCompletionSource _firstClient = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Ends when the first client asks for its settings, which clients do long before anybody has signed in.</summary>
    public Task FirstClient => _firstClient.Task;

    /// <summary>When the league closes, or was closed, for maintenance; null when none is planned.</summary>
    public DateTime? ClosedSince { get; set; } = options.Maintenance;

    /// <summary>The oldest version of the game that may play.</summary>
    public string LeastVersion { get; set; } = options.LeastVersion;

    /// <summary>Called when a client that may not be signed in yet has asked.</summary>
    public void SeeClient() => _firstClient.TrySetResult();

    /// <summary>The fields of a group as this caller sees them, or null when there is no such group.</summary>
    public object? Fields(string group, Call call) => group switch
    {
        AppSettings => new Dictionary<string, bool>(FeatureSwitches.With(options.Switches)) { [FeatureSwitches.DevClock] = false },
        "zarn-feature-switches" => FeatureSwitches.With(options.Switches),
        "client-urls" => ClientUrls(call),
        RemoteSettings => new
        {
            maintenances = new { Google = new { Maintenances = ClosedSince is { } start ? [new { Completed = false, StartDate = start }] : Array.Empty<object>() } },
            forceUpdate = new { Google = new { MinVersion = LeastVersion, MinVersionStr = LeastVersion } },
        },
        RetryPolicies => _retries.ToDictionary(name => name, _ => new
        {
            RetryCount = 3,
            RetryDelay = 100,
            RetryMaxDelay = 30_000,
            Type = 0,
            Timeout = new { Timeout = 30_000 },
        }),
        "zarn-migdata" => new
        {
            url = $"{call.SocketAddress}/live",
            reconnectInterval = 10,
            reconnectFirstDelay = 2,
            reconnectMaxRetries = 3,
        },
        "zarn-clientCacheTTL" => _minutesToKeep
            .SelectMany(entry => entry.Value, (entry, name) => (name, entry.Key))
            .ToDictionary(entry => entry.name, entry => entry.Key),
        "hwklConfig" => new { },
        _ => null,
    };

    /// <summary>Several groups in the form that the services client reads; unknown names are left out.</summary>
    public Dictionary<string, object> Groups(IEnumerable<string> names, Call call) => names
        .Select(name => (Name: name, Fields: Fields(name, call)))
        .Where(group => group.Fields is not null)
        .ToDictionary(group => group.Name, object (group) => new
        {
            group.Fields,
            RelatedPopulation = new { Name = "default", Subject = "" },
        });

    private static object ClientUrls(Call call) => new
    {
        tessalLiveUrl = $"{call.Address}/backend",
        tessalWSLiveUrl = $"{call.SocketAddress}/backend",
        tessalStage = "prod",
        fenwoldUrl = $"{call.Address}/v1/spaces/{Wire.Space}/title/zarn",
        baseCdnUrl = $"{call.Address}/cdn/{Wire.Space}",
        baseNewsCdnUrl = $"{call.Address}/cdn/{Wire.Space}",
        webSurveyUrl = $"{call.Address}/pages/survey?player={{0}}",
    };
}
