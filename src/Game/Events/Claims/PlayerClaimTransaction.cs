using Zarn.Online.Sdk;

namespace Zarn.Events.Claims;

/// <summary>What an accepted claim has given.</summary>
public sealed record PlayerClaimTransaction
{
    public Guid TransactionId { get; init; }

    public List<InventoryItem> Items { get; init; } = [];
}
