using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;

namespace Zarn.Events.Claims;

/// <summary>The source of a claim, with metadata in that source's own form.</summary>
public sealed record PlayerClaimObj
{
    public ClaimSource Source { get; init; } = ClaimSource.Unsupported;

    [JsonInclude]
    public JsonElement? Metadata { get; private set; }

    /// <summary>The metadata in the source's own type; null for unknown sources and unreadable data.</summary>
    public IClaimMetadata? GetMetadata() => Source switch
    {
        ClaimSource.Events or ClaimSource.ScoreTarget => Read<ClaimEventMetadata>() is { } about && about.EventId != Guid.Empty ? about : null,
        ClaimSource.GroupBattlepass => Read<ClaimClanChestMetadata>(),
        _ => null,
    };

    /// <summary>Replaces the metadata.</summary>
    public void SetMetadata(IClaimMetadata value) => Metadata = JsonSerializer.SerializeToElement(value, value.GetType(), JsonHelper.Options);

    private T? Read<T>() where T : class, IClaimMetadata
    {
        try
        {
            return Metadata is { ValueKind: JsonValueKind.Object } metadata ? metadata.Deserialize<T>(JsonHelper.Options) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>The metadata that a source adds to a claim.</summary>
public interface IClaimMetadata;

/// <summary>For rewards of an event: the event, and the player's result in it.</summary>
public sealed record ClaimEventMetadata : IClaimMetadata
{
    public Guid EventId { get; init; }

    public ZarnEventType Type { get; init; }

    public Rarity Rarity { get; init; }

    public List<EventScoreTarget> TargetThresholds { get; init; } = [];

    /// <summary>The line-up's score and place in the ranking.</summary>
    public LeaderBoardScore? ScoreData { get; init; }

    public int Week { get; init; }

    public Season SeasonType { get; init; }
}

/// <summary>For rewards of the club's chest: the tier.</summary>
public sealed record ClaimClanChestMetadata : IClaimMetadata
{
    public int Tier { get; init; }

    /// <summary>The id of the chest.</summary>
    public Guid SeasonId { get; init; }

    /// <summary>The id of the club.</summary>
    public Guid GroupId { get; init; }
}

/// <summary>What a claim rewards.</summary>
[UnknownAs(Unsupported)]
public enum ClaimSource
{
    /// <summary>A place in an event's ranking.</summary>
    Events = 0,

    /// <summary>A medal.</summary>
    ScoreTarget = 1,

    /// <summary>The club's chest.</summary>
    GroupBattlepass = 2,
    Unsupported = int.MaxValue,
}
