namespace Zarn.Events.Configuration;

/// <summary>The rules that all events share.</summary>
public sealed record EventConfig
{
    /// <summary>What adrenaline buys during games.</summary>
    public FreeModifierConfig FreeModifiers { get; init; } = new();

    public CoachBoosterConfig CoachBooster { get; init; } = new();

    /// <summary>What places bring, for each kind of event that has prizes for them.</summary>
    public IReadOnlyList<LeaderboardRewardConfig> LeaderboardRewards { get; init; } = [];

    /// <summary>What the places of an event bring; absent when they bring nothing.</summary>
    /// <param name="type">The event's type.</param>
    /// <param name="rarity">Its rarity.</param>
    /// <param name="byType">Whether the type decides and not the rarity.</param>
    public LeaderboardRewardConfig? GetLeaderboardRewards(ZarnEventType type, Rarity rarity, bool byType) =>
        LeaderboardRewards.FirstOrDefault(rewards => byType ? rewards.Type == type : rewards.Rarity == rarity);
}
