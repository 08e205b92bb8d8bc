using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The products for play money, and the result of the last purchase.</summary>
internal sealed class ImGuiPrimaryStore : ImGuiBaseDebugWindow
{
    private Code? _currentTransactionResult;
    private bool _isBuying;

    public override string GetDebugName() => "PrimaryStore";

    /// <summary>The text for a result.</summary>
    internal static string Tell(Code result)
    {
        if (result == Code.Ok)
            return "Success";
        return result is not { Feature: FeatureCode.PrimaryStore, Platform: PlatformCode.Zarn } ? Explained() : (PlatformPrimaryStoreCode)result.PlatformSpecificCode switch
        {
            PlatformPrimaryStoreCode.StoreNotAvailable => "Primary Store not available",
            PlatformPrimaryStoreCode.SyncEmpty => "Error, sync was a success but empty",
            PlatformPrimaryStoreCode.SyncError => "Error while syncing transaction with secondary store",
            PlatformPrimaryStoreCode.TransactionInProgress => "A transaction was already in progress",
            PlatformPrimaryStoreCode.PurchaseFailed => "Could not complete the purchase on the primary store side",
            PlatformPrimaryStoreCode.InvalidProductType => "An invalid product type was returned",
            PlatformPrimaryStoreCode.ValidationFailed => "Failed to validate the purchase",
            PlatformPrimaryStoreCode.TransactionCompletionFailed => "Failed to consume or finish the pending transaction",
            _ => Explained(),
        };

        string Explained() => $"{PurchaseFailure.Explain(result)}";
    }

    protected override void ShowDebugUI()
    {
        if (!World.Basics.Switches.GetFeatureSwitch(FeatureSwitch.PrimaryStore))
            Gui.Text("Feature disabled");
        PrimaryStoreManager store = World.Store.Products;
        if (!store.IsInitialized)
            return;
        if (!store.IsAvailable)
        {
            Gui.Text("Feature not available on this device.");
            return;
        }
        Gui.Text("Transaction status : ");
        Gui.Text(_isBuying ? "In Progress" : _currentTransactionResult is { } result ? Tell(result) : "No transaction in progress");
        if (Gui.Header("Last Transaction infos :"))
            DisplayLastTransactionData(store.GetLastTransactionInfos());
        if (Gui.Header("Packs"))
            using (Gui.Indent())
                foreach (PrimaryStoreProduct product in store.GetProducts())
                    if (Gui.Header($"{product.PrimaryStorePack.Title}###products_{product.PrimaryStorePack.ProductId}"))
                        using (Gui.Id(product.PrimaryStorePack.ProductId))
                            DisplayProduct(store, product);
    }

    private static void DisplayLastTransactionData(PrimaryStoreTransactionInfo? info)
    {
        const string undefined = "Undefined";
        if (info is null)
        {
            Gui.Text("No transaction effectued yet");
            return;
        }
        Gui.Copyable("Id : ", info.ZarnTransactionId);
        Gui.Copyable("ProductId : ", info.ProductId);
        Gui.Copyable("Velmora Transaction Id : ", info.Validation is { VelmoraTransactionId.Length: > 0 } receipt ? receipt.VelmoraTransactionId : undefined);
        Gui.Copyable("Store Transaction Id : ", info.StoreTransaction?.OrderId ?? undefined);
        Gui.Text($"State : {info.ResultState}");
        Gui.Text($"Transaction message : {info.Validation?.Message ?? undefined}");
    }

    private void DisplayProduct(PrimaryStoreManager store, PrimaryStoreProduct product)
    {
        using Scope indent = Gui.Indent();
        Product pack = product.PrimaryStorePack;
        if (product.Offer is null)
            Gui.Text("!!! No offers linked  - Check the online config !!!");
        else
            using (Gui.Disabled(_isBuying))
                if (Gui.Button("Buy"))
                    Background.Observe(Buy(store, pack.ProductId));
        Gui.Text($"Id : {pack.ProductId}");
        Gui.Text($"Title : {pack.Title}");
        Gui.Text($"Description : {pack.Description}");
        Gui.Text($"Price : {pack.PriceDecimal} {pack.PriceCurrencyCode}");
        if (product.Offer is not { } offer || !Gui.Header("Secondary Store Offer"))
            return;
        foreach (StoreOfferItem item in offer.Items)
        {
            using (Gui.Indent())
            {
                Gui.Text($"Id : {item.Id}");
                Gui.Text($"Quantity : {item.Quantity}");
            }
            Gui.Separator();
        }
    }

    private async Task Buy(PrimaryStoreManager store, string product)
    {
        (_isBuying, _currentTransactionResult) = (true, null);
        try
        {
            OnlineAsyncResult<InventoryChange> bought = await store.BuyProduct(product);
            _currentTransactionResult = bought.Error ?? Code.Ok;
        }
        finally
        {
            _isBuying = false;
        }
    }
}
