namespace Zarn.League.Football;

/// <summary>A kind of foul in the rule book.</summary>
/// <param name="Code">The feed's abbreviation. The client finds the translated name by it.</param>
/// <param name="Yards">What it costs. Pass interference costs as much as the pass would have gained.</param>
/// <param name="FirstDown">Whether it gives the offense a first down, even when the yards aren't enough for one.</param>
public sealed record FoulKind(string Code, string Name, int Yards, bool FirstDown = false)
{
    public static readonly FoulKind OffensiveHolding = new("OH", "Offensive holding", 10);
    public static readonly FoulKind FalseStart = new("FST", "False start", 5);
    public static readonly FoulKind DelayOfGame = new("DOG", "Delay of game", 5);
    public static readonly FoulKind IllegalFormation = new("ILF", "Illegal formation", 5);
    public static readonly FoulKind IllegalShift = new("ISH", "Illegal shift", 5);
    public static readonly FoulKind OffensivePassInterference = new("OPI", "Offensive pass interference", 10);
    public static readonly FoulKind IllegalBlock = new("IBW", "Illegal block above the waist", 10);

    public static readonly FoulKind Offside = new("DOF", "Defensive offside", 5);
    public static readonly FoulKind Encroachment = new("ENC", "Encroachment", 5);
    public static readonly FoulKind DefensiveHolding = new("DH", "Defensive holding", 5, FirstDown: true);
    public static readonly FoulKind IllegalContact = new("ICT", "Illegal contact", 5, FirstDown: true);
    public static readonly FoulKind DefensivePassInterference = new("DPI", "Defensive pass interference", 0, FirstDown: true);
    public static readonly FoulKind RoughingThePasser = new("RPS", "Roughing the passer", 15, FirstDown: true);
    public static readonly FoulKind RoughingTheKicker = new("RRK", "Roughing the kicker", 15, FirstDown: true);
    public static readonly FoulKind FaceMask = new("FMM", "Face mask", 15, FirstDown: true);
    public static readonly FoulKind UnnecessaryRoughness = new("UNR", "Unnecessary roughness", 15, FirstDown: true);

    public static readonly FoulKind ShortKickoff = new("LZ", "Kickoff short of the landing zone", 0);
}
