using Zarn.Online;

namespace Zarn.Shop;

/// <summary>Says above what costs money that it is play money, and how much of it is left. It is empty until that is known.</summary>
internal sealed class PlayMoney : Column
{
    private readonly Func<CancellationToken, Task<OnlineAsyncResult<decimal>>> _fetch;
    private readonly LocalizedText _text = new(TextStyle.Small, Palette.TextDiamond3) { MaxLines = 2 };

    public PlayMoney(ShopServices shop, Func<CancellationToken, Task<OnlineAsyncResult<decimal>>> fetch)
    {
        _fetch = fetch;
        Padding = new Insets(ListRow.SideMargin, 0);
        Children = [_text];
        // Whoever has bought something has more of another currency.
        Follow(shop.Store.PlayerCurrencies, _ => Forget(Show()));
    }

    private async Task Show()
    {
        OnlineAsyncResult<decimal> left = await _fetch(Gone);
        if (left.IsSuccess && Exists)
            _text.TextData = Texts.Shop_PlayMoney(NumberLocalizationHelper.FormatCurrency((double)left.Result, decimalDigits: 2));
    }
}
