/*
 * Paints a lesson's band in layers on a fixed area of 1000 by 192. Turf comes first, then the
 * chalk play, then the beam if the lesson isn't a later one, then the number, and last a sheet of
 * ink if it is. The order matters: the number lies over the beam at full strength, but the ink
 * dims it with everything else. Helpers that move the canvas restore it before they return, so
 * each layer starts from the same coordinates.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Lessons;

/// <summary>The band of a lesson: grass, a play drawn on it in chalk, and the lesson's number as an athlete's route.</summary>
/// <param name="Number">From 1 to 5. It also decides which play is drawn.</param>
/// <param name="IsLater">Whether other lessons come first. If not, the band is lit by a floodlight.</param>
/// <param name="IsNumbered">Whether the number is shown.</param>
public sealed record DrillDrawing(int Number, bool IsLater = false, bool IsNumbered = true) : Artwork
{
    /// <summary>
    /// Stripe is a multiple of TickEvery, so every fifth tick falls exactly on a stripe's edge,
    /// where DrawTurf leaves it out.
    /// </summary>
    private const float Width = 1000, Height = 192, Stripe = 100, TickEvery = 20, TickLength = 15, TickFromEdge = 4;
    private const float NumberAt = 82, NumberTop = 32, RouteWidth = 13;
    /// <summary>
    /// The five players stand at 32, 64, 96, 128 and 160, evenly around the middle at 96, so a
    /// mirrored play keeps its line of players in place.
    /// </summary>
    private const float AttackAt = 565, DefenceAt = 634, FirstPlayer = 32, NextPlayer = 32, PlayerRadius = 13, ChalkWidth = 5;
    private const float Later = 0.55f;

    private static readonly SKPath _beam = Sketch.Path("M72 0H200L312 192H0V140Z");
    /// <summary>
    /// Entry 0 is the number 1. Arrow is the tip in the same coordinates as the route, a little
    /// beyond its end: 116 after a line that stops at 112. Turn is in degrees clockwise from
    /// pointing right, so 90 points down.
    /// </summary>
    private static readonly (SKPath Route, SKPoint Arrow, float Turn)[] _numbers =
    [
        (Sketch.Path("M22 46L66 12V112"), new(66, 116), 90),
        (Sketch.Path("M16 40C14 -2 104 -4 100 40C96 72 38 88 18 116H96"), new(104, 116), 0),
        (Sketch.Path("M16 24C36 -6 106 -2 98 34C92 60 62 60 54 60C72 58 114 66 104 98C94 130 44 126 18 108"), new(12, 104), 208),
        (Sketch.Path("M76 122V10L10 84H122"), new(130, 84), 0),
        (Sketch.Path("M98 12H32L24 58C52 40 108 48 104 86C100 126 46 128 18 108"), new(12, 104), 210),
    ];

    /// <summary>
    /// The tip lies at the origin, so that turning the arrow leaves the tip where it was put.
    /// </summary>
    private static readonly SKPath _arrow = Sketch.Path("M-20 -20L0 0L-20 20");

    /// <summary>The routes of two runners: one straight on, one around the defence.</summary>
    private static readonly SKPath _straight = Sketch.Path("M578 160C604 160 606 142 634 141L790 140"), _round = Sketch.Path("M578 32C612 32 610 52 644 52C692 52 690 78 738 78");

    public override SKSize Box => new(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        DrawTurf(canvas);
        DrawPlay(canvas);
        if (!IsLater)
        {
            using SKShader beam = Shade.Down(0, Height, (0, Sketch.White(0.42f)), (1, Sketch.White(0.08f)));
            canvas.Fill(_beam, beam);
        }
        if (IsNumbered)
            DrawNumber(canvas);
        // Comes last because it has to cover the number too.
        if (IsLater)
            canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Sketch.Ink(Later)));
    }

    private static void DrawTurf(SKCanvas canvas)
    {
        for (int stripe = 0; stripe * Stripe < Width; stripe++)
        {
            canvas.DrawRect(stripe * Stripe, 0, Stripe, Height, Brush.Fill(stripe % 2 == 0 ? FieldDrawing.Turf : FieldDrawing.Mown));
            if (stripe > 0)
                canvas.DrawLine(stripe * Stripe, 0, stripe * Stripe, Height, Brush.Stroke(Sketch.White(0.34f), 4));
        }
        for (float x = TickEvery; x < Width; x += TickEvery)
        {
            // The remainder is exact, as x only takes whole values: 80 and 120 get ticks, 100
            // doesn't.
            if (x % Stripe == 0)
                continue;
            canvas.DrawLine(x, TickFromEdge, x, TickFromEdge + TickLength, Brush.Stroke(Sketch.White(0.3f), 3));
            canvas.DrawLine(x, Height - TickFromEdge - TickLength, x, Height - TickFromEdge, Brush.Stroke(Sketch.White(0.3f), 3));
        }
    }

    private void DrawPlay(SKCanvas canvas)
    {
        Color chalk = Palette.Chalk.Fade(0.62f);
        // The mirroring turns y into 192 - y, so the straight route ends at 52 instead of 140. It
        // must be undone before the number is drawn, or 2 and 4 would stand upside down.
        int saved = canvas.Save();
        // Every second play is mirrored.
        if (Number % 2 == 0)
            canvas.Scale(1, -1, 0, Height / 2);
        for (int player = 0; player < 5; player++)
        {
            float y = FirstPlayer + player * NextPlayer;
            canvas.DrawCircle(AttackAt, y, PlayerRadius, Brush.Stroke(chalk, ChalkWidth));
            canvas.DrawLine(DefenceAt - 10, y - 10, DefenceAt + 10, y + 10, Brush.Stroke(chalk, ChalkWidth));
            canvas.DrawLine(DefenceAt - 10, y + 10, DefenceAt + 10, y - 10, Brush.Stroke(chalk, ChalkWidth));
        }
        canvas.RoundLine(_straight, chalk, ChalkWidth);
        DrawArrow(canvas, new(792, 140), 0, chalk, ChalkWidth);
        canvas.RoundLine(_round, chalk, ChalkWidth);
        DrawArrow(canvas, new(742, 78), 0, chalk, ChalkWidth);
        canvas.RestoreToCount(saved);
    }

    /// <summary>
    /// Needs a Number from 1 to 5, as any other is outside the array and throws. Route and arrow
    /// share the moved origin, so they stay together if the number is placed elsewhere.
    /// </summary>
    private void DrawNumber(SKCanvas canvas)
    {
        (SKPath route, SKPoint arrow, float turn) = _numbers[Number - 1];
        int saved = canvas.Save();
        canvas.Translate(NumberAt, NumberTop);
        canvas.RoundLine(route, Palette.Chalk, RouteWidth);
        DrawArrow(canvas, arrow, turn, Palette.Chalk, RouteWidth);
        canvas.RestoreToCount(saved);
    }

    private static void DrawArrow(SKCanvas canvas, SKPoint tip, float turn, Color color, float width)
    {
        int saved = canvas.Save();
        // Moving comes before turning, so the arrow turns around its own tip and not around the
        // canvas's corner.
        canvas.Translate(tip);
        canvas.RotateDegrees(turn);
        canvas.RoundLine(_arrow, color, width);
        canvas.RestoreToCount(saved);
    }
}
