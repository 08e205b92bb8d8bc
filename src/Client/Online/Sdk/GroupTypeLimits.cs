namespace Zarn.Online.Sdk;

/// <summary>How large groups of a kind may grow.</summary>
public sealed record GroupTypeLimits
{
    public uint MaximumMembers { get; init; }
}
