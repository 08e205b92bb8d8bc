using Zarn.Online;

namespace Zarn.Shop;

/// <summary>
/// A line above offers that cost money: it says that this is play money, and how much the player has left. Empty until that is known.
/// </summary>
internal sealed class PlayMoney : Column
{
    private readonly Func<CancellationToken, Task<OnlineAsyncResult<decimal>>> _fetch;
    /// <summary>It takes its room at once, so that nothing moves when the answer comes.</summary>
    private readonly LocalizedText _text = new(TextStyle.Small, Palette.TextDiamond3) { MaxLines = 2, Least = new(0, TextStyle.Small.CapitalHeight) };

    public PlayMoney(ShopServices shop, Func<CancellationToken, Task<OnlineAsyncResult<decimal>>> fetch)
    {
        _fetch = fetch;
        Padding = new Insets(ListRow.SideMargin, 0);
        Children = [_text];
        // A purchase changes the player's currencies, and that is the moment to ask again.
        Follow(shop.Store.PlayerCurrencies, _ => Forget(Show()));
    }

    private async Task Show()
    {
        OnlineAsyncResult<decimal> left = await _fetch(Gone);
        if (left.IsSuccess && Exists)
            _text.TextData = Texts.Shop_PlayMoney(NumberLocalizationHelper.FormatCurrency((double)left.Result, decimalDigits: 2));
    }
}
