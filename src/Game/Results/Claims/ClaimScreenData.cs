using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Store;

namespace Zarn.Results.Claims;

/// <summary>The rewards of one event that are taken together, and the result that brought them.</summary>
public sealed class ClaimScreenData
{
    private readonly ClaimEventMetadata _about;

    private ClaimScreenData(PlayerClaim[] claims) => (Claims, _about) = (claims, claims[0].Event!);

    public IReadOnlyList<PlayerClaim> Claims { get; }

    public Guid EventId => _about.EventId;

    public ZarnEventType Type => _about.Type;

    /// <summary>The place in the ranking, from 1.</summary>
    public int Rank => _about.ScoreData!.Position;

    public float Score => _about.ScoreData!.Score;

    /// <summary>How many managers were ranked.</summary>
    public int PlayerCount => _about.ScoreData!.ProfileCount;

    /// <summary>The medal that was won, if any.</summary>
    public EventScoreTarget? Target => ScoreTargetHelper.GetCurrentScoreTarget(_about.TargetThresholds, Score);

    /// <summary>Whether the place has brought something, and not the points alone.</summary>
    public bool IsForRank => Claims.Any(static claim => claim.Obj?.Source == ClaimSource.Events);

    /// <summary>Among how many of the best that place is, in round numbers.</summary>
    public TextData RankBand => TextData.Value(GetRankBand(Rank));

    /// <summary>Whether not everybody is among them.</summary>
    public bool IsRankBandAnHonour => GetRankBand(Rank) < PlayerCount;

    public IEnumerable<SecondaryStoreItem> Items => Claims.SelectMany(static claim => claim.Items);

    /// <summary>What waits for the player from an event; absent when there is nothing.</summary>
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
