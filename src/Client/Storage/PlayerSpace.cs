namespace Zarn.Storage;

/// <summary>Who plays, and in which of the league's spaces. Both are absent before sign-in.</summary>
public readonly record struct PlayerSpace(string? ProfileId, string? SpaceId);
