using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>
/// The large number at the left edge of a screen. All digits have equally wide fields, in which a 1 leaves much room; so that it still
/// stands under the title, it starts further left.
/// </summary>
public sealed class BigNumber : LocalizedText
{
    private const float ShareOfSize = 0.075f;

    /// <summary>Set in <see cref="TextStyle.Hero"/> unless told otherwise.</summary>
    public BigNumber(TextData number, TextStyle? style = null) : base(number, style ?? TextStyle.Hero) =>
        Overhang = ShareOfSize * Style.Size;

    protected override void Draw(SKCanvas canvas)
    {
        if (Characters is ['1', ..])
            canvas.Translate(-ShareOfSize * Style.Size, 0);
        base.Draw(canvas);
    }
}
