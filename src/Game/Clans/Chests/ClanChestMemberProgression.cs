namespace Zarn.Clans.Chests;

/// <summary>What one member has put into the chest.</summary>
public sealed record ClanChestMemberProgression
{
    public float Progression { get; init; }
}
