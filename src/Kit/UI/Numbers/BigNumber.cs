using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>
/// A large number at the left edge of a screen. All digits are equally wide, so a narrow 1 has empty space on its left. To line up with the
/// title above, the number therefore begins further left.
/// </summary>
public sealed class BigNumber : LocalizedText
{
    private const float ShareOfSize = 0.075f;

    public BigNumber(TextData number, TextStyle? style = null) : base(number, style ?? TextStyle.Hero) =>
        Overhang = ShareOfSize * Style.Size;

    protected override void Draw(SKCanvas canvas)
    {
        if (Characters is ['1', ..])
            canvas.Translate(-ShareOfSize * Style.Size, 0);
        base.Draw(canvas);
    }
}
