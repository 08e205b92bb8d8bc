using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop.Details;

/// <summary>
/// A button for each way to pay, and a text about what the player doesn't have enough of. The first price that the player can pay is orange.
/// </summary>
internal sealed class PriceButtons : Column
{
    private readonly ShopServices _shop;
    private readonly ShopOffers _item;
    private bool _isBuying;

    public PriceButtons(ShopServices shop, ShopOffers item)
    {
        (_shop, _item) = (shop, item);
        Follow(shop.Store.PlayerCurrencies, Show);
        Follow(shop.Store.OnTheirWay, _ => Show(shop.Store.PlayerCurrencies.Value));
        Follow(shop.Store.Offers, _ => EndIf(item.IsOutdated(shop.Store)));
        // It may also have been taken on another device.
        Follow(shop.Store.Tokens, _ => EndIf(item.IsTaken(shop.Store)));
    }

    /// <summary>Raised when the player has bought it, or it is no longer sold, or not for this price.</summary>
    public event Action? Ended;

    private void EndIf(bool isOver)
    {
        if (isOver)
            Guard.Raise(Ended);
    }

    private void Show(PlayerCurrencies purse)
    {
        if (_item.IsOnItsWay(_shop.Store))
        {
            Children = [new FootButtons(new Button(Texts.OnItsWay, size: ButtonSize.Main) { Interactable = false }) { Place = Place.Natural }];
            return;
        }
        // The balance drops before the purchase has ended, and what was just paid isn't missing.
        if (_isBuying)
            return;
        bool isAnyPayable = false;
        List<Button> buttons = [];
        if (_item.IsFree)
            buttons.Add(new PriceButton(Texts.FreeOffer, ButtonKind.Primary) { Press = () => Forget(Buy(() => _shop.Buy(_item, CurrencyType.MainCurrency))) });
        foreach ((CurrencyType currency, int cost) in _item.Prices)
        {
            bool canPay = !_shop.Store.InventoryReceived || purse[currency] >= cost;
            buttons.Add(new PriceButton(CurrencyTypeMap.Currencies[currency], cost, NextKind(canPay))
            {
                CanPay = canPay,
                Press = () => Forget(Buy(() => _shop.Buy(_item, currency))),
            });
        }
        if (_item.Product is { } product)
            buttons.Add(new PriceButton(product.PrimaryStorePack.Price, NextKind(canPay: true)) { Press = () => Forget(Buy(() => _shop.BuyForMoney(_item))) });
        Children = buttons.Count > 0 ? [new FootButtons([.. buttons]) { Notice = GetMissing(purse), Place = Place.Natural }] : [];

        ButtonKind NextKind(bool canPay)
        {
            bool isFirst = canPay && !isAnyPayable;
            isAnyPayable |= canPay;
            return isFirst ? ButtonKind.Primary : ButtonKind.Secondary;
        }
    }

    /// <summary>Buys it. The buttons are disabled until the purchase has ended.</summary>
    private async Task Buy(Func<Task<bool>> buy)
    {
        if (_isBuying)
            return;
        _isBuying = true;
        Interactable = false;
        bool isOver = false;
        try
        {
            isOver = await buy() || !_item.Offer.IsAvailable();
        }
        finally
        {
            // When it is over, the buttons close as they are.
            _isBuying = isOver;
            if (!isOver && Exists)
            {
                Interactable = true;
                Show(_shop.Store.PlayerCurrencies.Value);
            }
        }
        if (isOver)
            Guard.Raise(Ended);
    }

    private TextData GetMissing(PlayerCurrencies purse)
    {
        if (!_shop.Store.InventoryReceived)
            return default;
        // If the player can pay in one currency, a lack of the other doesn't matter.
        if (_item.IsAffordable(purse))
            return default;
        return (GetMissing(CurrencyType.MainCurrency), GetMissing(CurrencyType.HardCurrency)) switch
        {
            ( > 0 and var coins, > 0 and var diamonds) => Texts.MissingSoftAndHardCurrency(NumberLocalizationHelper.FormatNumber(coins), NumberLocalizationHelper.FormatNumber(diamonds)),
            ( > 0 and var coins, _) => Texts.MissingSoftCurrency(NumberLocalizationHelper.FormatNumber(coins)),
            (_, > 0 and var diamonds) => Texts.MissingHardCurrency(NumberLocalizationHelper.FormatNumber(diamonds)),
            _ => default,
        };

        int GetMissing(CurrencyType currency) => _item.GetCost(currency) - purse[currency];
    }
}
