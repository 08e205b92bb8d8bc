using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop.Cards;

/// <summary>An exact amount of a currency, as a price or a gain. With 0 it is hidden.</summary>
internal sealed class CurrencyAmount : Row
{
    private const float IconShare = 0.85f, LargeIconShare = 0.65f, GapShare = 0.2f;

    private readonly LocalizedText _text;

    public CurrencyAmount(CurrencyType currency, TextStyle style)
    {
        CurrencyUiData look = CurrencyTypeMap.Currencies[currency];
        _text = new LocalizedText(style);
        Icon icon = new(look.TypeIcon, look.Color, (style.Size > TextStyle.Head.Size ? LargeIconShare : IconShare) * style.Size);
        Gap = GapShare * style.Size;
        Children = [icon, _text];
    }

    /// <summary>Shows an amount; red when the player doesn't have enough.</summary>
    public void Show(int amount, bool isTooMuch = false)
    {
        Active = amount > 0;
        _text.TextData = NumberLocalizationHelper.FormatNumber(amount);
        _text.Color = isTooMuch ? Palette.Negative : Palette.TextDiamond1;
    }
}

/// <summary>Amounts of dust and coins, below a caption.</summary>
internal sealed class CraftAmounts : Column
{
    private readonly CurrencyAmount _dust = new(CurrencyType.DustCurrency, TextStyle.Head), _coins = new(CurrencyType.MainCurrency, TextStyle.Head);

    public CraftAmounts(TextData caption)
    {
        Gap = 26;
        Children = [new LocalizedText(caption, TextStyle.Small, Palette.TextDiamond3), new Row { Gap = 32, Children = [_dust, _coins] }];
    }

    /// <summary>Shows a gain.</summary>
    public void Show(int dust, int coins)
    {
        _dust.Show(dust);
        _coins.Show(coins);
    }

    /// <summary>Shows a price. What the player doesn't have enough of is red.</summary>
    public void Show(LevelUp step, PlayerCurrencies held)
    {
        _dust.Show(step.Dust, step.Dust > held.DustQuantity);
        _coins.Show(step.Coins, step.Coins > held.SoftQuantity);
    }
}
