namespace Zarn.Ads;

/// <summary>Where an advertisement is shown. The names are those of the tags on the offers that reward it.</summary>
public enum AdPlacement
{
    None = 0,
    DailyFreeCardPack = 1,
    DailyFreeAdrenaline = 2,
    HalfTime = 3,
    ExhibitionEventRegistration = 4,
    UpcomingEventsBanner = 5,
    PlayerNewsBanner = 6,
    LeagueNewsBanner = 7,
}
