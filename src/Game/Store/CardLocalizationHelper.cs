using Zarn.Localisation;

namespace Zarn.Store;

/// <summary>The words on a card.</summary>
public static class CardLocalizationHelper
{
    /// <summary>"Passing yards".</summary>
    public static TextData GetPlayerAbilityFormat(AbilityType ability) => ability switch
    {
        AbilityType.PassingTouchdown => Texts.Generic_PlayerAbility_PassingTouchdown,
        AbilityType.ReceivingTouchdown => Texts.Generic_PlayerAbility_ReceivingTouchdown,
        AbilityType.RushingTouchdown => Texts.Generic_PlayerAbility_RushingTouchdown,
        AbilityType.RushingYards => Texts.Generic_PlayerAbility_RushingYards,
        AbilityType.PassingYards => Texts.Generic_PlayerAbility_PassingYards,
        AbilityType.ReceivingYards => Texts.Generic_PlayerAbility_ReceivingYards,
        AbilityType.Reception or AbilityType.Receptions => Texts.Generic_PlayerAbility_Reception,
        AbilityType.FieldGoals => Texts.Generic_PlayerAbility_FieldGoal,
        _ => TextData.Empty,
    };

    /// <summary>"Pass yds", where there is little room.</summary>
    public static TextData GetPlayerAbilityAbbrFormat(AbilityType ability) => ability switch
    {
        AbilityType.PassingTouchdown => Texts.Generic_PlayerAbility_PassingTouchdownAbbr,
        AbilityType.ReceivingTouchdown => Texts.Generic_PlayerAbility_ReceivingTouchdownAbbr,
        AbilityType.RushingTouchdown => Texts.Generic_PlayerAbility_RushingTouchdownAbbr,
        AbilityType.RushingYards => Texts.Generic_PlayerAbility_RushingYardsAbbr,
        AbilityType.PassingYards => Texts.Generic_PlayerAbility_PassingYardsAbbr,
        AbilityType.ReceivingYards => Texts.Generic_PlayerAbility_ReceivingYardsAbbr,
        AbilityType.Reception or AbilityType.Receptions => Texts.Generic_PlayerAbility_ReceptionAbbr,
        AbilityType.FieldGoals => Texts.Generic_PlayerAbility_FieldGoalAbbr,
        _ => TextData.Empty,
    };

    /// <summary>"points from passing yards", under the percentage.</summary>
    public static TextData GetPointsFrom(AbilityType ability) => ability switch
    {
        AbilityType.PassingTouchdown => Texts.Card_PointsFrom_PassingTouchdown,
        AbilityType.ReceivingTouchdown => Texts.Card_PointsFrom_ReceivingTouchdown,
        AbilityType.RushingTouchdown => Texts.Card_PointsFrom_RushingTouchdown,
        AbilityType.RushingYards => Texts.Card_PointsFrom_RushingYards,
        AbilityType.PassingYards => Texts.Card_PointsFrom_PassingYards,
        AbilityType.ReceivingYards => Texts.Card_PointsFrom_ReceivingYards,
        AbilityType.Reception or AbilityType.Receptions => Texts.Card_PointsFrom_Reception,
        AbilityType.FieldGoals => Texts.Card_PointsFrom_FieldGoal,
        _ => TextData.Empty,
    };

    /// <summary>"Quarterback".</summary>
    public static TextData GetPosition(CardPosition position) => position switch
    {
        CardPosition.QB => Texts.Generic_Card_Position_QB,
        CardPosition.RB => Texts.Generic_Card_Position_RB,
        CardPosition.WR => Texts.Generic_Card_Position_WR,
        CardPosition.TE => Texts.Generic_Card_Position_TE,
        CardPosition.K => Texts.Generic_Card_Position_K,
        _ => Texts.Generic_Card_Position_ALL,
    };

    /// <summary>"QB", the same in every language, or "All".</summary>
    public static TextData GetShortPosition(CardPosition position) => position switch
    {
        CardPosition.QB => Texts.Position_Short_QB,
        CardPosition.RB => Texts.Position_Short_RB,
        CardPosition.WR => Texts.Position_Short_WR,
        CardPosition.TE => Texts.Position_Short_TE,
        CardPosition.K => Texts.Position_Short_K,
        _ => Texts.Position_Short_All,
    };

    /// <summary>"Legendary".</summary>
    public static TextData GetRarity(CardRarity rarity) => rarity switch
    {
        CardRarity.Common => Texts.Rarity_Common,
        CardRarity.Premium => Texts.Rarity_Premium,
        CardRarity.Legendary => Texts.Rarity_Legendary,
        CardRarity.Unique => Texts.Rarity_Unique,
        CardRarity.FreeAgent => Texts.Generic_CardRarity_Long_FreeAgent,
        _ => TextData.Empty,
    };
}
