/*
 * Supplies fixed card faces and team looks, so that the help pictures don't depend on the player's
 * own cards. Make builds each face once, when the class is first used, and the pictures share it.
 * A picture that needs a variation copies the face using "with", as the topic about levels does.
 */
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Profile.Help;

/// <summary>Cards of invented athletes, for the pictures in the help.</summary>
internal static class HelpCards
{
    public static CardFace Holloway { get; } = Make(CardKind.Common, "Dante", "Holloway", "12", "GB", AthletePose.QB, Texts.Position_Short_QB, 161, AbilityType.PassingYards, 8);

    public static CardFace Okonkwo { get; } = Make(CardKind.Premium, "Marcus", "Okonkwo", "84", "SF", AthletePose.WR, Texts.Position_Short_WR, 158, AbilityType.ReceivingYards, 15);

    public static CardFace Thorne { get; } = Make(CardKind.Legendary, "Isaiah", "Thorne", "27", "PHI", AthletePose.RB, Texts.Position_Short_RB, 126, AbilityType.RushingYards, 25);

    public static CardFace Quintero { get; } = Make(CardKind.Unique, "Rafael", "Quintero", "9", "KC", AthletePose.QB, Texts.Position_Short_QB, 117, AbilityType.PassingYards, 40);

    /// <summary>
    /// Passes neither ability nor bonus, so this card has the defaults of Make: null and 0.
    /// </summary>
    public static CardFace Marchetti { get; } = Make(CardKind.FreeAgent, "Teo", "Marchetti", "45", "LV", AthletePose.RB, Texts.Position_Short_RB, 6);

    /// <summary>A team by its short name, for these pictures.</summary>
    public static TeamLook Team(string code) => TeamLooks.Find(code) ?? TeamsDatas.TeamsDatabase[0].Look;

    /// <summary>
    /// The id fills the first part of a Guid whose other parts are zero. The same id therefore
    /// gives the same Guid on every run, and a new athlete needs a number that isn't used above to
    /// get a different one.
    /// </summary>
    private static CardFace Make(CardKind kind, string firstName, string lastName, string number, string team, AthletePose pose, TextData position, int id, AbilityType? ability = null, int bonus = 0) => new()
    {
        Kind = kind,
        FirstName = firstName,
        LastName = lastName,
        Number = number,
        Athlete = new AthleteLook(pose, new Guid(id, 0, 0, new byte[8])),
        Kit = new Kit(Team(team)),
        Position = position,
        AbilityIcon = ModifiersDatas.GetIcon(ability),
        Bonus = bonus,
    };
}
