using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.EventScreens.Details;

/// <summary>The event's rules for a line-up: how many cards of a rarity it needs or may have, and which positions it needs.</summary>
internal sealed class LineupRules : Row
{
    private const float BadgeHeight = 72, GroupGap = 32;

    /// <summary>Shows what is needed first. What is limited begins at the second column of the page's other rows.</summary>
    public LineupRules(EventRules rules)
    {
        Gap = GroupGap;
        Children =
        [
            .. Group(Texts.Event_Rule_Min, rules.Rarities.Where(static rule => rule.Max is null), rules.Positions.Where(static rule => rule.Max is null)),
            // Limits on positions are left out, because "one quarterback and one kicker at most" is the same in all events.
            .. Group(Texts.Event_Rule_Max, rules.Rarities.Where(static rule => rule.Max is not null), []),
        ];
    }

    /// <summary>The badge of a rarity, or the words for free agents, who have none.</summary>
    public static Element MakeRarity(CardRarity rarity, float badgeHeight, TextStyle words) => rarity == CardRarity.FreeAgent
        ? new LocalizedText(Texts.Registration_FreeAgents, words, Palette.TextDiamond3)
        : new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, badgeHeight);

    private static IEnumerable<Row> Group(TextData condition, IEnumerable<CardRarityRule> rarities, IEnumerable<CardTypeRule> positions)
    {
        Row row = new() { Gap = 24, Least = new(ThreeColumns.FirstColumn - GroupGap, BadgeHeight), Children = [new LocalizedText(condition, TextStyle.Body, Palette.TextDiamond2)] };
        foreach (CardRarityRule rule in rarities.OrderBy(static rule => rule.Rarity))
            row.Children.Add(new Row { Gap = 20, Children = [MakeRarity(rule.Rarity, BadgeHeight, TextStyle.Head), new LocalizedText(TextData.Value(rule.Max ?? rule.Min), TextStyle.Head)] });
        foreach (CardTypeRule rule in positions)
            row.Children.Add(new Row { Gap = 14, Children = [new LocalizedText(CardLocalizationHelper.GetShortPosition(rule.Position), TextStyle.Head, Palette.TextDiamond3), new LocalizedText(TextData.Value(rule.Min), TextStyle.Head)] });
        if (row.Children.Count > 1)
            yield return row;
    }
}
