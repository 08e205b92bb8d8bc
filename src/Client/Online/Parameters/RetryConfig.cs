namespace Zarn.Online.Parameters;

/// <summary>
/// The kinds of calls whose retries the league can configure. The names, including misspelt ones, are those of the remote parameters.
/// </summary>
public enum RetryConfig
{
    Generic = 0,
    CatalogCompressed = 1,
    CdnEventIndex = 2,
    CdnEvents = 3,
    ClaimFetch = 4,
    ClaimUpdate = 5,
    ClanFetch = 6,
    ClanSearch = 7,
    EventFetchOtherLineups = 8,
    EventModifier = 9,
    EventRegister = 10,
    EventSwap = 11,
    IpLocation = 12,
    LeagueInfo = 13,
    LeagueNews = 14,
    PlayerNews = 15,
    PlayerPojectionRanks = 16,
    PlayerProjection = 17,
    PlayerStatus = 18,
    ProfileStats = 19,
    Sanctions = 20,
    SecondaryStore = 21,
    SpaceEntities = 22,
    SpaceEntitiesExtended = 23,
}
