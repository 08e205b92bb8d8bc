namespace Zarn.Ads;

/// <summary>Whether a placement has something to give to whoever watches.</summary>
/// <param name="NextAvailability">From when on it has, in UTC; absent while nobody knows.</param>
/// <param name="RewardQuantity">How much it gives.</param>
public sealed record AdAvailability(DateTime? NextAvailability = null, int RewardQuantity = 0)
{
    /// <summary>Whether it can be had now. That begins by itself, without word of a change.</summary>
    public bool Available => NextAvailability is { } time && TimeUtils.GetRemainingTime(time) <= TimeSpan.Zero;
}
