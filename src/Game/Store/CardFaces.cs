using Material.Icons;
using Zarn.Engine.Drawing;
using Zarn.SportsData;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Store;

/// <summary>What is printed on the cards that players own: <c>new Card(card.GetFace())</c></summary>
public static class CardFaces
{
    /// <summary>For a team that only a newer version knows.</summary>
    private static readonly ClubLook _unknownTeam = new(
        "", "", MaterialIconKind.Football, 0, Color.Rgb(0x3A4250), Color.Rgb(0xFFFFFF), Color.Rgb(0xFFFFFF), Color.Rgb(0x3A4250), Color.Rgb(0x8A93A3));

    /// <param name="card">The card.</param>
    /// <param name="salary">What the athlete costs in the event that is played, if any.</param>
    public static CardFace GetFace(this CardValue card, double? salary = null) => new()
    {
        Kind = CardRarityTypeMap.Rarities[card.CardType].Kind,
        FirstName = card.FirstName,
        LastName = card.LastName,
        Number = card.Number,
        Kit = new Kit(TeamsDatas.GetTeamDataById(card.Team)?.Look ?? _unknownTeam),
        Position = CardLocalizationHelper.GetShortPosition(card.Position),
        PositionName = CardLocalizationHelper.GetPosition(card.Position),
        Ability = GetKind(card.Ability?.Name),
        Bonus = card.Bonus,
        BonusText = card.Ability is { } ability ? CardLocalizationHelper.GetPointsFrom(ability.Name) : default,
        Level = Math.Clamp(card.Level, 1, CardFace.TopLevel),
        Salary = salary,
        Locked = card.IsLocked,
    };

    private static CardAbility GetKind(AbilityType? ability) => ability switch
    {
        AbilityType.RushingYards or AbilityType.RushingTouchdown => CardAbility.Rushing,
        AbilityType.ReceivingYards or AbilityType.ReceivingTouchdown or AbilityType.Reception or AbilityType.Receptions => CardAbility.Catching,
        AbilityType.FieldGoals => CardAbility.Kicking,
        _ => CardAbility.Passing,
    };
}
