using Zarn.SportsData;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Tabs;

namespace Zarn.Store.Cards;

/// <summary>Makes the chips that filter a list of cards. A chip's value is the number of its rarity, team or position.</summary>
public static class CardChips
{
    private const float RarityHeight = 44, PositionSize = 40;

    /// <summary>Height of a row with large team badges.</summary>
    public const float TeamHeight = 96;

    /// <summary>Size of a team's badge in a high row, and in one of ordinary height.</summary>
    public const float TeamBadge = 72, SmallTeamBadge = 56;

    /// <summary>The rarities that can be collected, the most common first.</summary>
    public static IReadOnlyList<CardRarity> CollectedRarities { get; } = [CardRarity.Common, CardRarity.Premium, CardRarity.Legendary, CardRarity.Unique];

    /// <summary>A chip for all rarities, and one for each.</summary>
    public static IEnumerable<Chip> Rarities() =>
    [
        new(Texts.Registration_All, (int)CardRarity.Undefined),
        .. CollectedRarities.Select(static rarity => new Chip(new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, RarityHeight), (int)rarity)),
    ];

    /// <summary>A chip with the badge of each team, in the order of the team codes.</summary>
    public static IEnumerable<Chip> Teams(IEnumerable<TeamId> teams, float badge = TeamBadge) =>
        teams.Select(static team => (Team: team, TeamsDatas.GetTeamDataById(team)?.Look)).Where(static team => team.Look is not null)
            .OrderBy(static team => team.Look!.Code, StringComparer.Ordinal)
            .Select(team => new Chip(new Art(new TeamBadge(team.Look!), badge), (int)team.Team));

    /// <summary>A chip with the short name of each position.</summary>
    public static IEnumerable<Chip> Positions(IEnumerable<CardPosition> positions) =>
        positions.Select(static position => new Chip(new LocalizedText(CardLocalizationHelper.GetShortPosition(position), TextStyle.Number with { Size = PositionSize }), (int)position));
}
