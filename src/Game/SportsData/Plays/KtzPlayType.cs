namespace Zarn.SportsData.Plays;

/// <summary>What kind of play it was, in the words of the league's feed.</summary>
public enum KtzPlayType
{
    None = 0,
    Game = 1,
    PlayFromScrimmage = 2,
    Timeout = 4,
    FairCatchKick = 16,
    Try = 26,
    FreeKick = 32,
    EndQuarter = 42,
    Comment = 60,
    EndGame = 66,
    InjuryUpdate = 91,
}
