/*
 * Keeps the coins, diamonds and adrenaline in the header in step with the store while it is
 * enabled. The public constructor pairs each currency with a Balance through Of, and the base
 * class receives those same Balance objects. Show later writes amounts into them, so nothing is
 * rebuilt when a quantity changes.
 */
using Zarn.UI;

namespace Zarn.Store;

/// <summary>The header of the main menu with the player's coins, diamonds and adrenaline. The latter two lead to where there are more.</summary>
public sealed class CurrencyDisplay : BalanceHeader
{
    private readonly ISecondaryStoreManager _store;
    private readonly (CurrencyType Currency, Balance Balance)[] _balances;

    /// <summary>Follows what the store says.</summary>
    public CurrencyDisplay(ISecondaryStoreManager store)
        : this(store, Of(CurrencyType.MainCurrency), Of(CurrencyType.HardCurrency, ShopPage.Currencies), Of(CurrencyType.AdrenalineCurrency, ShopPage.Adrenaline))
    {
    }

    private CurrencyDisplay(ISecondaryStoreManager store, params (CurrencyType, Balance Balance)[] balances) : base([.. balances.Select(one => one.Balance)]) =>
        (_store, _balances) = (store, balances);

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        _store.OnChangeCurrency += Show;
        // Changes raised while the header was disabled didn't reach it, so the current amounts are
        // read once here.
        Show(_store.PlayerCurrencies);
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        _store.OnChangeCurrency -= Show;
        base.OnDisabled();
    }

    /// <summary>
    /// Without a page, as for coins, Press is null. Otherwise the menu is looked up at each press,
    /// and nothing happens while there is none.
    /// </summary>
    private static (CurrencyType, Balance) Of(CurrencyType currency, ShopPage? more = null) => (currency, new Balance(CurrencyTypeMap.Currencies[currency])
    {
        Press = more is { } page ? () => MainMenu.Instance?.Show(MainMenuSubMenus.Shop, page) : null,
    });

    private void Show(PlayerCurrencies currencies)
    {
        foreach ((CurrencyType currency, Balance balance) in _balances) balance.Amount = currencies[currency];
    }
}
