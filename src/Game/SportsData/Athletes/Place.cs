namespace Zarn.SportsData.Athletes;

/// <summary>Whether a club plays at home.</summary>
public enum Place
{
    None = 0,
    Home = 1,
    Away = 2,
}
