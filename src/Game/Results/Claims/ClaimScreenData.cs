using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Store;

namespace Zarn.Results.Claims;

/// <summary>The rewards of one event, which are taken together, and the player's result in it.</summary>
public sealed class ClaimScreenData
{
    private readonly ClaimEventMetadata _about;

    private ClaimScreenData(PlayerClaim[] claims) => (Claims, _about) = (claims, claims[0].Event!);

    public IReadOnlyList<PlayerClaim> Claims { get; }

    public Guid EventId => _about.EventId;

    public ZarnEventType Type => _about.Type;

    /// <summary>The player's place in the ranking, from 1.</summary>
    public int Rank => _about.ScoreData!.Position;

    public float Score => _about.ScoreData!.Score;

    /// <summary>The number of managers in the ranking.</summary>
    public int PlayerCount => _about.ScoreData!.ProfileCount;

    /// <summary>The medal that was won; null when there is none.</summary>
    public EventScoreTarget? Target => ScoreTargetHelper.GetCurrentScoreTarget(_about.TargetThresholds, Score);

    /// <summary>Whether the place has brought a reward, and not only the points.</summary>
    public bool IsForRank => Claims.Any(static claim => claim.Obj?.Source == ClaimSource.Events);

    /// <summary>The place rounded up, for a text such as "among the best 100".</summary>
    public TextData RankBand => TextData.Value(GetRankBand(Rank));

    /// <summary>Whether there are more managers than that, so that the text is worth showing.</summary>
    public bool IsRankBandAnHonour => GetRankBand(Rank) < PlayerCount;

    public IEnumerable<SecondaryStoreItem> Items => Claims.SelectMany(static claim => claim.Items);

    /// <summary>The player's untaken rewards of an event; null when there are none.</summary>
    public static ClaimScreenData? Of(IEnumerable<PlayerClaim> claims, Guid eventId) =>
        PlayerClaimList.ByEvent(claims, eventId).Where(static claim => claim is { State: ClaimState.Pending, Event.ScoreData: not null }).ToArray() is { Length: > 0 } waiting
            ? new ClaimScreenData(waiting)
            : null;

    internal static int GetRankBand(int rank) => rank switch
    {
        <= 3 => 3,
        <= 10 => 10,
        <= 100 => 100,
        _ => 1000,
    };
}
