using System.Text.Json.Serialization;

namespace Zarn.SportsData;

/// <summary>A team of the league by its official code. Numbers follow the alphabet, so they are stable on wire and disk.</summary>
[JsonConverter(typeof(TeamIdConverter))]
public enum TeamId
{
    None = 0,
    ARI = 1,
    ATL = 2,
    BAL = 3,
    BUF = 4,
    CAR = 5,
    CHI = 6,
    CIN = 7,
    CLE = 8,
    DAL = 9,
    DEN = 10,
    DET = 11,
    GB = 12,
    HOU = 13,
    IND = 14,
    /// <summary>An older code of <see cref="JAX"/>, still met in stored data.</summary>
    JAC = 15,
    JAX = 16,
    KC = 17,
    LAC = 18,
    LAR = 19,
    LV = 20,
    MIA = 21,
    MIN = 22,
    NE = 23,
    NO = 24,
    NYG = 25,
    NYJ = 26,
    PHI = 27,
    PIT = 28,
    SEA = 29,
    SF = 30,
    TB = 31,
    TEN = 32,
    WAS = 33,
}
