namespace Zarn.Events.Configuration;

/// <summary>Modifiers that change the same points.</summary>
public sealed record ModifierGroupConfig
{
    public Guid Id { get; init; }

    /// <summary>For people who make content; never shown.</summary>
    public string DebugName { get; init; } = "";
}
