namespace Zarn.Events.Configuration;

/// <summary>The settings that all events share.</summary>
public sealed record EventConfig
{
    /// <summary>The modifiers that adrenaline buys during games.</summary>
    public FreeModifierConfig FreeModifiers { get; init; } = new();

    public CoachBoosterConfig CoachBooster { get; init; } = new();

    /// <summary>The rewards for places, for each kind of event.</summary>
    public IReadOnlyList<LeaderboardRewardConfig> LeaderboardRewards { get; init; } = [];

    /// <summary>The rewards for the places of an event; null when there are none.</summary>
    /// <param name="type">The event's type.</param>
    /// <param name="rarity">The event's rarity.</param>
    /// <param name="byType">Whether the rewards depend on the type instead of the rarity.</param>
    public LeaderboardRewardConfig? GetLeaderboardRewards(ZarnEventType type, Rarity rarity, bool byType) =>
        LeaderboardRewards.FirstOrDefault(rewards => byType ? rewards.Type == type : rewards.Rarity == rarity);
}
