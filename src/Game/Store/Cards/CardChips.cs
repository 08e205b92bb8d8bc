using Zarn.SportsData;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Tabs;

namespace Zarn.Store.Cards;

/// <summary>Chips that narrow a list of cards. Each stands for the number of what it shows.</summary>
public static class CardChips
{
    private const float RarityHeight = 44, PositionSize = 40;

    /// <summary>Height of a row with large badges of teams.</summary>
    public const float TeamHeight = 96;

    /// <summary>Size of a team's badge in such a row, and in one of ordinary height.</summary>
    public const float TeamBadge = 72, SmallTeamBadge = 56;

    /// <summary>The rarities that can be collected, the most common first.</summary>
    public static IReadOnlyList<CardRarity> CollectedRarities { get; } = [CardRarity.Common, CardRarity.Premium, CardRarity.Legendary, CardRarity.Unique];

    /// <summary>All of them, and each for itself.</summary>
    public static IEnumerable<Chip> Rarities() =>
    [
        new(Texts.Registration_All, (int)CardRarity.Undefined),
        .. CollectedRarities.Select(static rarity => new Chip(new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, RarityHeight), (int)rarity)),
    ];

    /// <summary>Teams by their badges, in the order of their codes.</summary>
    public static IEnumerable<Chip> Teams(IEnumerable<TeamId> teams, float badge = TeamBadge) =>
        teams.Select(static team => (Team: team, TeamsDatas.GetTeamDataById(team)?.Look)).Where(static team => team.Look is not null)
            .OrderBy(static team => team.Look!.Code, StringComparer.Ordinal)
            .Select(team => new Chip(new Art(new TeamBadge(team.Look!), badge), (int)team.Team));

    /// <summary>Positions by their short names.</summary>
    public static IEnumerable<Chip> Positions(IEnumerable<CardPosition> positions) =>
        positions.Select(static position => new Chip(new LocalizedText(CardLocalizationHelper.GetShortPosition(position), TextStyle.Number with { Size = PositionSize }), (int)position));
}
