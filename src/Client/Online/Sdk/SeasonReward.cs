/*
 * Describes an item that SeasonTier lists among its free or premium rewards.
 */
using System.Text.Json;

namespace Zarn.Online.Sdk;

/// <summary>A reward of a tier.</summary>
public sealed record SeasonReward
{
    public string DisplayName { get; init; } = "";

    public string DisplayDescription { get; init; } = "";

    public string Image { get; init; } = "";

    public string ThumbnailImage { get; init; } = "";

    public string Rarity { get; init; } = "";

    public Guid ItemId { get; init; }

    public int Quantity { get; init; }

    /// <summary>
    /// Kept as raw JSON; its ValueKind is Undefined if the answer leaves it out.
    /// </summary>
    public JsonElement Object { get; init; }
}
