/*
 * Draws one player from behind in a fixed space of 600 × 700 units. Fixed paths give the head and
 * neck, while AthleteBody supplies the arms, torso, hands and ball for the pose. Draw paints from
 * back to front, so the order of its calls is the only thing that decides what covers what. The
 * kit gives the colours and patterns, the look gives the build and extras, and AthleteLight is
 * called between the steps to shade what has just been painted.
 */
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>An athlete from behind, from the waist up, facing the lights: jersey, number and helmet of a team.</summary>
public sealed record AthleteFigure(Kit Kit, string Number, AthleteLight Light) : Artwork
{
    private const float Width = 600, Height = 700, Middle = Width / 2;

    private static readonly SKPath _helmet = Sketch.Path("M300 30C372 30 410 78 412 140C413 170 410 192 404 212C399 232 386 245 368 243C352 241 346 226 300 226C254 226 248 241 232 243C214 245 201 232 196 212C190 192 187 170 188 140C190 78 228 30 300 30Z");
    private static readonly SKPath _neck = Sketch.Path("M238 190H362V262C340 282 260 282 238 262Z");
    private static readonly SKPath _collar = Sketch.Path("M230 262C250 270 350 270 370 262L376 270C352 286 248 286 224 270Z");
    private static readonly SKPath _roll = Sketch.Path("M218 242C202 246 198 262 206 273C224 290 264 297 300 297C336 297 376 290 394 273C402 262 398 246 382 242Z");
    private static readonly SKPath _tape = Sketch.Path("M262 186C284 180 316 180 338 186L334 214C312 208 288 208 266 214Z");

    private static readonly SKPath _vents = Sketch.Path("M243 96A5 5 0 0 1 249 101V125A5 5 0 0 1 238 125V101A5 5 0 0 1 243 96ZM356 96A5 5 0 0 1 362 101V125A5 5 0 0 1 351 125V101A5 5 0 0 1 356 96Z");

    /// <summary>
    /// Kit.HelmetPattern is the index into this array, so reordering entries changes existing kits.
    /// The array has to stay below _helmet, because static fields are initialised in the order of
    /// the text and each entry is built from that path.
    /// </summary>
    private static readonly SKPath[] _helmetStripes =
    [
        Sketch.On(_helmet, "M280 26H320L314 230H286Z"),
        Sketch.On(_helmet, "M286 26H314L311 230H289ZM258 26H270L276 230H267ZM342 26H330L324 230H333Z"),
        Sketch.On(_helmet, "M262 26H338L306 230H294Z"),
        Sketch.On(_helmet, "M268 26H288L292 230H279ZM332 26H312L308 230H321Z"),
        Sketch.On(_helmet, "M180 150C240 182 360 182 420 150V176C360 208 240 208 180 176Z"),
    ];

    private static readonly Color _leather = Color.Rgb(0xA9653A), _paleSleeve = Color.Rgb(0xC3CDDF);
    private static readonly TextStyle _numberStyle = new(FontFamily.BebasNeue, 700, 310);

    /// <summary>The athlete's pose and personal looks.</summary>
    public AthleteLook Look { get; init; } = AthleteLook.Plain;

    public override SKSize Box => Field;

    /// <summary>
    /// The torso and helmet lights use this same size as their box, which keeps their layers in
    /// line with the figure.
    /// </summary>
    internal static SKSize Field => new(Width, Height);

    private AthleteBody Body => AthleteBody.Of(Look.Pose);

    /// <summary>The outline of the whole figure, for shadows.</summary>
    internal static SKPath GetSilhouette(AthletePose pose)
    {
        AthleteBody body = AthleteBody.Of(pose);
        SKPath whole = _neck.Op(_helmet, SKPathOp.Union);
        // Hands and ball can be null for a pose, and such parts are skipped. Only the pose counts
        // here, so the outline has the usual width even for a narrower or broader athlete.
        foreach (SKPath? part in (ReadOnlySpan<SKPath?>)[body.Torso, .. body.Arms, body.Hands, body.Ball])
            if (part is not null)
                whole = whole.Op(part, SKPathOp.Union);
        return whole;
    }

    public override void Draw(SKCanvas canvas)
    {
        AsBroadAsHeIs(canvas, DrawArms);
        AsBroadAsHeIs(canvas, DrawTorso);
        // This call stays outside AsBroadAsHeIs because the torso light scales itself by the same
        // width. Wrapped as well, a build of 0.91 would shrink its light to about 0.83.
        Light.DrawOnTorso(canvas, Look);
        if (Body.HoldsBallInFront)
            AsBroadAsHeIs(canvas, DrawBall);
        // Painted after the torso's light, so that light doesn't darken the collar or the roll.
        canvas.Fill(Look.Pose == AthletePose.TE ? _roll : _collar, Kit.Stripes);
        canvas.OutlinedText(Number, _numberStyle, Middle, 548, Kit.Text, (22, Kit.Stripes), (9, Kit.Jersey));
        DrawHelmet(canvas);
    }

    private void DrawArms(SKCanvas canvas)
    {
        Color sleeve = Kit.Team.Home.Mix(Palette.Ink, 0.35f), own = Look.GetColor(Kit.Team);
        for (int arm = 0; arm < Body.Arms.Length; arm++)
        {
            // The same index picks the arm, its band and its sleeve bit, so the arms have to come
            // in the order left, right.
            canvas.Fill(Body.Arms[arm], Look.IsPale(arm) ? _paleSleeve : sleeve);
            if (Look.HasBands)
                canvas.Fill(Body.Bands[arm], own);
            Light.DrawOnArm(canvas, Body.Arms[arm]);
        }
        // A ball that isn't held in front is painted here, before the torso, which then covers
        // whatever overlaps it.
        if (!Body.HoldsBallInFront)
            DrawBall(canvas);
        if (Body.Hands is { } hands)
            canvas.Fill(hands, own);
    }

    private void DrawTorso(SKCanvas canvas)
    {
        canvas.Fill(_neck, Kit.Team.Home.Mix(Palette.Ink, 0.75f));
        canvas.Fill(Body.Torso, Kit.Jersey);
        canvas.Fill(Body.SleeveStripes[Kit.SleevePattern], Kit.Stripes);
    }

    private void DrawHelmet(SKCanvas canvas)
    {
        canvas.Fill(_helmet, Kit.Jersey);
        canvas.Fill(_helmetStripes[Kit.HelmetPattern], Kit.Stripes);
        Light.DrawOnHelmet(canvas, _helmet, () =>
        {
            // DrawOnHelmet runs this callback after its shade and before its rim. The shape is
            // filled even without tape, then with translucent ink.
            canvas.Fill(_tape, Look.HasTape ? Look.GetColor(Kit.Team) : Sketch.Ink(0.45f));
            canvas.Fill(_vents, Sketch.Ink(0.4f));
        });
    }

    private void DrawBall(SKCanvas canvas)
    {
        if (Body.Ball is null || Body.Laces is null)
            return;
        canvas.Fill(Body.Ball, _leather);
        canvas.Fill(Body.Laces, Palette.Chalk);
    }

    private void AsBroadAsHeIs(SKCanvas canvas, Action<SKCanvas> draw)
    {
        int saved = canvas.Save();
        // Scales sideways around the middle, x = 300, so the body stays centred below the unscaled
        // helmet. With a width of 0.91, a point at x = 100 moves to 118.
        canvas.Scale(Look.Width, 1, Middle, 0);
        draw(canvas);
        canvas.RestoreToCount(saved);
    }
}
