using System.Collections.Frozen;
using Material.Icons;

namespace Zarn.Store.Cards;

/// <summary>The icons of abilities, and the names and positions of modifiers, by the league's names.</summary>
public static class ModifiersDatas
{
    private static readonly TimeSpan _minute = TimeSpan.FromMinutes(1);

    private static readonly FrozenDictionary<string, ModifierData> _modifiers = new Dictionary<string, ModifierData>
    {
        ["PASSING YARDS"] = new(AbilityType.PassingYards, [CardPosition.QB]),
        ["PASSING TOUCHDOWN"] = new(AbilityType.PassingTouchdown, [CardPosition.QB]),
        ["RUSHING YARDS"] = new(AbilityType.RushingYards, [CardPosition.QB, CardPosition.RB]),
        ["RUSHING TOUCHDOWN"] = new(AbilityType.RushingTouchdown, [CardPosition.QB, CardPosition.RB]),
        ["RECEIVING YARDS"] = new(AbilityType.ReceivingYards, [CardPosition.RB, CardPosition.WR, CardPosition.TE]),
        ["RECEPTION"] = new(AbilityType.Reception, [CardPosition.RB, CardPosition.WR, CardPosition.TE]),
        ["RECEIVING TOUCHDOWN"] = new(AbilityType.ReceivingTouchdown, [CardPosition.RB, CardPosition.WR, CardPosition.TE]),
        ["FIELD GOALS"] = new(AbilityType.FieldGoals, [CardPosition.K]),
    }.ToFrozenDictionary(StringComparer.OrdinalIgnoreCase);

    /// <summary>The icon of an ability, the same on cards, in lists and on modifiers.</summary>
    public static MaterialIconKind GetIcon(AbilityType? ability) => ability switch
    {
        AbilityType.PassingTouchdown or AbilityType.RushingTouchdown or AbilityType.ReceivingTouchdown => MaterialIconKind.HumanHandsup,
        AbilityType.RushingYards => MaterialIconKind.RunFast,
        AbilityType.ReceivingYards => MaterialIconKind.HandBackRight,
        AbilityType.Reception or AbilityType.Receptions => MaterialIconKind.HandCoin,
        AbilityType.FieldGoals => MaterialIconKind.ShoeCleat,
        _ => MaterialIconKind.Football,
    };

    /// <summary>"Passing touchdowns"; the league's own name for a modifier that this version doesn't know.</summary>
    public static TextData GetModifierReducedName(string modifierName) =>
        _modifiers.GetValueOrDefault(modifierName) is { } known ? Name(known.Ability) : TextData.Literal(modifierName);

    /// <summary>The positions whose athletes can score with a modifier.</summary>
    public static IReadOnlyList<CardPosition> GetModifierLinkedPosition(string modifierName) =>
        _modifiers.GetValueOrDefault(modifierName)?.Positions ?? [];

    /// <summary>All modifiers that athletes of a position can score with.</summary>
    public static IReadOnlyList<ModifierData> GetModifierDataForPosition(CardPosition cardPosition) =>
        [.. _modifiers.Values.Where(modifier => modifier.Positions.Contains(cardPosition))];

    /// <summary>The name of the ability that a modifier multiplies; empty without one.</summary>
    public static string GetModifierName(ModifierValue modifier) => modifier.Abilities is [var ability, ..] ? $"{ability.Name}" : "";

    /// <summary>"+50%".</summary>
    public static TextData GetModifierMultiplyTxt(Ability ability) => Texts.Modifier_Bonus((int)Math.Round((ability.Value - 1) * 100));

    /// <summary>"5 min".</summary>
    public static TextData GetModifierDuration(TimeSpan duration) => Texts.Modifier_Duration((int)(duration / _minute));

    private static TextData Name(AbilityType ability) => ability switch
    {
        AbilityType.PassingTouchdown => Texts.Modifier_PassingTouchdown,
        AbilityType.RushingTouchdown => Texts.Modifier_RushingTouchdown,
        AbilityType.ReceivingTouchdown => Texts.Modifier_ReceivingTouchdown,
        AbilityType.Reception => Texts.Modifier_Catches,
        AbilityType.FieldGoals => Texts.Modifier_FieldGoals,
        _ => CardLocalizationHelper.GetPlayerAbilityFormat(ability),
    };
}

/// <summary>The ability that a modifier multiplies, and the positions that can use it.</summary>
public sealed record ModifierData(AbilityType Ability, IReadOnlyList<CardPosition> Positions);
