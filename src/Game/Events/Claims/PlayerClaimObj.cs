using System.Text.Json;
using Zarn.Core;
using Zarn.Online.Json;

namespace Zarn.Events.Claims;

/// <summary>What a claim is for, with what its source has to say about it.</summary>
public sealed record PlayerClaimObj
{
    public ClaimSource Source { get; init; } = ClaimSource.Unsupported;

    public JsonElement? Metadata { get; init; }

    /// <summary>The metadata in the form of its source; absent for sources of a newer league and for what can't be read.</summary>
    public IClaimMetadata? GetMetadata() => Source switch
    {
        ClaimSource.Events or ClaimSource.ScoreTarget => Read<ClaimEventMetadata>() is { } about && about.EventId != Guid.Empty ? about : Missing("event"),
        ClaimSource.GroupBattlepass => Read<ClaimClanChestMetadata>() ?? Missing("chest"),
        _ => null,
    };

    private static IClaimMetadata? Missing(string what)
    {
        Logger.WarningAll(LogCategory.Claims, "A claim doesn't tell its {0}", what);
        return null;
    }

    private T? Read<T>() where T : class, IClaimMetadata
    {
        try
        {
            return Metadata is { ValueKind: JsonValueKind.Object } metadata ? metadata.Deserialize<T>(JsonHelper.Options) : null;
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.Claims, "The metadata of a claim is unreadable: {0}", failure.Message);
            return null;
        }
    }
}
