using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Configuration;

/// <summary>A modifier that can be bought with adrenaline.</summary>
public sealed record ModifierConfig
{
    public Guid Id { get; init; }

    public Guid GroupId { get; init; }

    /// <summary>The name by which <see cref="ModifiersDatas"/> finds its texts and pictures.</summary>
    public string Name { get; init; } = "";

    /// <summary>How long it lasts, in seconds of the game clock.</summary>
    public uint Time { get; init; }

    /// <summary>Its price in adrenaline.</summary>
    public uint Cost { get; init; }

    public List<Ability> Abilities { get; init; } = [];
}

/// <summary>A group of modifiers that all raise the same kind of points.</summary>
public sealed record ModifierGroupConfig
{
    public Guid Id { get; init; }

    /// <summary>A name for content editors, which is never shown.</summary>
    public string DebugName { get; init; } = "";
}

/// <summary>The modifiers that can be bought with adrenaline during a game.</summary>
public sealed record FreeModifierConfig
{
    public List<ModifierGroupConfig> Groups { get; init; } = [];

    public List<ModifierConfig> Modifiers { get; init; } = [];
}
