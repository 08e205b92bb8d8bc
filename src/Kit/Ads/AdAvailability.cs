namespace Zarn.Ads;

/// <summary>Whether the player can get the reward of a placement by watching an advertisement.</summary>
/// <param name="NextAvailability">When it is available, in UTC; null while that isn't known.</param>
/// <param name="RewardQuantity">The size of the reward.</param>
public sealed record AdAvailability(DateTime? NextAvailability, int RewardQuantity)
{
    /// <summary>Whether the reward is available now. Time alone can make it so, and then no change is raised.</summary>
    public bool Available => NextAvailability is { } time && TimeUtils.GetRemainingTime(time) <= TimeSpan.Zero;
}
