namespace Zarn.Store;

/// <summary>A token that the player holds.</summary>
public sealed record StoreToken(Guid ItemId, int Quantity, DateTime? ExpirationDate = null)
{
    public bool HasExpired => ExpirationDate is { } end && TimeUtils.GetRemainingTime(end) <= TimeSpan.Zero;

    /// <summary>Whether the token will run out and hasn't yet. False for a token that never does.</summary>
    public bool IsValid => ExpirationDate is not null && !HasExpired;
}
