namespace Zarn.League.Football;

/// <summary>The parts of a season, with the numbers and names of the feed.</summary>
public enum SeasonType
{
    REG = 1,
    PRE = 2,
    POST = 3,
}
