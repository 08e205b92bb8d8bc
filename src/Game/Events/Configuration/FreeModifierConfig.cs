namespace Zarn.Events.Configuration;

/// <summary>The modifiers that adrenaline buys during a game.</summary>
public sealed record FreeModifierConfig
{
    public List<ModifierGroupConfig> Groups { get; init; } = [];

    public List<ModifierConfig> Modifiers { get; init; } = [];
}
