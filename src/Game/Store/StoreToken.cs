namespace Zarn.Store;

/// <summary>A token that the player holds.</summary>
public sealed record StoreToken(Guid ItemId, int Quantity, DateTime? ExpirationDate = null)
{
    public bool HasExpired => ExpirationDate is { } end && TimeUtils.GetRemainingTime(end) <= TimeSpan.Zero;

    /// <summary>Whether it runs out, but hasn't yet. What never runs out isn't valid in this sense.</summary>
    public bool IsValid => ExpirationDate is not null && !HasExpired;
}
