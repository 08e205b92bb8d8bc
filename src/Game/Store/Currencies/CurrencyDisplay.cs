using Zarn.Store.Offers;

namespace Zarn.Store.Currencies;

/// <summary>
/// The main menu's header with the player's coins, diamonds and adrenaline. Diamonds and adrenaline open the shop where they are sold.
/// </summary>
public sealed class CurrencyDisplay : BalanceHeader
{
    private readonly (CurrencyType Currency, Balance Balance)[] _balances;

    /// <summary>Shows the balances of the store, and follows their changes.</summary>
    public CurrencyDisplay(ISecondaryStoreManager store, IWays ways) : this(
        store,
        Of(CurrencyType.MainCurrency),
        Of(CurrencyType.HardCurrency, () => ways.GoToShop(ShopPage.Currencies)),
        Of(CurrencyType.AdrenalineCurrency, () => ways.GoToShop(ShopPage.Adrenaline)))
    {
    }

    private CurrencyDisplay(ISecondaryStoreManager store, params (CurrencyType, Balance Balance)[] balances) : base([.. balances.Select(one => one.Balance)])
    {
        _balances = balances;
        Follow(store.PlayerCurrencies, _ => Show(store));
    }

    private static (CurrencyType, Balance) Of(CurrencyType currency, Action? more = null) => (currency, new Balance(CurrencyTypeMap.Currencies[currency]) { Press = more });

    private void Show(ISecondaryStoreManager store)
    {
        foreach ((CurrencyType currency, Balance balance) in _balances)
            balance.Amount = store.GetBalance(currency);
    }
}
