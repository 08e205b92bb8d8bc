namespace Zarn.Accounts;

/// <summary>What everybody may know of a manager.</summary>
public sealed record ProfileData
{
    public Guid ProfileId { get; init; }
    public string Name { get; init; } = "";
    public string Avatar { get; init; } = "";
    public string AvatarBackground { get; init; } = "";
    public uint ManagerLevel { get; init; }
}
