using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.EventScreens.Details;

/// <summary>How many cards of a rarity a line-up needs or may have, and which positions it needs.</summary>
internal sealed class LineupRules : Row
{
    private const float BadgeHeight = 72, GroupGap = 32;

    /// <summary>What is allowed at most stands apart, where other rows have their second column.</summary>
    public LineupRules(EventRules rules)
    {
        Gap = GroupGap;
        Children =
        [
            .. Group(Texts.Event_Rule_Min, rules.Rarities.Where(static rule => rule.Max is null), rules.Positions.Where(static rule => rule.Max is null)),
            // That there is one quarterback and one kicker at most goes for all events.
            .. Group(Texts.Event_Rule_Max, rules.Rarities.Where(static rule => rule.Max is not null), []),
        ];
    }

    private static IEnumerable<Row> Group(TextData condition, IEnumerable<CardRarityRule> rarities, IEnumerable<CardTypeRule> positions)
    {
        Row row = new() { Gap = 24, Least = new(ThreeColumns.FirstColumn - GroupGap, BadgeHeight), Children = [new LocalizedText(condition, TextStyle.Body, Palette.TextDiamond2)] };
        foreach (CardRarityRule rule in rarities.OrderBy(static rule => rule.Rarity))
            row.Children.Add(new Row { Gap = 20, Children = [new RarityBadge(CardRarityTypeMap.Rarities[rule.Rarity].Kind, BadgeHeight), new LocalizedText(TextData.Value(rule.Max ?? rule.Min), TextStyle.Head)] });
        foreach (CardTypeRule rule in positions)
            row.Children.Add(new Row { Gap = 14, Children = [new LocalizedText(CardLocalizationHelper.GetShortPosition(rule.Position), TextStyle.Head, Palette.TextDiamond3), new LocalizedText(TextData.Value(rule.Min), TextStyle.Head)] });
        if (row.Children.Count > 1)
            yield return row;
    }
}
