using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.UI.Packs;

/// <summary>A pack of cards. When it is torn open, light comes out of it.</summary>
public sealed class Pack : Art
{
    /// <summary>Width of a pack as a share of its height.</summary>
    public const float WidthToHeight = PackDrawing.Width / PackDrawing.Height;

    /// <summary>The ends of the tear, in units of a pack 600 wide.</summary>
    internal const float TearLeft = 28, TearRight = 572;

    private const float LeastLarge = 232;
    private const float TearStep = 16, TearHalfHeight = 5;
    private const float BeamHeight = 620, BeamSpread = 140, Beyond = 40;

    /// <summary>By how many degrees the torn strip is turned when it comes off, and by how many it turns while it flies.</summary>
    private const float StripTurn = 62, StripSpin = 120;

    private static readonly Vector2 _stripGoal = new(750, -583);

    private static readonly Pace _flying = new(0.5f, Eases.Linear);

    private static readonly SKShader _beam = Shade.Down(PackDrawing.TearLine, PackDrawing.TearLine - BeamHeight, (0, Sketch.White(0.85f)), (1, Sketch.White(0)));

    private readonly PackLook _look;
    private readonly bool _isLarge;
    private int _revision;

    /// <summary>A closed pack. From a width of 232 on it shows more detail, and can be torn open.</summary>
    public Pack(PackLook look, float width)
    {
        Place = Place.At(0, 0, width);
        (_look, _isLarge) = (look, width >= LeastLarge);
        Print();
        if (_isLarge)
            Overhang = width * BeamHeight / PackDrawing.Width;
    }

    /// <summary>How far it is torn: 0 at the left edge, 1 at the pylon.</summary>
    public float Tear
    {
        get;
        set
        {
            if (field == value)
                return;
            bool hadTearLine = field <= 0;
            field = value;
            if (hadTearLine != value <= 0)
                Print();
            Redraw();
        }
    }

    /// <summary>How far the torn strip has flown, from 0 to 1.</summary>
    private float Flight { get; set => Redraw(ref field, value); }

    /// <summary>Draws a pack in advance as it looks from the start of the tear, without the dashed line.</summary>
    internal static void PrepareTear(PackLook look, float width) => ArtworkCache.Prepare(new PackDrawing(look, width >= LeastLarge, HasTearLine: false), width);

    /// <summary>Tears the rest of the pack open. Then the strip flies away.</summary>
    public TweenSequence Open() => new TweenSequence()
        .Append(this.Animate(() => Tear, tear => Tear = tear, 1, new Pace(0.2f * (1 - Tear), Eases.Linear)))
        .Append(this.Animate(() => Flight, flight => Flight = flight, 1, _flying));

    protected override void Draw(SKCanvas canvas)
    {
        if (_revision != LocalizationDB.Revision)
            Print();
        if (Tear <= 0)
        {
            base.Draw(canvas);
            return;
        }
        float torn = Math.Min(1, Tear), end = float.Lerp(TearLeft, TearRight, torn);
        using SKPath edge = TornEdge(end);
        int saved = canvas.Save();
        canvas.Scale(Width / PackDrawing.Width);
        DrawLight(canvas, torn, end);
        DrawBody(canvas, edge, end);
        if (Flight < 1)
            DrawStrip(canvas, torn, end);
        canvas.RoundLine(edge, Color.White, 6);
        canvas.RestoreToCount(saved);
    }

    private void Print()
    {
        _revision = LocalizationDB.Revision;
        Artwork = new PackDrawing(_look, _isLarge, HasTearLine: Tear <= 0);
    }

    private static void DrawLight(SKCanvas canvas, float torn, float end)
    {
        const float line = PackDrawing.TearLine;
        float spread = BeamSpread * torn;
        using SKPath beam = Sketch.Polygon(new(TearLeft, line), new(TearLeft - spread, line - BeamHeight), new(end + spread, line - BeamHeight), new(end, line));
        canvas.Fill(beam, _beam);
        canvas.DrawRect(TearLeft, line - 14, end - TearLeft, 22, Brush.Fill(Color.White));
    }

    /// <summary>Draws everything except the torn part of the strip.</summary>
    private void DrawBody(SKCanvas canvas, SKPath edge, float end)
    {
        const float right = PackDrawing.Width + Beyond, foot = PackDrawing.Height + Beyond;
        using SKPathBuilder body = new(edge);
        body.LineTo(end, end < TearRight ? -Beyond : PackDrawing.TearLine);
        body.LineTo(right, end < TearRight ? -Beyond : PackDrawing.TearLine);
        body.LineTo(right, foot);
        body.LineTo(-Beyond, foot);
        body.LineTo(-Beyond, PackDrawing.TearLine);
        body.Close();
        using SKPath shape = body.Detach();
        canvas.Clipped(shape, () => DrawClosed(canvas));
        PackDrawing.DrawTearLine(canvas, _look, from: end);
    }

    private void DrawStrip(SKCanvas canvas, float torn, float end)
    {
        int saved = canvas.Save();
        Vector2 flown = Arc.At(Vector2.Zero, _stripGoal, Flight);
        canvas.Translate(flown.X, flown.Y);
        canvas.RotateDegrees(StripTurn * torn + StripSpin * Flight, end, PackDrawing.TearLine);
        canvas.ClipRect(new SKRect(-Beyond, -Beyond, end, PackDrawing.TearLine), SKClipOperation.Intersect, antialias: true);
        DrawClosed(canvas);
        canvas.RestoreToCount(saved);
    }

    private void DrawClosed(SKCanvas canvas)
    {
        int saved = canvas.Save();
        canvas.Scale(PackDrawing.Width / Width);
        base.Draw(canvas);
        canvas.RestoreToCount(saved);
    }

    /// <summary>The jagged edge of the torn foil.</summary>
    private static SKPath TornEdge(float end)
    {
        using SKPathBuilder edge = new();
        edge.MoveTo(TearLeft, PackDrawing.TearLine - TearHalfHeight + 2);
        bool up = false;
        for (float x = TearLeft + TearStep; x < end; x += TearStep, up = !up)
            edge.LineTo(x, PackDrawing.TearLine + (up ? -TearHalfHeight + 2 : TearHalfHeight + 2));
        edge.LineTo(end, PackDrawing.TearLine);
        return edge.Detach();
    }
}
