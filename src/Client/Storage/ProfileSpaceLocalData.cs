using System.Text.Json;

namespace Zarn.Storage;

/// <summary>A value of one player in one space. The members' names are part of the saved text.</summary>
public sealed record ProfileSpaceLocalData(string? ProfileId, string? SpaceId, JsonElement Data)
{
    /// <summary>The beginning of a saved list of these.</summary>
    internal const string Beginning = $"[{{\"{nameof(ProfileId)}\":";

    internal bool BelongsTo(PlayerSpace player) => ProfileId == player.ProfileId && SpaceId == player.SpaceId;
}

/// <summary>The player and his space. Both are null before sign-in.</summary>
public readonly record struct PlayerSpace(string? ProfileId, string? SpaceId);
