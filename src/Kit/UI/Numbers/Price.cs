namespace Zarn.UI.Numbers;

/// <summary>What something costs, in one of the game's currencies or in money. Several prices stand in a <see cref="Prices"/>.</summary>
public sealed class Price : Row, IHasTip
{
    private const float IconSize = 32, OldSize = 32, PriceSize = 40, InnerGap = 8, OldGap = 14;

    private readonly LocalizedText _old = new(TextStyle.Number with { Size = OldSize, StruckThrough = true }, Palette.TextDiamond4);
    private readonly Row _before;
    private readonly Icon _icon = new(default, default, IconSize) { Active = false };
    private readonly LocalizedText _text = new(TextStyle.Number with { Size = PriceSize });

    /// <summary>An amount of a currency, short from a thousand on.</summary>
    public Price(CurrencySymbol currency, double amount) : this(TextData.Empty) => Show(currency, amount);

    /// <summary>An amount of a currency, written out by the caller.</summary>
    public Price(CurrencySymbol currency, TextData amount) : this(TextData.Empty) => Show(currency, amount);

    /// <summary>A price in money, or a word such as "Free".</summary>
    public Price(TextData price)
    {
        _before = new Row { Padding = new Insets(0, 0, OldGap - InnerGap, 0), Active = false, Children = [_old] };
        Gap = InnerGap;
        // As high with an icon as without, so that prices side by side stand on one line.
        Least = new(0, IconSize);
        Children = [_before, _icon, _text];
        Show(price);
    }

    /// <summary>What it cost before, struck through; empty when it always cost that.</summary>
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

    /// <summary>Shows an amount of a currency, short from a thousand on.</summary>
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

/// <summary>Prices to choose from, side by side.</summary>
public sealed class Prices : Row
{
    /// <summary>One or more.</summary>
    public Prices(params ReadOnlySpan<Price> prices)
    {
        Gap = 24;
        Along = Align.Centre;
        foreach (Price price in prices)
            Children.Add(price);
    }
}
