/*
 * Paints pennants in the units of their box. The base record lays down the lower edge, cloth,
 * light and hem, in that order, from the outline and measures that each derived record supplies. A
 * derived Draw calls it first and then prints the emblem on top, and the long pennant adds the
 * club's name.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Pennants;

/// <summary>A pennant of bright felt with a dark print.</summary>
internal abstract record PennantDrawing(PennantLook Look, Color Hem) : Artwork
{
    private const float LeastLuminanceUnderInk = 0.17f;

    protected abstract SKPath Outline { get; }

    /// <summary>The thickness of the cloth.</summary>
    protected abstract float Thickness { get; }

    protected abstract float HemWidth { get; }

    public sealed override float Overhang => Thickness;

    /// <summary>
    /// Decided by the cloth alone: below 0.17 luminance the print turns from ink to chalk, to stand
    /// out on dark cloth.
    /// </summary>
    protected Color Print => Look.Cloth.Luminance < LeastLuminanceUnderInk ? Palette.Chalk : Palette.Ink;

    public override void Draw(SKCanvas canvas)
    {
        // A darker copy, moved down by the thickness, shows below the cloth as its edge. It leaves
        // the box by that much, hence Overhang.
        canvas.Translate(0, Thickness);
        canvas.Fill(Outline, Look.Cloth.Mix(Palette.Ink, 0.55f));
        // Undoes the shift, or the cloth and the print of the derived records would sit too low.
        canvas.Translate(0, -Thickness);
        canvas.Fill(Outline, Look.Cloth);
        using SKShader light = Shade.Down(0, Box.Height, (0, Sketch.White(0.22f)), (0.6f, Sketch.White(0)));
        canvas.Fill(Outline, light);
        // Comes after the light, so the hem keeps its exact colour. The clip gives the plain
        // rectangle the outline's rounded corners.
        canvas.Clipped(Outline, () => canvas.DrawRect(0, 0, HemWidth, Box.Height, Brush.Fill(Hem)));
    }
}

/// <summary>The pennant in rows, toasts and popups.</summary>
internal sealed record ShortPennant(PennantLook Look, Color Hem) : PennantDrawing(Look, Hem)
{
    private static readonly SKPath _outline = Sketch.Path("M0 4Q0 0 4 0.6L116 16.4Q120 17 118.2 20.6L104.8 46.4Q103 50 104.8 53.6L118.2 79.4Q120 83 116 83.6L4 99.4Q0 100 0 96Z");

    public override SKSize Box => new(120, 100);

    protected override SKPath Outline => _outline;

    protected override float Thickness => 4;

    protected override float HemWidth => 11;

    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        canvas.Emblem(Look.Print, 57, 50, 62, Print);
    }
}

/// <summary>The pennant on a club's own page, with its name in perspective like the cloth.</summary>
internal sealed record LongPennant(PennantLook Look, Color Hem, string Name) : PennantDrawing(Look, Hem)
{
    private const float Length = 1000, Height = 240, HeightAtEnd = 148;
    private const float NameLeft = 172, WidestName = 676;

    private static readonly SKPath _outline = Sketch.Path("M0 8Q0 0 8 0.4L992 45.6Q1000 46 995.8 52.8L958.2 113.2Q954 120 958.2 126.8L995.8 187.2Q1000 194 992 194.4L8 239.6Q0 240 0 232Z");
    private static readonly TextStyle _nameStyle = new(FontFamily.BebasNeue, 700, 172);

    public override SKSize Box => new(Length, Height);

    protected override SKPath Outline => _outline;

    protected override float Thickness => 10;

    protected override float HemWidth => 26;

    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        canvas.Emblem(Look.Print, 146, Height / 2, 144, Print);
        // The emblem is already drawn, so only the name gets the perspective, and restoring ends
        // it.
        int saved = canvas.Save();
        canvas.Concat(RunningAway);
        // A name 845 wide gives 0.8. The baseline uses the shrunken capitals' height, so that they
        // stay centred.
        float shrinking = Math.Min(1, WidestName / Sketch.WidthOf(Name, _nameStyle));
        canvas.Text(Name, _nameStyle, NameLeft, (Height + _nameStyle.CapitalHeight * shrinking) / 2, Print, Engine.Layout.Align.Start, WidestName);
        canvas.RestoreToCount(saved);
    }

    /// <summary>The perspective: the end of the cloth is further away, and so lower.</summary>
    private static SKMatrix RunningAway
    {
        get
        {
            const float distance = Height / HeightAtEnd, perUnit = (distance - 1) / Length;
            // Divides by 1 + perUnit * x, which is 1 at the left and 240 / 148 at x = 1000. There
            // the top moves from 0 to 46 and the bottom from 240 to 194, as in the outline, while
            // x = 1000 and the middle line, 120, stay put.
            return new SKMatrix(distance, 0, 0, perUnit * Height / 2, 1, 0, perUnit, 0, 1);
        }
    }
}

/// <summary>The pennant at the left end of a club's row, as high as the row.</summary>
internal sealed record RowPennant(PennantLook Look, Color Hem) : PennantDrawing(Look, Hem)
{
    private static readonly SKPath _outline = Sketch.Path("M0 16Q0 0 16 0H184L160 84L184 168H16Q0 168 0 152Z");

    public override SKSize Box => new(184, 168);

    protected override SKPath Outline => _outline;

    /// <summary>
    /// Without thickness the cloth covers the darker copy completely and nothing leaves the box.
    /// </summary>
    protected override float Thickness => 0;

    protected override float HemWidth => 16;

    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        canvas.Emblem(Look.Print, 88, 84, 84, Print);
    }
}
