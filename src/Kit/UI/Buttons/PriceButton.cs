using Zarn.Engine.Input;

namespace Zarn.UI.Buttons;

/// <summary>A button with a price, for buying. If the player can't pay, it is red and does nothing.</summary>
public sealed class PriceButton : Button
{
    private const float IconSize = 48;

    private readonly ColorSetting? _currencyColor;

    /// <summary>An amount of a currency.</summary>
    public PriceButton(CurrencySymbol currency, double amount, ButtonKind kind = ButtonKind.Secondary)
        : base(Number(NumberLocalizationHelper.FormatNumber(amount)), kind, ButtonSize.Main, new Icon(currency.TypeIcon, currency.Color, IconSize))
    {
        if (kind == ButtonKind.Secondary)
            _currencyColor = currency.Color;
        OnStateChanged();
    }

    /// <summary>A price in money.</summary>
    public PriceButton(TextData price, ButtonKind kind = ButtonKind.Secondary) : base(Number(price), kind, ButtonSize.Main, null) { }

    /// <summary>Whether the player has enough.</summary>
    public bool CanPay
    {
        get;
        set
        {
            field = value;
            Interactable = value;
            OnStateChanged();
        }
    } = true;

    private protected override ColorSetting Ink => CanPay ? base.Ink : Palette.Negative;

    private protected override ColorSetting IconInk => State == ControlState.Disabled ? Palette.TextDiamond5 : _currencyColor ?? base.Ink;

    private static LocalizedText Number(TextData text) => new(text, TextStyle.Head);
}
