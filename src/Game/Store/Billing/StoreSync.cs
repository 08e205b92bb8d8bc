using Zarn.Online.Sdk;

namespace Zarn.Store.Billing;

/// <summary>What a notice of the inventory says about purchases with play money.</summary>
internal sealed record StoreSyncNotice
{
    public StoreSync? PrimaryStore { get; init; }
}

/// <summary>How the league dealt with purchases that it was asked to hand over.</summary>
internal sealed record StoreSync
{
    /// <summary>The types of its notices.</summary>
    public const string Update = "InventorySyncUpdate", Error = "InventorySyncError";

    /// <summary>What was given just now.</summary>
    public IReadOnlyList<SyncedPurchase> Transactions { get; init; } = [];

    public IReadOnlyList<SyncError> Errors { get; init; } = [];

    /// <summary>What was given before.</summary>
    public IReadOnlyList<SyncDetail> AdditionalDetails { get; init; } = [];

    /// <summary>Whether a product was handed over, now or before.</summary>
    public bool HasGiven(string productId) =>
        Transactions.Any(given => productId.Equals(given.PrimaryStoreItemId, StringComparison.OrdinalIgnoreCase))
        || AdditionalDetails.Any(detail => detail.Code == SyncDetail.AlreadyGiven && productId.Equals(detail.PrimaryStoreItemId, StringComparison.OrdinalIgnoreCase));
}

/// <summary>A product and what the player holds of its items now.</summary>
internal sealed record SyncedPurchase
{
    public string PrimaryStoreItemId { get; init; } = "";

    public IReadOnlyList<InventoryItem> Items { get; init; } = [];
}

/// <summary>Why nothing was given.</summary>
internal sealed record SyncError
{
    /// <summary>Another profile has the purchase.</summary>
    public const uint SomebodyElses = 5008;

    public string ErrorMessage { get; init; } = "";

    public uint Code { get; init; }
}

/// <summary>Something worth knowing about one product.</summary>
internal sealed record SyncDetail
{
    /// <summary>The product was handed over before.</summary>
    public const uint AlreadyGiven = 4008;

    public string PrimaryStoreItemId { get; init; } = "";

    public uint Code { get; init; }

    public string Description { get; init; } = "";
}
