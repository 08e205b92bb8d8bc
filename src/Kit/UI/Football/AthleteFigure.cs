using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Text;
using Zarn.UI.Colors;

namespace Zarn.UI.Football;

/// <summary>An athlete from behind, from the waist up, facing the lights: jersey, number and helmet of a club.</summary>
public sealed record AthleteFigure(Kit Kit, string Number, AthleteLight Light) : Artwork
{
    internal static readonly SKPath Helmet = Sketch.Path("M300 30C372 30 410 78 412 140C413 170 410 192 404 212C399 232 386 245 368 243C352 241 346 226 300 226C254 226 248 241 232 243C214 245 201 232 196 212C190 192 187 170 188 140C190 78 228 30 300 30Z");
    internal static readonly SKPath Torso = Sketch.Path("M230 262C250 270 350 270 370 262C394 268 416 268 438 264C464 260 494 272 518 290C550 314 568 352 576 398C579 414 572 424 558 427L504 436C496 437 491 433 489 424C484 470 474 520 470 560C466 590 466 616 466 640L134 640C134 616 134 590 130 560C126 520 116 470 111 424C109 433 104 437 96 436L42 427C28 424 21 414 24 398C32 352 50 314 82 290C106 272 136 260 162 264C184 268 206 268 230 262Z");
    internal static readonly SKPath Arms = Sketch.Path("M40 424L100 434C108 480 106 560 92 640L8 640C8 560 18 490 40 424ZM560 424L500 434C492 480 494 560 508 640L592 640C592 560 582 490 560 424Z");
    private static readonly SKPath _neck = Sketch.Path("M238 190H362V262C340 282 260 282 238 262Z");
    /// <summary>All of it in one piece, for shadows.</summary>
    internal static readonly SKPath Silhouette = Arms.Op(Torso, SKPathOp.Union).Op(_neck, SKPathOp.Union).Op(Helmet, SKPathOp.Union);
    private static readonly SKPath _collar = Sketch.Path("M230 262C250 270 350 270 370 262L376 270C352 286 248 286 224 270Z");

    private static readonly SKPath[] _helmetStripes =
    [
        On(Helmet, "M280 26H320L314 230H286Z"),
        On(Helmet, "M286 26H314L311 230H289ZM258 26H270L276 230H267ZM342 26H330L324 230H333Z"),
        On(Helmet, "M262 26H338L306 230H294Z"),
        On(Helmet, "M268 26H288L292 230H279ZM332 26H312L308 230H321Z"),
        On(Helmet, "M180 150C240 182 360 182 420 150V176C360 208 240 208 180 176Z"),
    ];

    private static readonly SKPath[] _sleeves =
    [
        On(Torso, "M18 366L118 384L115 410L14 392ZM582 366L482 384L485 410L586 392Z"),
        On(Torso, "M22 352L122 370L120 384L19 366ZM15 382L118 400L116 414L12 396ZM578 352L478 370L480 384L581 366ZM585 382L482 400L484 414L588 396Z"),
        On(Torso, "M0 396L117 416L112 442H0ZM600 396L483 416L488 442H600Z"),
        On(Torso, "M60 290L176 250L146 320C128 360 118 396 116 440L0 430ZM540 290L424 250L454 320C472 360 482 396 484 440L600 430Z"),
    ];

    private static readonly TextStyle _numberStyle = new(FontFamily.BebasNeue, 700, 310);

    internal static SKSize Field => new(600, 640);

    /// <inheritdoc/>
    public override SKSize Box => Field;

    /// <inheritdoc/>
    public override void Draw(SKCanvas canvas)
    {
        Color sleeves = Kit.Club.Home.Mix(Palette.Ink, 0.62f);
        canvas.Fill(Arms, sleeves);
        canvas.Fill(_neck, sleeves.Mix(Palette.Ink, 0.35f));
        canvas.Fill(Torso, Kit.Jersey);
        canvas.Fill(_sleeves[Kit.SleevePattern], Kit.Stripes);
        canvas.Fill(Helmet, Kit.Jersey);
        canvas.Fill(_helmetStripes[Kit.HelmetPattern], Kit.Stripes);
        SharedLayer.Draw(canvas, Light);
        canvas.Fill(_collar, Kit.Stripes);
        canvas.OutlinedText(Number, _numberStyle, 300, 548, Kit.Text, (22, Kit.Stripes), (9, Kit.Jersey));
    }

    private static SKPath On(SKPath cloth, string stripes)
    {
        using SKPath all = Sketch.Path(stripes);
        return all.Op(cloth, SKPathOp.Intersect);
    }
}
