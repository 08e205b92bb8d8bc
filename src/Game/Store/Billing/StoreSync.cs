using Zarn.Online.Sdk;

namespace Zarn.Store.Billing;

/// <summary>An inventory notice about purchases with play money.</summary>
internal sealed record StoreSyncNotice
{
    public StoreSync? PrimaryStore { get; init; }
}

/// <summary>The league's answer when it was asked to hand over purchases.</summary>
internal sealed record StoreSync
{
    /// <summary>The types of its notices.</summary>
    public const string Update = "InventorySyncUpdate", Error = "InventorySyncError";

    /// <summary>The purchases that were handed over just now.</summary>
    public IReadOnlyList<SyncedPurchase> Transactions { get; init; } = [];

    public IReadOnlyList<SyncError> Errors { get; init; } = [];

    /// <summary>Notes about single products, such as that one was handed over before.</summary>
    public IReadOnlyList<SyncDetail> AdditionalDetails { get; init; } = [];

    /// <summary>Whether a product was handed over, now or before.</summary>
    public bool HasGiven(string productId) =>
        Transactions.Any(given => productId.Equals(given.PrimaryStoreItemId, StringComparison.OrdinalIgnoreCase))
        || AdditionalDetails.Any(detail => detail.Code == SyncDetail.AlreadyGiven && productId.Equals(detail.PrimaryStoreItemId, StringComparison.OrdinalIgnoreCase));
}

/// <summary>A product that was handed over, with the player's new quantities of its items.</summary>
internal sealed record SyncedPurchase
{
    public string PrimaryStoreItemId { get; init; } = "";

    public IReadOnlyList<InventoryItem> Items { get; init; } = [];
}

/// <summary>The reason why nothing was handed over.</summary>
internal sealed record SyncError
{
    /// <summary>The purchase belongs to another profile.</summary>
    public const uint SomebodyElses = 5008;

    public string ErrorMessage { get; init; } = "";

    public uint Code { get; init; }
}

/// <summary>A note about one product.</summary>
internal sealed record SyncDetail
{
    /// <summary>The product was handed over before.</summary>
    public const uint AlreadyGiven = 4008;

    public string PrimaryStoreItemId { get; init; } = "";

    public uint Code { get; init; }

    public string Description { get; init; } = "";

    /// <summary>Describes it for the log.</summary>
    public override string ToString() => $"[ pid {PrimaryStoreItemId}, code {Code}, desc {Description} ]";
}
