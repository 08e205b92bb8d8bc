using System.Globalization;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Storage;
using Zarn.Store.Billing;
using Zarn.UI.Overlays;

namespace Zarn.Platform;

/// <summary>
/// Billing with play money, which the league keeps and takes when it records a payment. The device remembers what is paid for and not
/// delivered yet.
/// </summary>
internal sealed class PretendedBilling(OnlineSDK online, PersistentStorageManager files) : IMonetisationCore
{
    /// <summary>What the league says to a payment that comes to nothing: there is too little money, or the product costs more now or isn't sold any more.</summary>
    private const int PriceChanged = 4101, NotEnough = 4102, OnceOnly = 4104, NoSuchProduct = 404;

    private static readonly OnlineCall _call = new(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.BuyProduct, LogCategory.PrimaryStore);

    private IReadOnlyList<Product> _products = [];
    private string? _file;
    private Receipts? _receipts;

    public bool IsStoreAvailable => _products.Count > 0;

    /// <summary>Fixed once the player is known: what is still going on when they sign out is theirs.</summary>
    private string File => _file ??= $"purchases/{online.ProfileId}-receipts.json";

    private Receipts Kept => _receipts ??= files.LoadJsonFromFile<Receipts>(File) ?? new Receipts([], []);

    public async Task<InitialisationState> Initialise()
    {
        OnlineAsyncResult<List<StoreProduct>> sold = await online.Send(online.Services.PrimaryStore.RequestProducts(), _call);
        if (sold.Failed)
            return InitialisationState.ErrorStoreNotAvailable;
        _products = [.. sold.Result.Select(static product => new Product(
            product.Id, product.Type.Equals("Durable", StringComparison.OrdinalIgnoreCase), product.Title, product.Description,
            ReadPrice(product.Price), ReadPrice(product.IntroPrice ?? product.Price), product.CurrencyIso, product.PriceDecimal))];
        return InitialisationState.Success;
    }

    public Task<BillingAnswer<IReadOnlyList<Product>>> QueryInventory() =>
        Task.FromResult(new BillingAnswer<IReadOnlyList<Product>>(ResultState.Success, _products));

    public async Task<BillingAnswer<Transaction>> PurchaseProduct(string productId)
    {
        if (_products.FirstOrDefault(product => product.Is(productId)) is not { } wanted)
            return new(ResultState.ItemUnavailable);
        if (Kept.Unfinished.Any(payment => wanted.Is(payment.ProductId)) || Kept.Owned.Any(wanted.Is))
            return new(ResultState.ItemAlreadyOwned);
        OnlineAsyncResult<decimal> purse = await online.Send(online.Services.PrimaryStore.RequestPurse(), _call);
        if (purse.Failed)
            return new(ResultState.ServiceUnavailable);
        ResultState answer = await Ask(wanted, purse.Result);
        if (answer != ResultState.Success)
            return new(answer);
        Transaction payment = new(wanted.ProductId, $"{Guid.NewGuid()}", $"{Guid.NewGuid()}", DateTime.UtcNow, (decimal)wanted.PriceDecimal);
        // What isn't written down was never paid.
        return await Keep(Kept with { Unfinished = [.. Kept.Unfinished, payment] })
            ? new(ResultState.Success, payment)
            : new(ResultState.Error);
    }

    public Task<BillingAnswer<IReadOnlyList<Transaction>>> QueryPendingPurchases() =>
        Task.FromResult(new BillingAnswer<IReadOnlyList<Transaction>>(ResultState.Success, Kept.Unfinished));

    public async Task<ValidationAnswer> ValidatePurchase(Transaction transaction)
    {
        OnlineAsyncResult<PurchaseRecord> record =
            await online.Send(online.Services.PrimaryStore.RecordPurchase(transaction.ProductId, transaction.OrderId, transaction.PurchaseToken, transaction.Price), _call);
        if (record.IsSuccess && Enum.TryParse(record.Result.Status, ignoreCase: true, out ValidationState state))
            return new(state, record.Result.VelmoraTransactionId);
        bool hasLapsed = record.Error?.PlatformSpecificCode is PriceChanged or NotEnough or OnceOnly or NoSuchProduct;
        if (hasLapsed)
            await Finish(transaction, Kept.Owned);
        return new(ValidationState.Invalid, HasLapsed: hasLapsed);
    }

    public Task<ResultState> ConsumeProduct(Transaction transaction) => Finish(transaction, Kept.Owned);

    public Task<ResultState> FinishPendingTransaction(Transaction transaction) => Finish(transaction, [.. Kept.Owned, transaction.ProductId]);

    /// <summary>Lets the player decide, as the platform would.</summary>
    /// <param name="money">What is in the purse.</param>
    internal static Task<ResultState> Ask(Product wanted, decimal money)
    {
        // Nobody can be asked any more.
        if (Stage.Current.Quitting.IsCancellationRequested)
            return Task.FromResult(ResultState.UserCanceled);
        TaskCompletionSource<ResultState> answer = new();
        decimal left = money - (decimal)wanted.PriceDecimal;
        GenericModalPopup popup = left < 0
            ? new GenericModalPopup(Texts.Purchase_TooLittleMoney, Texts.Purchase_MoneyComes(Dollars(money))).AddConfirmAction(Texts.Popup_Ok)
            : new GenericModalPopup(Texts.Purchase_BuyFor(wanted.Price), Texts.Purchase_MoneyLeft(wanted.Price, Dollars(left)))
                .AddConfirmAction(Texts.Purchase_Buy, () => answer.TrySetResult(ResultState.Success))
                .AddCancelAction(Texts.Button_NotNow);
#if DEBUG
        if (left >= 0)
            popup.AddOtherAction(Texts.Purchase_Fail, () => answer.TrySetResult(ResultState.Error));
#endif
        // It closes before it does what a button says, and also when the player signs out.
        popup.Closed += () => MainThread.Post(() => answer.TrySetResult(ResultState.UserCanceled));
        popup.Open();
        return answer.Task;
    }

    /// <summary>What comes as "$4.99" is money to the player, who reads it as their language writes it.</summary>
    private static TextData ReadPrice(string price) => price.StartsWith('$') && decimal.TryParse(price.AsSpan(1), CultureInfo.InvariantCulture, out decimal dollars)
        ? Dollars(dollars)
        : TextData.Literal(price);

    private static TextData Dollars(decimal amount) => NumberLocalizationHelper.FormatCurrency((double)amount, decimalDigits: 2);

    private async Task<ResultState> Finish(Transaction transaction, IReadOnlyList<string> owned)
    {
        if (!Kept.Unfinished.Contains(transaction))
            return ResultState.ItemNotOwned;
        return await Keep(new Receipts([.. Kept.Unfinished.Where(payment => payment != transaction)], owned)) ? ResultState.Success : ResultState.Error;
    }

    private async Task<bool> Keep(Receipts receipts)
    {
        string file = File;
        if (!await Task.Run(() => files.SaveJsonToFile(file, receipts)))
            return false;
        _receipts = receipts;
        return true;
    }

    /// <summary>What one player has paid for.</summary>
    /// <param name="Unfinished">Not delivered yet.</param>
    /// <param name="Owned">Products that there are once.</param>
    private sealed record Receipts(IReadOnlyList<Transaction> Unfinished, IReadOnlyList<string> Owned);
}
