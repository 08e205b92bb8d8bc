namespace Zarn.SportsData.Schedules;

/// <summary>The three parts of a season, numbered as the sports data numbers them.</summary>
public enum Season
{
    REG = 1,
    PRE = 2,
    POST = 3,
}
