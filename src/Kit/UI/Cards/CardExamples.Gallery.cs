/*
 * Holds one face for each CardKind, and a list of them. Holloway is written out in full and the
 * others are copies of him made by with expressions, so what they don't set comes from him. Static
 * initializers run in the order of the text, so Holloway must stay above the copies and All below
 * them: copying him while he is still null would throw, and All would hold nulls.
 */
using Material.Icons;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>A card of each kind, for pictures and tests.</summary>
internal static class CardExamples
{
    public static CardFace Holloway { get; } = new()
    {
        Kind = CardKind.Common,
        FirstName = "Dante",
        LastName = "Holloway",
        Number = "12",
        Athlete = MakeAthlete(AthletePose.QB, 161),
        Kit = new Kit(TeamExamples.Lightkeepers),
        Position = Texts.Position_Short_QB,
        PositionName = Texts.Generic_Card_Position_QB,
        AbilityIcon = MaterialIconKind.HumanHandsup,
        BonusText = Texts.Card_PointsFrom_PassingTouchdown,
        Bonus = 8,
        Level = 1,
        Salary = 6200,
    };

    /// <summary>
    /// The only locked example. The others keep the default of false, as none of them is copied
    /// from this one.
    /// </summary>
    public static CardFace Okonkwo { get; } = Holloway with
    {
        Kind = CardKind.Premium,
        FirstName = "Marcus",
        LastName = "Okonkwo",
        Number = "84",
        Athlete = MakeAthlete(AthletePose.WR, 158),
        Kit = new Kit(TeamExamples.Trolleys),
        Position = Texts.Position_Short_WR,
        PositionName = Texts.Generic_Card_Position_WR,
        AbilityIcon = MaterialIconKind.HandCoin,
        BonusText = Texts.Card_PointsFrom_Reception,
        Bonus = 15,
        Level = 2,
        Salary = 7400,
        Locked = true,
    };

    public static CardFace Thorne { get; } = Holloway with
    {
        Kind = CardKind.Legendary,
        FirstName = "Isaiah",
        LastName = "Thorne",
        Number = "27",
        Athlete = MakeAthlete(AthletePose.RB, 126),
        Kit = new Kit(TeamExamples.Kites),
        Position = Texts.Position_Short_RB,
        PositionName = Texts.Generic_Card_Position_RB,
        AbilityIcon = MaterialIconKind.RunFast,
        BonusText = Texts.Card_PointsFrom_RushingYards,
        Bonus = 25,
        Level = 3,
        Salary = 8600,
    };

    /// <summary>
    /// Position, ability icon and bonus text are left out, so they are Holloway's, and a change
    /// there shows on this card too.
    /// </summary>
    public static CardFace Quintero { get; } = Holloway with
    {
        Kind = CardKind.Unique,
        FirstName = "Rafael",
        LastName = "Quintero",
        Number = "9",
        Athlete = MakeAthlete(AthletePose.QB, 117),
        Kit = new Kit(TeamExamples.Pitmasters),
        Bonus = 40,
        Level = 4,
        Salary = 9800,
    };

    /// <summary>
    /// Bonus 8 and level 1 come from Holloway but are not seen: for a free agent the front prints
    /// the kind's name instead of the ability, and the back prints terms instead of figures.
    /// </summary>
    public static CardFace Marchetti { get; } = Holloway with
    {
        Kind = CardKind.FreeAgent,
        FirstName = "Teo",
        LastName = "Marchetti",
        Number = "45",
        Athlete = MakeAthlete(AthletePose.RB, 6),
        Kit = new Kit(TeamExamples.Dealers),
        Position = Texts.Position_Short_RB,
        PositionName = Texts.Generic_Card_Position_RB,
        Salary = 5100,
    };

    /// <summary>
    /// Runs from Unique down to Common, against the order of the enum, with the free agent last.
    /// </summary>
    public static IReadOnlyList<CardFace> All { get; } = [Quintero, Thorne, Okonkwo, Holloway, Marchetti];

    /// <summary>Makes an athlete whose looks are chosen by this number.</summary>
    public static AthleteLook MakeAthlete(AthletePose pose, int number) => new(pose, new Guid(number, 0, 0, new byte[8]));
}
