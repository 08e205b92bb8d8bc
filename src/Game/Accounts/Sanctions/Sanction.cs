namespace Zarn.Accounts.Sanctions;

/// <summary>Something that moderation has taken from the player, for a while or for good.</summary>
public sealed record Sanction
{
    public Guid SanctionTypeId { get; init; }

    public Guid WorkflowId { get; init; }

    public DateTime ExecutedAt { get; init; }

    /// <summary>When it ends; null when it is for good.</summary>
    public DateTime? ExpiresAt { get; init; }

    /// <summary>How much the player has to do until it ends, for sanctions that count deeds in place of days.</summary>
    public int ExpiresAtStatDelta { get; init; }

    /// <summary>How much of <see cref="ExpiresAtStatDelta"/> is done.</summary>
    public int ExpiresAtStatDeltaProgress { get; init; }

    /// <summary>The id by which a revoked privilege refers to this sanction.</summary>
    public Guid PrivilegeRevocationReasonId { get; init; }

    public SanctionDisplayValues DisplayValues { get; init; } = new();

    /// <summary>What moderation has done to enforce it, for tools.</summary>
    public List<SanctionPenalty> Penalties { get; init; } = [];

    /// <summary>What the player may not do.</summary>
    public List<EPrivilege> Privileges { get; init; } = [];
}

/// <summary>A measure of moderation's, such as a privilege that it takes away.</summary>
public sealed record SanctionPenalty
{
    public Guid PenaltyId { get; init; }

    public string PenaltyActionType { get; init; } = "";

    public Guid PrivilegeId { get; init; }
}

/// <summary>Whether moderation takes something from the player or only warns.</summary>
public enum SanctionCategory
{
    Ban = 0,
    Warning = 1,
}

/// <summary>How long a sanction lasts.</summary>
public enum SanctionType
{
    Temporary = 0,
    Permanent = 1,
}

/// <summary>Why there is a sanction, in moderation's own words.</summary>
public sealed record SanctionDisplayValues
{
    public string BehaviorName { get; init; } = "";

    public string BehaviorDescription { get; init; } = "";

    public string PrivilegeReasonName { get; init; } = "";

    public string PrivilegeReasonDescription { get; init; } = "";
}
