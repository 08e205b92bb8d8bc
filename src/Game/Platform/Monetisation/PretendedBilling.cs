using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;
using Zarn.Storage;
using Zarn.Store.Billing;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Monetisation;

/// <summary>
/// A pretended billing library, whose shop takes play money. The league keeps that money, and takes it when it records a payment. The device
/// stores payments that aren't delivered yet.
/// </summary>
internal sealed class PretendedBilling(OnlineSDK online, PersistentStorageManager files, IMonetisationEvents answers) : IBillingLibrary
{
    /// <summary>
    /// The league's errors after which a payment can never succeed: the price has changed, there isn't enough money, or the product was
    /// bought already or isn't sold any more.
    /// </summary>
    private const int PriceChanged = 4101, NotEnough = 4102, OnceOnly = 4104, NoSuchProduct = 404;

    /// <summary>The result when the service that checks payments has given no clear answer.</summary>
    private const TavrishValidationStateV2 NoAnswer = (TavrishValidationStateV2)503;

    /// <summary>After this time the question closes without a purchase.</summary>
    private static readonly TimeSpan _longestThought = TimeSpan.FromMinutes(5);

    private static readonly OnlineCall _call = new(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.BuyProduct, LogCategory.PrimaryStore);

    private readonly OneByOne _writing = new();
    private List<StoreProduct> _products = [];
    private string _file = "";
    private Receipts? _receipts;

    private Receipts Kept => _receipts ??= files.LoadJsonFromFile<Receipts>(_file) ?? new Receipts([], []);

    /// <summary>Does nothing, because this library has no debug log.</summary>
    public void NativeEnableDebug(bool isEnabled) { }

    /// <summary>Does nothing, because there is only one service to check payments.</summary>
    public void NativeSetTavrishEnv(TavrishEnvironment environment) { }

    /// <summary>Chooses the file with this player's payments.</summary>
    public void NativeSetApplicationUsername(string name) => (_file, _receipts) = ($"purchases/{name}-receipts.json", null);

    public void NativeInitialise(int gameId, string languageCode, bool withDynamicStore) => Answer(answers.OnInitialisedListener, GoogleResultState.ERROR, async () =>
    {
        OnlineAsyncResult<List<StoreProduct>> sold = await online.Send(online.Services.PrimaryStore.RequestProducts(), _call);
        if (sold.Failed)
            return (GoogleResultState.SERVICE_UNAVAILABLE, "");
        _products = sold.Result;
        return (GoogleResultState.OK, JsonHelper.ToJson(_products.Where(_ => withDynamicStore).Select(static product => new DynamicStoreProduct
        {
            ProductId = product.Id,
            Type = product.Type,
            Title = product.Title,
            Tier = product.Tier,
            Currency = product.Currency,
            CurrencySymbol = product.CurrencySign,
            CurrencyIso = product.CurrencyIso,
            Price = product.Price,
        }).ToList()));
    });

    public bool NativeIsStoreAvailable() => _products.Count > 0;

    public void NativeQueryInventory(IReadOnlyList<string> productIds) =>
        answers.OnInventoryReceivedListener((int)GoogleResultState.OK, "", JsonHelper.ToJson(_products.Where(product => productIds.Contains(product.Id)).Select(static product => new GoogleProduct
        {
            Sku = product.Id,
            Title = product.Title,
            Description = product.Description,
            Price = product.Price,
            PriceCurrencyCode = product.CurrencyIso,
            PriceAmountMicros = product.PriceAmountMicros,
            IntroPrice = product.IntroPrice ?? product.Price,
            IntroPriceCurrencyCode = product.CurrencyIso,
            PriceDecimal = product.PriceDecimal,
        }).ToList()));

    public void NativePurchaseProduct(string productId) => Answer(answers.OnProductPurchasedListener, GoogleResultState.ERROR, async () =>
    {
        if (_products.FirstOrDefault(product => IsSame(product.Id, productId)) is not { } wanted)
            return (GoogleResultState.ITEM_UNAVAILABLE, "");
        if (Kept.Unfinished.Any(payment => IsSame(payment.ProductId, productId)) || Kept.Owned.Any(owned => IsSame(owned, productId)))
            return (GoogleResultState.ITEM_ALREADY_OWNED, "");
        using CancellationTokenSource left = new();
        OnlineAsyncResult<decimal> purse;
        using (Waiting.Show(left.Cancel))
            purse = await online.Send(online.Services.PrimaryStore.RequestPurse(), _call, left.Token);
        if (purse.Failed)
            return (left.IsCancellationRequested ? GoogleResultState.USER_CANCELED : GoogleResultState.SERVICE_UNAVAILABLE, "");
        decimal price = (decimal)wanted.PriceDecimal;
        GoogleResultState answer = await Ask(price, purse.Result);
        if (answer != GoogleResultState.OK)
            return (answer, "");
        Payment payment = new(wanted.Id, $"{Guid.NewGuid()}", $"{Guid.NewGuid()}", DateTime.UtcNow, price);
        // If the payment can't be stored, it counts as not made.
        return await Keep(kept => kept with { Unfinished = [.. kept.Unfinished, payment] })
            ? (GoogleResultState.OK, JsonHelper.ToJson<GoogleTransaction[]>([ToTransaction(payment)]))
            : (GoogleResultState.ERROR, "");
    });

    public void NativeQueryPendingPurchases() =>
        answers.OnPendingPurchasesListener((int)GoogleResultState.OK, "", JsonHelper.ToJson(Kept.Unfinished.Select(ToTransaction).ToList()));

    public void NativeValidatePurchaseV2(string productId, string receipt, string publicKey, string signature, string? forwardedFor, string? metadata) =>
        Answer(answers.OnValidatePurchaseV2Listener, NoAnswer, async () =>
        {
            if (signature != Sign(receipt) || JsonHelper.ParseJson<Payment>(receipt) is not { } payment)
                return (TavrishValidationStateV2.UNAUTHORIZED, "The receipt isn't from this shop");
            OnlineAsyncResult<PurchaseRecord> record =
                await online.Send(online.Services.PrimaryStore.RecordPurchase(payment.ProductId, payment.OrderId, payment.PurchaseToken, payment.Price), _call);
            if (record.IsSuccess)
            {
                return (TavrishValidationStateV2.OK, JsonHelper.ToJson(new TavrishTransactionV2
                {
                    Status = record.Result.Status,
                    Message = record.Result.WasPreviouslyValidated ? "The league knew this payment" : "The league has taken this payment",
                    ProductId = record.Result.ProductId,
                    TransactionId = record.Result.TransactionId,
                    VelmoraTransactionId = record.Result.VelmoraTransactionId,
                    WasPreviouslyValidated = record.Result.WasPreviouslyValidated,
                    OriginalTransactionId = payment.OrderId,
                }));
            }
            if (record.Error.PlatformSpecificCode is not (PriceChanged or NotEnough or OnceOnly or NoSuchProduct))
                return (NoAnswer, record.Error.InFull);
            // The league has refused the payment for good, so it is removed.
            await Keep(kept => kept with { Unfinished = [.. kept.Unfinished.Where(other => other != payment)] });
            return (TavrishValidationStateV2.NOT_FOUND, record.Error.InFull);
        });

    public void NativeConsumePurchase(string purchaseToken) => Answer(
        (code, message, purchase) => answers.OnProductConsumedListener(code, message, purchase, purchaseToken),
        GoogleResultState.ERROR, () => Finish(purchaseToken, isOwned: false));

    public void NativeAcknowledgePurchase(string purchaseToken) => Answer(answers.OnTransactionFinishedListener, GoogleResultState.ERROR, () => Finish(purchaseToken, isOwned: true));

    /// <summary>Answers that there is no web shop here.</summary>
    public void NativeCodashopGetPendingTransactions(string? gameKey, string? userId) =>
        answers.OnCodashopTransactionsReceivedListener((int)CodashopState.ERR_FORBIDDEN, "", "");

    /// <inheritdoc cref="NativeCodashopGetPendingTransactions"/>
    public void NativeCodashopConsumeTransaction(string? gameKey, string? userId, string orderId) =>
        answers.OnCodashopTransactionConsumedListener((int)CodashopState.ERR_FORBIDDEN, "", "");

    /// <summary>Does nothing: a question that is still open is one of the game's popups, and closes with them.</summary>
    public void NativeFinalise() { }

    /// <summary>Asks the player whether to buy, as a platform would.</summary>
    /// <param name="price">The price.</param>
    /// <param name="money">The player's money.</param>
    internal static Task<GoogleResultState> Ask(decimal price, decimal money)
    {
        // The game is closing, so no popup can open.
        if (Stage.Current.Quitting.IsCancellationRequested)
            return Task.FromResult(GoogleResultState.USER_CANCELED);
        TaskCompletionSource<GoogleResultState> answer = new();
        decimal left = money - price;
        GenericModalPopup popup = left < 0
            ? new GenericModalPopup(Texts.Purchase_TooLittleMoney, Texts.Purchase_MoneyComes(Dollars(money))).AddConfirmAction(Texts.Popup_Ok)
            : new GenericModalPopup(Texts.Purchase_BuyFor(Dollars(price)), Texts.Purchase_MoneyLeft(Dollars(price), Dollars(left)))
                .AddConfirmAction(Texts.Purchase_Buy, () => answer.TrySetResult(GoogleResultState.OK))
                .AddCancelAction(Texts.Button_NotNow);
#if DEBUG
        if (left >= 0)
            popup.AddOtherAction(Texts.Purchase_Fail, () => answer.TrySetResult(GoogleResultState.ERROR));
#endif
        // The popup raises Closed before it runs a button's action, so this waits for that. It also raises it when the player signs out.
        popup.Closed += () => MainThread.Post(() => answer.TrySetResult(GoogleResultState.USER_CANCELED));
        popup.Open();
        popup.After(_longestThought, popup.Close);
        return answer.Task;
    }

    private static TextData Dollars(decimal amount) => NumberLocalizationHelper.FormatCurrency((double)amount, decimalDigits: 2);

    private static bool IsSame(string product, string other) => product.Equals(other, StringComparison.OrdinalIgnoreCase);

    /// <summary>Runs work, and always answers: with the data after a success, otherwise with the reason.</summary>
    private static void Answer<TCode>(Action<int, string, string> listener, TCode trouble, Func<Task<(TCode Code, string Told)>> work) where TCode : struct, Enum
    {
        Background.Observe(Carry());

        async Task Carry()
        {
            (TCode Code, string Told) answer = (trouble, "");
            try { answer = await work(); }
            finally
            {
                int code = Convert.ToInt32(answer.Code, CultureInfo.InvariantCulture);
                (string message, string content) = code == 0 ? ("", answer.Told) : (answer.Told, "");
                listener(code, message, content);
            }
        }
    }

    private static GoogleTransaction ToTransaction(Payment payment)
    {
        string receipt = JsonHelper.ToJson(payment);
        return new GoogleTransaction
        {
            Sku = payment.ProductId,
            OrderId = payment.OrderId,
            PurchaseToken = payment.PurchaseToken,
            PurchaseTime = new DateTimeOffset(payment.PurchaseTime).ToUnixTimeMilliseconds(),
            OriginalJson = receipt,
            Signature = Sign(receipt),
        };
    }

    /// <summary>Makes a checksum instead of a real signature. That is enough, because only the league decides what is paid.</summary>
    private static string Sign(string receipt) => Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(receipt)));

    private async Task<(GoogleResultState Code, string Told)> Finish(string purchaseToken, bool isOwned)
    {
        if (Kept.Unfinished.FirstOrDefault(payment => payment.PurchaseToken == purchaseToken) is not { } paid)
            return (GoogleResultState.ITEM_NOT_OWNED, "");
        return await Keep(kept => new Receipts([.. kept.Unfinished.Where(payment => payment != paid)], isOwned ? [.. kept.Owned, paid.ProductId] : kept.Owned))
            ? (GoogleResultState.OK, JsonHelper.ToJson(ToTransaction(paid)))
            : (GoogleResultState.ERROR, "");
    }

    private Task<bool> Keep(Func<Receipts, Receipts> change) => _writing.Run(async () =>
    {
        (string file, Receipts changed) = (_file, change(Kept));
        if (!await Task.Run(() => files.SaveJsonToFile(file, changed)))
            return false;
        _receipts = changed;
        return true;
    });

    /// <summary>A receipt, as it is stored on the device. Some are older than play money.</summary>
    /// <param name="PurchaseToken">The token with which the payment is finished.</param>
    /// <param name="Price">The price that the player has accepted; 0 in receipts from before there was play money.</param>
    private sealed record Payment(string ProductId, string OrderId, string PurchaseToken, DateTime PurchaseTime, decimal Price = 0);

    /// <summary>The payments of one player.</summary>
    /// <param name="Unfinished">Payments that aren't delivered yet.</param>
    /// <param name="Owned">Products that can be bought only once, and were.</param>
    private sealed record Receipts(IReadOnlyList<Payment> Unfinished, IReadOnlyList<string> Owned);
}
