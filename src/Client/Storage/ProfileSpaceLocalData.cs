using System.Text.Json;

namespace Zarn.Storage;

/// <summary>A value that belongs to one player in one space. The names are those of the stored text.</summary>
public sealed record ProfileSpaceLocalData(string? ProfileId, string? SpaceId, JsonElement Data)
{
    /// <summary>How the stored text of a list of these begins.</summary>
    internal const string Beginning = $"[{{\"{nameof(ProfileId)}\":";

    internal bool BelongsTo(PlayerSpace player) => ProfileId == player.ProfileId && SpaceId == player.SpaceId;
}

/// <summary>Who plays, and in which of the league's spaces. Both are absent before sign-in.</summary>
public readonly record struct PlayerSpace(string? ProfileId, string? SpaceId);
