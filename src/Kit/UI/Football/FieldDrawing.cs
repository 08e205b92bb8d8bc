/*
 * Paints a football field in perspective, with everything placed through FieldPerspective.
 * Positions along the field are shares of its length, 0 and 1 being the goal lines, so the end
 * zones lie below 0 and above 1. Draw goes from the grass to the lines and end zones, and lays one
 * light over all of it at the end.
 */
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The unchanging part of a field: the grass with its lines, and an end zone in the colours of each team.</summary>
internal sealed record FieldDrawing(Kit Left, Kit Right, SKSize Size) : Artwork
{
    /// <summary>The grass, and every second stripe of it.</summary>
    public static readonly Color Turf = Color.Rgb(0x0F4A30), Mown = Color.Rgb(0x125639);

    private const int Yards = 100, YardsPerLine = 5, YardsPerStripe = 10;
    private const float TickLength = 0.045f;

    private static readonly float[] _hashMarks = [0.355f, 0.64f];
    private static readonly TextStyle _codeStyle = new(FontFamily.BebasNeue, 700, 58);

    public override SKSize Box => Size;

    private FieldPerspective View => new(Size.Width, Size.Height);

    public override void Draw(SKCanvas canvas)
    {
        for (int yard = 0; yard < Yards; yard += YardsPerStripe)
            Fill(canvas, yard, yard + YardsPerStripe, yard / YardsPerStripe % 2 == 0 ? Turf : Mown);
        // Starts at 5 and stops before 100, so no line is drawn on the goal lines. Multiples of 10
        // are the brighter ones.
        for (int yard = YardsPerLine; yard < Yards; yard += YardsPerLine)
            canvas.DrawLine(View.At(Share(yard), 0), View.At(Share(yard), 1), Brush.Stroke(Sketch.White(yard % YardsPerStripe == 0 ? 0.34f : 0.14f), 3));
        // Two rows of short ticks, one per yard. Yards that already have a full line are left out,
        // which leaves 80 ticks in each row.
        foreach (float depth in _hashMarks)
            for (int yard = 1; yard < Yards; yard++)
                if (yard % YardsPerLine != 0)
                    canvas.DrawLine(View.At(Share(yard), depth - TickLength / 2), View.At(Share(yard), depth + TickLength / 2), Brush.Stroke(Sketch.White(0.3f), 2));
        DrawEndZone(canvas, Left, -FieldPerspective.EndZone, turned: -90);
        DrawEndZone(canvas, Right, 1, turned: 90);

        using SKShader light = Shade.Down(0, Size.Height, (0, Sketch.White(0.1f)), (0.5f, Sketch.White(0.04f)), (0.62f, Sketch.Ink(0)), (1, Sketch.Ink(0.34f)));
        using SKPath all = View.Stripe(-FieldPerspective.EndZone, 1 + FieldPerspective.EndZone);
        canvas.Fill(all, light);
    }

    /// <summary>
    /// The cast matters: whole-number division would give 0 for each yard below 100, where 25
    /// should give 0.25.
    /// </summary>
    private static float Share(int yard) => yard / (float)Yards;

    private void Fill(SKCanvas canvas, int from, int to, Color color)
    {
        using SKPath stripe = View.Stripe(Share(from), Share(to));
        canvas.Fill(stripe, color);
    }

    private void DrawEndZone(SKCanvas canvas, Kit kit, float from, float turned)
    {
        using SKPath zone = View.Stripe(from, from + FieldPerspective.EndZone);
        canvas.Fill(zone, kit.Jersey.Mix(Palette.Ink, 0.12f));
        SKPoint middle = View.At(from + FieldPerspective.EndZone / 2, 0.5f);
        int saved = canvas.Save();
        canvas.Translate(middle);
        canvas.RotateDegrees(turned);
        // After the quarter turn the text runs along the field's depth, so its limit comes from
        // the height. Half the capital height moves the baseline down to centre the letters.
        canvas.Text(kit.Team.Code, _codeStyle, 0, _codeStyle.CapitalHeight / 2, kit.Text.Fade(0.75f), Align.Centre, 0.8f * Size.Height);
        canvas.RestoreToCount(saved);
    }
}
