namespace Zarn.Online.Sdk;

/// <summary>A privilege: something that a player may do, unless a sanction forbids it.</summary>
public sealed record PrivilegeInfo
{
    public string Name { get; init; } = "";

    public string Description { get; init; } = "";

    public DateTime LastModified { get; init; }

    public bool IsGranted { get; init; }

    /// <summary>The reason of the sanction that has taken it away.</summary>
    public Guid? ReasonId { get; init; }
}
