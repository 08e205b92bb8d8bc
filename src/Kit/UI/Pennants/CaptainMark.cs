using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Pennants;

/// <summary>The sign after the name of a club's captain, with a stroke for each full year that the player's own club has existed.</summary>
public sealed class CaptainMark : Element
{
    private const float StarSize = 36, MarksAt = 46, MarkWidth = 5, MarkHeight = 20, MarkStep = 11;
    private const int MostYears = 9;

    private readonly int _years;

    /// <param name="years">The full years of the player's own club; 0 for other clubs.</param>
    public CaptainMark(int years = 0)
    {
        _years = Math.Clamp(years, 0, MostYears);
        Place = Place.At(0, 0, _years == 0 ? StarSize : MarksAt + _years * MarkStep, StarSize);
        Children = [new Icon(MaterialIconKind.StarCircle, Palette.TextDiamond2, StarSize)];
    }

    protected override void Draw(SKCanvas canvas)
    {
        for (int year = 0; year < _years; year++)
            canvas.DrawRect(MarksAt + year * MarkStep, (Height - MarkHeight) / 2, MarkWidth, MarkHeight, Brush.Fill(Palette.TextDiamond2));
    }
}
