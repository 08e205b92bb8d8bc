/*
 * Translates between offer tags and teams or positions through static tables; StoreOffer takes its
 * Teams from here when built, and its position when naming packs.
 */
using System.Collections.Frozen;
using Zarn.SportsData;
using Zarn.Store.Cards;

namespace Zarn.Store.Offers;

/// <summary>Finds the teams and positions among the tags of offers.</summary>
public static class StoreUtils
{
    private static readonly FrozenDictionary<CardPosition, OfferTag> _positions = new Dictionary<CardPosition, OfferTag>
    {
        [CardPosition.QB] = OfferTag.Position_qb,
        [CardPosition.RB] = OfferTag.Position_rb,
        [CardPosition.WR] = OfferTag.Position_wr,
        [CardPosition.TE] = OfferTag.Position_te,
        [CardPosition.K] = OfferTag.Position_k,
    }.ToFrozenDictionary();

    /// <summary>
    /// Pairs the two enums by name; teams without an equally named tag drop out first, as
    /// Enum.Parse would throw on them.
    /// </summary>
    private static readonly FrozenDictionary<OfferTag, TeamId> _teams = Enum.GetValues<TeamId>()
        .Where(static team => Enum.TryParse<OfferTag>($"{team}", out _))
        .ToFrozenDictionary(static team => Enum.Parse<OfferTag>($"{team}"));

    /// <summary>
    /// Must stay below _teams, because static fields initialise in textual order.
    /// </summary>
    private static readonly FrozenDictionary<TeamId, OfferTag> _tagsOfTeams = _teams.ToFrozenDictionary(static pair => pair.Value, static pair => pair.Key);

    /// <summary>
    /// Positions outside the table, such as None, also give Position_k.
    /// </summary>
    public static OfferTag GetTagFromCardPosition(CardPosition position) => _positions.GetValueOrDefault(position, OfferTag.Position_k);

    /// <summary>
    /// JAC is looked up as JAX; a team without a tag throws.
    /// </summary>
    public static OfferTag GetTeamOfferTag(TeamId teamId) =>
        _tagsOfTeams.TryGetValue(teamId == TeamId.JAC ? TeamId.JAX : teamId, out OfferTag tag) ? tag : throw new ArgumentOutOfRangeException(nameof(teamId));

    /// <summary>The position that an offer is for; <see cref="CardPosition.None"/> if it is for all.</summary>
    public static CardPosition GetPositionFromStoreOffer(StoreOffer offer) => _positions.FirstOrDefault(position => offer.HasTag(position.Value)).Key;

    /// <summary>
    /// Keeps the order of the tags, by which GetTeamsName tells guests from hosts.
    /// </summary>
    internal static IReadOnlyList<TeamId> GetTeams(IEnumerable<OfferTag> tags) => [.. tags.Where(_teams.ContainsKey).Select(tag => _teams[tag])];
}
