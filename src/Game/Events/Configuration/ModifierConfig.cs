using Zarn.Store;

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
