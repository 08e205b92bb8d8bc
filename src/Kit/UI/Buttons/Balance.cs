using System.Numerics;
using Zarn.Engine.Motion;

namespace Zarn.UI.Buttons;

/// <summary>The player's balance of a currency. It counts up or down to a new amount.</summary>
public sealed class Balance : ButtonBase, IHasTip
{
    private const float BarHeight = 80, Side = 20, IconSize = 44, Gap = 12;

    private readonly LocalizedText _text = new(TextStyle.Number);
    private readonly Row _row;
    private Tween? _counting;
    private double _shown;
    private bool _isKnown;

    /// <summary>The amount is unknown at first.</summary>
    public Balance(CurrencySymbol currency)
    {
        Currency = currency;
        _row = new Row
        {
            Place = Place.Fill(Side, 0, Side, 0),
            Gap = Gap,
            Children = [new Icon(currency.TypeIcon, currency.Color, IconSize), _text],
        };
        Height = BarHeight;
        Children = [_row];
        _text.TextData = NumberLocalizationHelper.Unknown;
    }

    public CurrencySymbol Currency { get; }

    /// <summary>The player's balance; null while it isn't known.</summary>
    public long? Amount
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _counting?.Kill();
            if (value is not { } amount)
                _text.TextData = NumberLocalizationHelper.Unknown;
            else if (_isKnown && ActiveInTree)
                CountTo(amount);
            else
                Write(amount);
        }
    }

    public TextData Tip => Amount is { } amount ? Currency.Exactly(amount) : default;

    protected override bool FadesWhenOff => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        // The first amount appears at once, without counting, as it is no gain.
        _isKnown = true;
    }

    protected override Vector2 MeasureContent(float width) => _row.Measure(width - 2 * Side) + new Vector2(2 * Side, 0);

    private void CountTo(long amount)
    {
        double from = _shown;
        _counting = this.Animate(() => 0f, share => Write(share == 1 ? amount : from + (amount - from) * share), 1, Motions.Count);
    }

    private void Write(double amount)
    {
        _shown = amount;
        _text.Count(NumberLocalizationHelper.Format(amount, maxFourLength: true));
    }
}
