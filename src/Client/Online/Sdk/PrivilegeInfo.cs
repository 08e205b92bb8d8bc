namespace Zarn.Online.Sdk;

/// <summary>Something that a player may do, unless a sanction takes it.</summary>
public sealed record PrivilegeInfo
{
    public string Name { get; init; } = "";

    public string Description { get; init; } = "";

    public DateTime LastModified { get; init; }

    public bool IsGranted { get; init; }

    /// <summary>Why it is taken: the sanction's reason for it.</summary>
    public Guid? ReasonId { get; init; }
}
