using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>The phrases from which descriptions of plays are put together.</summary>
internal static class PlayWords
{
    private static readonly string[] _lanes =
        ["up the middle", "over left guard", "around right end", "off right tackle", "off left tackle", "around left end", "over right guard"];

    private static readonly string[] _sides = ["left", "over the middle", "right"];

    /// <summary>
    /// Names the direction of a run. It depends on the play's number instead of chance, so that the same game is always described the
    /// same way.
    /// </summary>
    public static string Lane(uint play) => _lanes[play % _lanes.Length];

    public static string Throw(uint play, int airYards)
    {
        const int deep = 16;
        return $"{(airYards >= deep ? "deep" : "short")} {_sides[play % _sides.Length]}";
    }

    public static string Yards(int yards) => Math.Abs(yards) == 1 ? "1 yard" : $"{Math.Abs(yards)} yards";

    public static string Gain(int yards) => yards switch
    {
        > 0 => $"for {Yards(yards)}",
        0 => "for no gain",
        _ => $"for a loss of {Yards(yards)}",
    };

    public static string Tackle(Athlete? by) => by is null ? "" : $" Tackle by {by.ShortName}.";

    public static string Penalty(Foul foul, GameInfo game) =>
        $"PENALTY on {game.Team(foul.By)}{(foul.Athlete is null ? "" : $"-{foul.Athlete.ShortName}")}, {foul.Kind.Name}";
}
