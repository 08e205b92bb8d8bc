/*
 * Turns the enums on a card into texts that can be shown. Abilities and positions each have one
 * table that holds all wordings of a value side by side, and the public getters index the table
 * and pick one element of the tuple. Rarities have a single wording, so a plain switch serves
 * them, and a value without an arm there, such as Undefined, gives the empty text. CardFaces takes
 * the position texts and the line under the bonus from here.
 */
namespace Zarn.Store.Cards;

/// <summary>The names of abilities, positions and rarities on cards.</summary>
public static class CardLocalizationHelper
{
    /// <summary>
    /// Reception and Receptions have no arm of their own: both reach the last one and so share
    /// their texts. A new ability needs its own arm above it, or it would be labelled as a
    /// reception. All three elements have the same type, so the compiler doesn't notice swapped
    /// texts; keep the order name, abbreviation, points.
    /// </summary>
    private static readonly EnumMapper<AbilityType, (TextData Name, TextData Abbreviation, TextData PointsFrom)> _abilities = new(ability => ability switch
    {
        AbilityType.PassingTouchdown =>
            (Texts.Generic_PlayerAbility_PassingTouchdown, Texts.Generic_PlayerAbility_PassingTouchdownAbbr, Texts.Card_PointsFrom_PassingTouchdown),
        AbilityType.ReceivingTouchdown =>
            (Texts.Generic_PlayerAbility_ReceivingTouchdown, Texts.Generic_PlayerAbility_ReceivingTouchdownAbbr, Texts.Card_PointsFrom_ReceivingTouchdown),
        AbilityType.RushingTouchdown =>
            (Texts.Generic_PlayerAbility_RushingTouchdown, Texts.Generic_PlayerAbility_RushingTouchdownAbbr, Texts.Card_PointsFrom_RushingTouchdown),
        AbilityType.RushingYards =>
            (Texts.Generic_PlayerAbility_RushingYards, Texts.Generic_PlayerAbility_RushingYardsAbbr, Texts.Card_PointsFrom_RushingYards),
        AbilityType.PassingYards =>
            (Texts.Generic_PlayerAbility_PassingYards, Texts.Generic_PlayerAbility_PassingYardsAbbr, Texts.Card_PointsFrom_PassingYards),
        AbilityType.ReceivingYards =>
            (Texts.Generic_PlayerAbility_ReceivingYards, Texts.Generic_PlayerAbility_ReceivingYardsAbbr, Texts.Card_PointsFrom_ReceivingYards),
        AbilityType.FieldGoals =>
            (Texts.Generic_PlayerAbility_FieldGoal, Texts.Generic_PlayerAbility_FieldGoalAbbr, Texts.Card_PointsFrom_FieldGoal),
        _ => (Texts.Generic_PlayerAbility_Reception, Texts.Generic_PlayerAbility_ReceptionAbbr, Texts.Card_PointsFrom_Reception),
    });

    /// <summary>
    /// None takes the last arm, so a card without a position reads as "All", not as blank. The same
    /// entry labels a filter chip made for None. Long comes before Short in each pair.
    /// </summary>
    private static readonly EnumMapper<CardPosition, (TextData Long, TextData Short)> _positions = new(position => position switch
    {
        CardPosition.QB => (Texts.Generic_Card_Position_QB, Texts.Position_Short_QB),
        CardPosition.RB => (Texts.Generic_Card_Position_RB, Texts.Position_Short_RB),
        CardPosition.WR => (Texts.Generic_Card_Position_WR, Texts.Position_Short_WR),
        CardPosition.TE => (Texts.Generic_Card_Position_TE, Texts.Position_Short_TE),
        CardPosition.K => (Texts.Generic_Card_Position_K, Texts.Position_Short_K),
        _ => (Texts.Generic_Card_Position_ALL, Texts.Position_Short_All),
    });

    /// <summary>"Passing yards".</summary>
    public static TextData GetPlayerAbilityFormat(AbilityType ability) => _abilities[ability].Name;

    /// <summary>"Pass yds", where there is little room.</summary>
    public static TextData GetPlayerAbilityAbbrFormat(AbilityType ability) => _abilities[ability].Abbreviation;

    /// <summary>"points from passing yards", under the percentage.</summary>
    public static TextData GetPointsFrom(AbilityType ability) => _abilities[ability].PointsFrom;

    /// <summary>"Quarterback".</summary>
    public static TextData GetPosition(CardPosition position) => _positions[position].Long;

    /// <summary>"QB", the same in every language, or "All".</summary>
    public static TextData GetShortPosition(CardPosition position) => _positions[position].Short;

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
