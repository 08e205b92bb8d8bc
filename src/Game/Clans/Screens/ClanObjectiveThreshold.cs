using Material.Icons;
using SkiaSharp;

namespace Zarn.Clans.Screens;

/// <summary>The mark of a reward on the bar of the club's chest, with as many strokes as its number.</summary>
internal sealed class ClanObjectiveThreshold : ButtonBase
{
    public const float Side = 76;

    private const float Ring = 6, Radius = 16, Line = 4, ChestSize = 40, ChestAbove = 8, MarkWidth = 5, MarkHeight = 14, MarkStep = 10, MarksAt = 52;

    private readonly int _number;
    private readonly bool _isReached;

    /// <param name="number">The reward's number, from 1.</param>
    /// <param name="isReached">Whether the club has enough points for it.</param>
    public ClanObjectiveThreshold(int number, bool isReached)
    {
        (_number, _isReached) = (number, isReached);
        (Width, Height) = (Side, Side);
        Overhang = Ring;
        Children = [new Icon(MaterialIconKind.TreasureChest, Ink, ChestSize) { Place = Place.TopCentre(ChestAbove, ChestSize, ChestSize) }];
    }

    private ColorSetting Ink => _isReached ? Palette.OnLight : Palette.TextDiamond4;

    protected override void DrawGround(SKCanvas canvas)
    {
        canvas.DrawRoundRect(-Ring, -Ring, Width + 2 * Ring, Height + 2 * Ring, Radius + Ring, Radius + Ring, Brush.Fill(Palette.BackGround));
        if (_isReached)
            canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Light));
        else
            canvas.DrawRoundRect(Line / 2, Line / 2, Width - Line, Height - Line, Radius, Radius, Brush.Stroke(Palette.Default_5, Line));
        float left = (Width - (_number - 1) * MarkStep - MarkWidth) / 2;
        for (int mark = 0; mark < _number; mark++)
            canvas.DrawRect(left + mark * MarkStep, MarksAt, MarkWidth, MarkHeight, Brush.Fill(Ink));
    }
}
