namespace Zarn.Online.Errors;

/// <summary>The part of the game in which something failed.</summary>
public enum FeatureCode
{
    Clan = 1,
    Store = 2,
    Event = 3,
    LiveData = 4,
    Claims = 5,
    Sports = 6,
    Core = 7,
    DeckScore = 8,
    Leaderboard = 9,
    CraftManager = 10,
    Ads = 11,
    Entity = 12,
    Profile = 13,
    PrimaryStore = 14,
    FTUE = 15,
    ManagerLevel = 16,
    ContentManager = 17,
    RequestManager = 18,
    SeasonalLeaderboard = 19,
    TrackingEvents = 20,
    OnlineConfig = 21,
    Catalog = 22,
    Community = 23,
    Chat = 24,
    LeagueInfo = 25,
    Sanction = 26,
    Fenwold = 27,
    ServerTime = 28,
    Stats = 29,
    Privilege = 30,
}

/// <summary>Steps of advertisements that can fail.</summary>
public enum FeatureAdsCode
{
    Generic = 0,
    Initialize = 1,
    Reward = 2,
    Show = 3,
}

/// <summary>Steps of signing in to an account that can fail.</summary>
public enum FeatureAuthenticationCode
{
    Generic = 0,
    AccountAlreadyLinked = 1,
    OverlayClosed = 2,
}

/// <summary>Steps of the club chat that can fail.</summary>
public enum FeatureChatCode
{
    LoadHistory = 0,
}

/// <summary>Steps of claims that can fail.</summary>
public enum FeatureClaimsCode
{
    Generic = 0,
    ClaimsNotInList = 1,
    Accept = 2,
    Fetch = 3,
    GetRewards = 4,
}

/// <summary>Reasons why the answer to a claim can't be used.</summary>
public enum SpecificClaimCode
{
    Generic = 0,
    JSONParseFail = 1,
}

/// <summary>Steps of clubs that can fail.</summary>
public enum FeatureClanCode
{
    GenericError = 0,
    GroupTypeNotFound = 1,
    DeleteClan = 2,
    DeleteClanNoClan = 3,
    DeleteClanNotOwner = 4,
    CreateClan = 5,
    CreateClanNameMissing = 6,
    CreateClanDuplicateName = 7,
    CreateClanAlreadyInClan = 8,
    UpdateClan = 9,
    UpdateClanNoClan = 10,
    UpdateClanNotOwner = 11,
    UpdateClanNameMissing = 12,
    SearchClans = 13,
    LeaveClan = 14,
    LeaveClanNoClan = 15,
    LeaveClanOwnerCannotLeave = 16,
    SendInvitationNoClan = 17,
    SendInvitationNotOwner = 18,
    AcceptJoinRequestNoClan = 19,
    AcceptJoinRequestNotOwner = 20,
    AcceptJoinRequestClanFull = 21,
    AcceptJoinRequestExpired = 22,
    DeclineJoinRequestNoClan = 23,
    DeclineJoinRequestNotOwner = 24,
    FetchClanChest = 25,
    FetchClanChestProgression = 26,
    GetClanById = 27,
    KickMember = 28,
    KickMemberNoClan = 29,
    KickMemberNotOwner = 30,
    ChangeOwner = 31,
    ChangeOwnerNoClan = 32,
    ChangeOwnerNotOwner = 33,
    AcceptInvitationAlreadyInClan = 34,
    AcceptInvitationClanNotFound = 35,
    AcceptInvitationClanFull = 36,
    AcceptInvitationExpired = 37,
    SendJoinRequestAlreadyInClan = 38,
    SendJoinRequestMaxPendingForProfile = 39,
    SendJoinRequestMaxPendingForClan = 40,
    SendInvitationCannotSelfInvite = 41,
    SendInvitationAlreadyInClan = 42,
    SendInvitationMaxPendingForProfile = 43,
    SendInvitationMaxPendingForClan = 44,
    ClanCodeNotOwner = 45,
    ClanCodeNotMember = 46,
    ClanCodeAlreadyInClan = 47,
    ClanCodeClanNotFound = 48,
    ClanCodeClanFull = 49,
    ClanCodeExpired = 50,
    ClanCodeNotFound = 51,
    UnsupportedCharacter = 52,

    /// <summary>The club can be joined only with an invitation.</summary>
    SendJoinRequestClosed = 53,
}

/// <summary>Steps of the community feed that can fail.</summary>
public enum FeatureCommunityCode
{
    ServerHandler = 0,
    FetchNews = 1,
    FetchTags = 2,
    FetchConfigs = 3,
}

/// <summary>Steps of athletes' news, statuses and projections that can fail.</summary>
public enum FeatureContentManagerCode
{
    GenericError = 0,
    GenericSuccess = 1,
    FetchPlayerStatus = 2,
    FetchPlayerProjection = 3,
    FetchPlayerProjectionRank = 4,
    FetchPlayerNews = 5,
    FetchPlayerNewsIndex = 6,
}

/// <summary>Steps of start-up and sign-in that can fail.</summary>
public enum FeatureCoreCode
{
    GenericError = 0,
    GenericSuccess = 1,
    DevClockError = 2,
    RequestNameOnPlatform = 3,
    ProfileIdFromNameOnPlatform = 4,
    ProfileIdFromNameOnPlatformNotFound = 5,
    ProfileIdFromNameOnPlatformInvalidName = 6,
    MobileUserFetch = 7,
    MobileUserCreation = 8,
    MobileUserLinker = 9,
    RequestUserLanguage = 10,
    GameConfig = 11,
    FetchStats = 12,
    Connecting = 13,
    InternetConnectionLost = 14,
    MaintenanceMode = 15,
    ForceUpdateMode = 16,
    FetchSpaceParameter = 17,
    FetchApplicationParameter = 18,
    UpdatePopulation = 19,
}

/// <summary>Steps of crafting cards that can fail.</summary>
public enum FeatureCraftManagerCode
{
    Generic = 0,
    FetchDustConfig = 1,
    FetchLevelingConfig = 2,
    NoDustConfig = 3,
    NoLevelingConfig = 4,
}

/// <summary>Steps of line-ups' points that can fail.</summary>
public enum FeatureDeckScoreCode
{
    Generic = 0,
    FetchOwnDeckScore = 1,
    FetchOtherDeckScore = 2,
    FetchOwnLiveDeckScore = 3,
    FetchProfileLiveDeckScore = 4,
}

/// <summary>Steps of published content that can fail.</summary>
public enum FeatureEntityCode
{
    Generic = 0,
    FetchSpaceEntity = 1,
    FetchExtended = 2,
}

/// <summary>Steps of events and line-ups that can fail.</summary>
public enum FeatureEventCode
{
    Generic = 0,
    FetchEvents = 1,
    FetchLineups = 2,
    SwapLineups = 3,
    ApplyModifier = 4,
    ApplyCoachBooster = 5,
    RegisterLineUp = 6,
    UnregisterLineUp = 7,
    RedeemLineUp = 8,
    FetchEventsExtended = 9,
    FetchOtherLineups = 10,
    ApplyFreeModifier = 11,
}

/// <summary>Steps of first-time rewards that can fail.</summary>
public enum FeatureFTUECode
{
    Generic = 0,
    GetRewardTokens = 1,
}

/// <summary>Steps of event rankings that can fail.</summary>
public enum FeatureLeaderboardCode
{
    Generic = 0,
    FetchOwnLeaderboardData = 1,
    FetchLeaderboardData = 2,
    FetchLiveLeaderboardData = 3,
    LiveLeaderboardNotLoaded = 4,
    LeaderboardNotLoaded = 5,
}

/// <summary>Steps of standings and scores that can fail.</summary>
public enum FeatureLeagueInfoCode
{
    Generic = 0,
    GetStandings = 1,
    GetFinalScores = 2,
    GetWeekScores = 3,
    Parsing = 4,
}

/// <summary>Steps of the live channel that can fail.</summary>
public enum FeatureLiveDataCode
{
    Generic = 0,
    InvalidToken = 1,
    ConnectDeny = 2,
    ServerDown = 3,
    InvalidSubject = 4,
    TokenExpired = 5,
    JwtAuthServiceError = 6,
    JwtAuthRenewError = 7,
    JwtAuthUnavailableError = 8,
}

/// <summary>Steps of the manager level that can fail.</summary>
public enum FeatureManagerLevelCode
{
    Generic = 0,
    FetchSeasonProgression = 1,
    FetchSeasonInfo = 2,
    FetchSeasonInfoEmptyResult = 3,
    BankTier = 4,
    GetRewards = 5,
}

/// <summary>Steps of the remote configuration that can fail.</summary>
public enum FeatureOnlineConfigCode
{
    Generic = 0,
    FetchConfig = 1,
}

/// <summary>Steps of buying with play money that can fail.</summary>
public enum FeaturePrimaryStoreCode
{
    Generic = 0,
    BuyProduct = 1,
}

/// <summary>Steps of privileges that can fail.</summary>
public enum FeaturePrivilegeCode
{
    GenericError = 0,
    Fetch = 1,
}

/// <summary>Steps of players' profiles that can fail.</summary>
public enum FeatureProfileCode
{
    Generic = 0,
    FetchPersona = 1,
    FetchUser = 2,
    CreatePersona = 3,
    UpdatePersona = 4,
    UpdatePersonaNameInvalidCaracters = 5,
    UpdatePersonaNameModeration = 6,
    UpdatePersonaNameTaken = 7,
    InvalidatePersonaCache = 8,
    FetchPersonas = 9,
    FetchIpLocation = 10,
    ReportOffensiveName = 11,
    FetchStats = 12,
}

/// <summary>Steps of a request that can fail.</summary>
public enum FeatureRequestManagerCode
{
    Generic = 0,
    RegisterRequest = 1,
    ExecutingRequest = 2,
    RequestCancelled = 3,
    Timeout = 4,
    RetryFailed = 5,
}

/// <summary>Steps of sanctions that can fail.</summary>
public enum FeatureSanctionCode
{
    Generic = 0,
    Fetch = 1,
}

/// <summary>Steps of the season's ranking that can fail.</summary>
public enum FeatureSeasonalLeaderboardCode
{
    Generic = 0,
    FetchFail = 1,
}

/// <summary>Steps of the league's clock that can fail.</summary>
public enum FeatureServerTimeCode
{
    Generic = 0,
    Fetch = 1,
}

/// <summary>Steps of the season's schedule and game statuses that can fail.</summary>
public enum FeatureSportsCode
{
    Generic = 0,
    FetchScheduling = 1,
    FetchSchedulingExtended = 2,
    FetchGameStatus = 3,
    NoActiveSchedule = 4,
}

/// <summary>Steps of players' statistics that can fail.</summary>
public enum FeatureStatsCode
{
    Generic = 0,
    FetchStatsProfiles = 1,
    Parsing = 2,
}

/// <summary>Steps of the store and the catalog that can fail.</summary>
public enum FeatureStoreCode
{
    Generic = 0,
    FreeAgentMissingCatalog = 1,
    ApplyOffer = 2,
    FetchCompressedItems = 3,
    FetchCompressedOffers = 4,
    FetchOffers = 5,
}

/// <summary>Steps of the back office's popups and messages that can fail.</summary>
public enum FenwoldCode
{
    FetchPopups = 0,
    UpdatePopupStatus = 1,
    FetchParameters = 2,
    FetchMessages = 3,
    FetchMessageData = 4,
    UpdateMessageStatus = 5,
}
