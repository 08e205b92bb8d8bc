using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zarn.UI.Packs;

/// <summary>Counts the dealt cards of a pack: a stroke is lit for each. For very many cards it shows the number.</summary>
internal sealed class DealCount : Element
{
    private const int MostStrokes = 20;
    private const float StrokeWidth = 10, StrokeHeight = 36, Gap = 14;

    private readonly int _count;
    private readonly Label? _number;

    public DealCount(int count)
    {
        _count = count;
        if (count > MostStrokes)
            Children = [_number = new Label(TextStyle.Number)];
    }

    /// <summary>The number of the visible card, from 1.</summary>
    public int At
    {
        get;
        set
        {
            Redraw(ref field, value);
            _number?.Text = string.Create(CultureInfo.InvariantCulture, $"{value}/{_count}");
        }
    }

    protected override Vector2 MeasureContent(float width) => _number?.Measure(width) ?? new Vector2(_count * (StrokeWidth + Gap) - Gap, StrokeHeight);

    protected override void Draw(SKCanvas canvas)
    {
        if (_number is not null)
            return;
        for (int i = 0; i < _count; i++)
            canvas.DrawRect(i * (StrokeWidth + Gap), 0, StrokeWidth, StrokeHeight, Brush.Fill(i < At ? Palette.Light : Palette.Default_4));
    }
}
