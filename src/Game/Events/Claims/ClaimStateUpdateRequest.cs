/*
 * Pairs a space id with a state word under fixed JSON names, with constants for two answers.
 */
using System.Text.Json.Serialization;

namespace Zarn.Events.Claims;

/// <summary>The player's answer to a claim.</summary>
public sealed record ClaimStateUpdateRequest(
    [property: JsonPropertyName("spaceId")] Guid SpaceId,
    [property: JsonPropertyName("state")] string State)
{
    public const string Accepted = "accepted";
    public const string Declined = "declined";
}
