using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.EventScreens.Details;

/// <summary>How many cards of a rarity a line-up needs or may have.</summary>
internal sealed class RarityRules : Row
{
    private const float BadgeHeight = 72, GroupGap = 32;

    /// <summary>What is allowed at most stands apart, where other rows have their second column.</summary>
    public RarityRules(IReadOnlyList<CardRarityRule> rules)
    {
        Gap = GroupGap;
        Children =
        [
            .. Group(Texts.Event_Rule_Min, rules.Where(static rule => rule.Max is null)),
            .. Group(Texts.Event_Rule_Max, rules.Where(static rule => rule.Max is not null)),
        ];
    }

    private static IEnumerable<Row> Group(TextData condition, IEnumerable<CardRarityRule> rules)
    {
        Row row = new() { Gap = 24, Least = new(ThreeColumns.FirstColumn - GroupGap, 0), Children = [new LocalizedText(condition, TextStyle.Body, Palette.TextDiamond2)] };
        foreach (CardRarityRule rule in rules.OrderBy(static rule => rule.Rarity))
            row.Children.Add(new Row { Gap = 20, Children = [new RarityBadge(CardRarityTypeMap.Rarities[rule.Rarity].Kind, BadgeHeight), new LocalizedText(TextData.Value(rule.Max ?? rule.Min), TextStyle.Head)] });
        if (row.Children.Count > 1)
            yield return row;
    }
}
