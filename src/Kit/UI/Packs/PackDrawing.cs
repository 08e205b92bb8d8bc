/*
 * Draws a closed pack on a 600 by 840 sheet in layers: foil over the whole outline, then a front
 * clipped to it, then the writing on top. Small packs get flat seams, the band and one sheen;
 * large ones get shading, the pictures of PackFolds and PackShine, a caption, strength strokes and
 * a tear line. Those pictures take their size from here, and PackShine its outline too, so a
 * change to these constants reaches them.
 */
using System.Globalization;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Packs;

/// <summary>A closed pack. A large one has folds, seams and the dashed line along which it is torn open.</summary>
internal sealed record PackDrawing(PackLook Look, bool IsLarge, bool HasTearLine = true) : Artwork
{
    public const float Width = 600, Height = 840;

    /// <summary>The distance of the tear from the top.</summary>
    public const float TearLine = 112;

    public static readonly SKPath Outline = Sketch.Path("M20 24L60 0L100 24L140 0L180 24L220 0L260 24L300 0L340 24L380 0L420 24L460 0L500 24L540 0L580 24L572 120L580 720L580 816L540 840L500 816L460 840L420 816L380 840L340 816L300 840L260 816L220 840L180 816L140 840L100 816L60 840L20 816L20 720L28 120Z");

    private static readonly TextStyle _countStyle = new(FontFamily.BebasNeue, 700, 150), _captionStyle = new(FontFamily.Inter, 600, 32);
    private static readonly SKPath _seams = Sketch.Path("M0 24H600V84H0ZM0 756H600V816H0Z");
    private static readonly SKPath _edges = Sketch.Path("M0 404L600 234V250L0 420ZM0 730L600 560V576L0 746Z");
    /// <summary>
    /// Begins where the upper stripe of _edges ends, at y 420 on the left and 250 on the right, so
    /// the two must move together.
    /// </summary>
    private static readonly SKPath _bandFold = Sketch.Path("M0 420L600 250V300L0 470Z");
    private static readonly SKPath _sheen = Sketch.Path("M150 0L230 0L60 840H-20Z");

    /// <summary>
    /// Worked out when the record is constructed. A copy made with a "with" expression keeps this
    /// count and the caption even if Look or IsLarge differs, as initializers don't run again.
    /// </summary>
    private readonly int? _cards = IsLarge ? Look.CardsOnLarge : Look.Cards;
    private readonly string _caption = IsLarge && Look.CardsOnLarge is { } count ? Texts.Pack_Cards(count).ToString() : "";

    public override SKSize Box => new(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        Foil foil = Look.Foil;
        using SKShader metal = Shade.Across(Outline.Bounds, new(0, 0), new(1, 0.35f),
            (0, foil.Dark), (0.16f, foil.Base), (0.3f, foil.Light), (0.42f, foil.Base), (0.86f, foil.Base), (1, foil.Dark));
        canvas.Fill(Outline, metal);
        canvas.Clipped(Outline, IsLarge ? DrawLargeFront : DrawSmallFront);
        if (IsLarge)
            DrawLargeWriting(canvas);
        else
            DrawCount(canvas, baseline: 212);

        void DrawSmallFront()
        {
            canvas.Fill(_seams, Sketch.Ink(0.16f));
            DrawBand(canvas);
            canvas.Fill(_sheen, Sketch.White(0.22f));
        }

        void DrawLargeFront()
        {
            Color shadow = foil.Dark.Mix(Palette.Ink, 0.4f);
            using SKShader roundness = Shade.Down(0, Height, (0, Sketch.White(0.18f)), (0.4f, Sketch.White(0)), (0.6f, foil.Dark.Fade(0)), (1, shadow.Fade(0.75f)));
            canvas.Fill(new SKRect(0, 0, Width, Height), roundness);
            // The band must come after the folds, which it covers, and before the shine, which
            // lies over both.
            SharedLayer.Draw(canvas, PackFolds.Drawing);
            DrawBand(canvas);
            canvas.Fill(_bandFold, Sketch.White(0.08f));
            SharedLayer.Draw(canvas, PackShine.Drawing);
        }
    }

    private void DrawBand(SKCanvas canvas)
    {
        Look.Band.Draw(canvas, IsLarge);
        canvas.Fill(_edges, Look.Band.Edge);
    }

    private void DrawCount(SKCanvas canvas, float baseline)
    {
        if (_cards is { } count)
            canvas.Text(count.ToString(CultureInfo.InvariantCulture), _countStyle, Width / 2, baseline, Look.Foil.Writing);
    }

    private void DrawLargeWriting(SKCanvas canvas)
    {
        DrawCount(canvas, baseline: 240);
        canvas.Text(_caption, _captionStyle, Width / 2, 286, Look.Foil.Writing, maxWidth: 300);
        // The strokes run leftwards: a strength of 3 puts them at x 532, 506 and 480, and 0 draws
        // none.
        for (int i = 0; i < Look.Strength; i++)
            canvas.DrawRect(532 - 26 * i, 156, 12, 56, Brush.Fill(Look.Foil.Writing));
        if (HasTearLine)
            DrawTearLine(canvas, Look, from: 0);
    }

    /// <summary>Draws the dashed line to the right of a point, up to which the pack is torn.</summary>
    public static void DrawTearLine(SKCanvas canvas, PackLook look, float from)
    {
        SKPaint paint = Brush.Fill(look.Foil.Writing.Fade(0.55f));
        // The dashes start at x 38 to 558, and every fifth is taller, beginning with the first. A
        // dash that starts before the given point is left out whole: from 100, the first one drawn
        // is at 118.
        for (int i = 0; i < 27; i++)
        {
            float x = 38 + 20 * i, height = i % 5 == 0 ? 24 : 14;
            if (x >= from)
                canvas.DrawRect(x, TearLine - height / 2, 4, height, paint);
        }
    }
}
