using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>What something costs, in one of the game's currencies or in money. Several prices stand in a <see cref="Prices"/>.</summary>
public sealed class Price : Row
{
    private const float IconSize = 32, OldSize = 32, PriceSize = 40, InnerGap = 8, OldGap = 14;

    /// <summary>An amount of a currency, short from a thousand on.</summary>
    public Price(CurrencySymbol currency, double amount) : this(currency, NumberLocalizationHelper.Format(amount)) { }

    /// <summary>An amount of a currency, written out by the caller.</summary>
    public Price(CurrencySymbol currency, TextData amount) : this(amount) =>
        Children.Insert(0, new Icon(currency.TypeIcon, currency.Color, IconSize));

    /// <summary>A price in money, or a word such as "Free".</summary>
    public Price(TextData price)
    {
        Gap = InnerGap;
        // As high with an icon as without, so that prices side by side stand on one line.
        Least = new(0, IconSize);
        Children = [new LocalizedText(price, TextStyle.Number with { Size = PriceSize })];
    }

    /// <summary>What it cost before, struck through.</summary>
    public TextData Old
    {
        init => Children.Insert(0, new Row
        {
            Padding = new Insets(0, 0, OldGap - InnerGap, 0),
            Children = [new LocalizedText(value, TextStyle.Number with { Size = OldSize, StruckThrough = true }, Palette.TextDiamond4)],
        });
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
        foreach (Price price in prices) Children.Add(price);
    }
}
