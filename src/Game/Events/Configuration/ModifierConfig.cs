using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Configuration;

/// <summary>A modifier that adrenaline buys.</summary>
public sealed record ModifierConfig
{
    public Guid Id { get; init; }

    public Guid GroupId { get; init; }

    /// <summary>By which <see cref="ModifiersDatas"/> knows how to show it.</summary>
    public string Name { get; init; } = "";

    /// <summary>Seconds of game clock.</summary>
    public uint Time { get; init; }

    /// <summary>Adrenaline.</summary>
    public uint Cost { get; init; }

    public List<Ability> Abilities { get; init; } = [];
}

/// <summary>Modifiers that change the same points.</summary>
public sealed record ModifierGroupConfig
{
    public Guid Id { get; init; }

    /// <summary>For people who make content; never shown.</summary>
    public string DebugName { get; init; } = "";
}

/// <summary>The modifiers that adrenaline buys during a game.</summary>
public sealed record FreeModifierConfig
{
    public List<ModifierGroupConfig> Groups { get; init; } = [];

    public List<ModifierConfig> Modifiers { get; init; } = [];
}
