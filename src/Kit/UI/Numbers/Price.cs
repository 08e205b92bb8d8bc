namespace Zarn.UI.Numbers;

/// <summary>A price in one of the game's currencies or in money. Put several into a <see cref="Prices"/>.</summary>
public sealed class Price : Row, IHasTip
{
    private const float IconSize = 32, OldSize = 32, PriceSize = 40, InnerGap = 8, OldGap = 14;

    private readonly LocalizedText _old = new(TextStyle.Number with { Size = OldSize, StruckThrough = true }, Palette.TextDiamond4);
    private readonly Row _before;
    private readonly Icon _icon = new(default, default, IconSize) { Active = false };
    private readonly LocalizedText _text = new(TextStyle.Number with { Size = PriceSize });

    /// <summary>An amount of a currency, shortened from a thousand on.</summary>
    public Price(CurrencySymbol currency, double amount) : this(TextData.Empty) => Show(currency, amount);

    /// <summary>An amount of a currency, as the caller has written it.</summary>
    public Price(CurrencySymbol currency, TextData amount) : this(TextData.Empty) => Show(currency, amount);

    /// <summary>A price in money, or a word such as "Free".</summary>
    public Price(TextData price)
    {
        _before = new Row { Padding = new Insets(0, 0, OldGap - InnerGap, 0), Active = false, Children = [_old] };
        Gap = InnerGap;
        // The height is the same with and without an icon, so that prices side by side share a baseline.
        Least = new(0, IconSize);
        Children = [_before, _icon, _text];
        Show(price);
    }

    /// <summary>The earlier price, struck through; empty if there was none.</summary>
    public TextData Old
    {
        get => _old.TextData;
        set
        {
            _old.TextData = value;
            _before.Active = !value.IsNullOrEmpty;
        }
    }

    public TextData Tip { get; private set; }

    /// <summary>Shows an amount of a currency, shortened from a thousand on.</summary>
    public void Show(CurrencySymbol currency, double amount)
    {
        Show(currency, NumberLocalizationHelper.Format(amount));
        Tip = currency.Exactly(amount);
    }

    /// <summary>Shows a price in money, or a word.</summary>
    public void Show(TextData price)
    {
        _icon.Active = false;
        (_text.TextData, Tip) = (price, default);
    }

    private void Show(CurrencySymbol currency, TextData amount)
    {
        Show(amount);
        (_icon.Kind, _icon.Color, _icon.Active) = (currency.TypeIcon, currency.Color, true);
    }
}

/// <summary>Several prices side by side, of which the player can pay any one.</summary>
public sealed class Prices : Row
{
    public Prices(params ReadOnlySpan<Price> prices)
    {
        Gap = 24;
        Along = Align.Centre;
        foreach (Price price in prices)
            Children.Add(price);
    }
}
