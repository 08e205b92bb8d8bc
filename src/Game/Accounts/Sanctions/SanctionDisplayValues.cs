namespace Zarn.Accounts.Sanctions;

/// <summary>Why there is a sanction, in moderation's own words.</summary>
public sealed record SanctionDisplayValues
{
    public string BehaviorName { get; init; } = "";

    public string BehaviorDescription { get; init; } = "";

    public string PrivilegeReasonName { get; init; } = "";

    public string PrivilegeReasonDescription { get; init; } = "";
}
