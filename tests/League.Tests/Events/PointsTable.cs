using System.Text.Json.Nodes;

namespace Zarn.League.Tests.Events;

/// <summary>Computes points by the contract's table, from plays as they come over the wire.</summary>
internal static class PointsTable
{
    /// <summary>An athlete's points from these plays. Of plays with the same sequence number only the last one counts.</summary>
    public static decimal Of(IEnumerable<JsonNode> plays, Guid athlete) => plays
        .GroupBy(play => (double)play["PlaySeq"]!, (_, same) => same.Last())
        .SelectMany(play => play["PlayStats"]!.AsArray())
        .Where(line => (Guid?)line!["AthleteId"] == athlete)
        .Sum(line => Of((int)line!["Type"]!, (int)line["Yards"]!));

    private static decimal Of(int stat, int yards) => stat switch
    {
        10 or 12 => yards * 0.1m,
        11 or 13 => (yards * 0.1m) + 6,
        15 => yards * 0.04m,
        16 => (yards * 0.04m) + 4,
        19 => -1,
        21 => (yards * 0.1m) + 1,
        22 => (yards * 0.1m) + 7,
        23 => yards * 0.1m,
        24 => (yards * 0.1m) + 6,
        34 or 36 or 46 or 48 or 56 or 58 => 6,
        69 or 71 or 73 or 74 or 106 => -2,
        70 => yards < 40 ? 3 : yards < 50 ? 4 : 5,
        72 => 1,
        75 or 77 or 104 => 2,
        _ => 0,
    };
}
