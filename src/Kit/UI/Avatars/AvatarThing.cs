/*
 * Holds the drawings of the things on team avatars as data: shapes, their stacking order and the
 * emblem's place, with roles instead of real colours, so that one drawing serves different teams.
 * The list is built once and its shapes are shared. An avatar's number is a place in it: 5, as in
 * "_GB_005", is the fifth entry, the beanie. Profiles store these numbers, so an entry put in
 * between would change avatars that players already have. AvatarCatalog.CountOf sets how many a
 * team has, 8, 12 or 14, and must not exceed the entries here.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Avatars;

/// <summary>The colour of a part: one of the team's, or one that is the same for all teams.</summary>
internal enum ThingColor
{
    /// <summary>
    /// Bands and trim, drawn after the Away part on which they lie. Only the umbrella turns this
    /// round: its Home canopy, from x 26 to 574, lies under the Away panels, which reach from 156
    /// to 444.
    /// </summary>
    Home,
    /// <summary>
    /// The body of most things, such as the cup or the ball, and the usual ground of the emblem. If
    /// the part under an emblem gets another colour, check EmblemColor too.
    /// </summary>
    Away,
    /// <summary>
    /// Goes on top of Away parts. Apart from emblems, only the ticket uses it, for the three bars
    /// at its right end.
    /// </summary>
    AwayText,
    /// <summary>
    /// Small parts. One that sticks out from behind the body comes before it in the layers, so that
    /// the body hides the joint: the mug's handle starts at x 396, and the cup, drawn later,
    /// reaches 398 and covers the line's round end. The drumsticks and the jersey's collar lie on
    /// top and so come last.
    /// </summary>
    Accent,
    /// <summary>
    /// The drum's skin and the mug's steam. The skin, from y 146 to 294, is smaller than the Home
    /// ellipse below it, from 122 to 322, which leaves that visible as a rim.
    /// </summary>
    Chalk,
    /// <summary>The colour of a shadow in the cloth.</summary>
    Fold,
}

/// <summary>A part of the drawing: a filled shape, or a line with round ends if it has a width.</summary>
internal sealed record ThingLayer(ThingColor Color, SKPath Shape, float LineWidth = 0)
{
    /// <summary>
    /// Takes the shape as SVG path text in units of the 600 field, as is the line width. An open
    /// line such as "M384 394H536" encloses no area, so it needs a width to be seen. Circles are
    /// one arc that ends 0.1 beside its start, as from 308 to 307.9, because SVG leaves out an arc
    /// whose ends are the same point.
    /// </summary>
    public ThingLayer(ThingColor color, string shape, float lineWidth = 0) : this(color, Sketch.Path(shape), lineWidth) { }
}

/// <summary>A thing that the crowd brings to the game, in a field of 600 × 600, with the team's emblem on it.</summary>
/// <param name="Layers">The parts, from the lowest to the highest.</param>
/// <param name="EmblemAt">The middle of the emblem.</param>
/// <param name="EmblemSize">The longer side of the emblem.</param>
internal sealed record AvatarThing(ThingLayer[] Layers, SKPoint EmblemAt, float EmblemSize)
{
    /// <summary>All things, in the order of the avatars' numbers, which begin with 1.</summary>
    public static IReadOnlyList<AvatarThing> All { get; } =
    [
        // Mascot
        new(
        [
            new(ThingColor.Away, "M26 600C32 514 88 462 178 440C214 430 238 420 244 402H356C362 420 386 430 422 440C512 462 568 514 574 600Z"),
            new(ThingColor.Home, "M238 402C262 424 338 424 362 402L380 430C344 462 256 462 220 430Z"),
        ], new(300, 232), 330) { Scale = 1, EmblemColor = ThingColor.Accent },
        // Helmet
        new(
        [
            new(ThingColor.Accent, "M384 330H514C540 330 548 344 544 364L530 432C526 450 514 458 498 458H384M384 394H536M470 330L462 458", 26),
            new(ThingColor.Away, "M94 316C90 162 188 78 314 78C432 78 508 160 514 268C515 288 508 296 490 296H420C392 296 378 312 381 336L388 424C390 448 376 462 354 462H300C272 462 256 450 244 426L234 408C156 408 96 392 94 316Z"),
            new(ThingColor.Home, "M106 240C130 128 214 70 314 70C438 70 516 156 522 270H478C466 182 404 118 314 118C240 118 182 158 156 240Z"),
            new(ThingColor.Fold, "M308 386A22 22 0 1 1 307.9 386Z"),
        ], new(286, 258), 196),
        // Cap
        new(
        [
            new(ThingColor.Accent, "M270 78H330V112H270Z"),
            new(ThingColor.Away, "M110 356C100 182 186 96 300 96C414 96 500 182 490 356Z"),
            new(ThingColor.Home, "M76 400C116 326 206 322 300 322C394 322 484 326 524 400C538 460 458 484 300 450C142 484 62 460 76 400Z"),
        ], new(300, 232), 186),
        // Foam
        new(
        [
            new(ThingColor.Away, "M196 540L186 446C140 418 104 362 94 312C86 268 142 252 160 292L188 342V94A50 50 0 0 1 288 94V256C298 232 336 230 346 256C358 236 394 238 402 264C416 248 452 256 452 290V408C452 456 424 482 416 540Z"),
            new(ThingColor.Fold, "M288 256V300M346 256V292M402 264V296", 7),
            new(ThingColor.Home, "M178 516H432V590H178Z"),
        ], new(318, 394), 170),
        // Beanie
        new(
        [
            new(ThingColor.Accent, "M300 16A62 62 0 1 1 299.9 16Z"),
            new(ThingColor.Away, "M116 400C104 214 184 112 300 112C416 112 496 214 484 400Z"),
            new(ThingColor.Home, "M96 386C96 362 112 352 136 352H464C488 352 504 362 504 386V452C504 476 488 486 464 486H136C112 486 96 476 96 452Z"),
            new(ThingColor.Fold, "M164 372V466M232 372V466M300 372V466M368 372V466M436 372V466", 8),
        ], new(300, 256), 178),
        // Jersey
        new(
        [
            new(ThingColor.Away, "M208 88C246 124 354 124 392 88L466 118C496 130 518 156 526 188L564 322L458 352L446 308V530H154V308L142 352L36 322L74 188C82 156 104 130 134 118Z"),
            new(ThingColor.Home, "M48 280L152 310L146 338L40 308ZM552 280L448 310L454 338L560 308ZM154 484H446V508H154Z"),
            new(ThingColor.Accent, "M208 88C246 124 354 124 392 88L416 98C364 156 236 156 184 98Z"),
        ], new(300, 320), 206),
        // Ball
        new(
        [
            new(ThingColor.Away, "M12 300C112 112 488 112 588 300C488 488 112 488 12 300Z"),
            new(ThingColor.Home, "M118 200C142 256 142 344 118 400L80 370C100 326 100 274 80 230ZM482 200C458 256 458 344 482 400L520 370C500 326 500 274 520 230Z"),
            new(ThingColor.Home, "M222 186H378M244 168V204M282 168V204M318 168V204M356 168V204", 11),
        ], new(306, 306), 164) { Turn = -32 },
        // Popcorn
        new(
        [
            new(ThingColor.Accent, "M96 214A62 62 0 0 1 176 128A70 70 0 0 1 300 92A70 70 0 0 1 424 128A62 62 0 0 1 504 214A44 44 0 0 1 480 262H120A44 44 0 0 1 96 214Z"),
            new(ThingColor.Fold, "M206 178A40 40 0 0 1 262 150M334 178A40 40 0 0 1 392 158M268 222A40 40 0 0 1 326 204", 9),
            new(ThingColor.Away, "M92 250H508L456 560H144Z"),
            new(ThingColor.Home, "M92 250H170L206 560H144ZM508 250H430L394 560H456Z"),
        ], new(300, 396), 176),
        // Scarf
        new(
        [
            new(ThingColor.Accent, "M46 196L10 212M42 236L6 252M38 276L2 292M34 316L-2 332M30 356L-6 372M554 196L590 212M558 236L594 252M562 276L598 292M566 316L602 332M570 356L606 372", 15),
            new(ThingColor.Away, "M46 182C210 238 390 238 554 182L578 380C410 442 190 442 22 380Z"),
            new(ThingColor.Home, "M96 198L142 210L122 412L74 398ZM504 198L458 210L478 412L526 398Z"),
        ], new(300, 322), 196),
        // Mug
        new(
        [
            new(ThingColor.Accent, "M396 262H436C484 262 502 294 502 338C502 382 484 414 436 414H396", 38),
            new(ThingColor.Away, "M98 200H398V448C398 502 364 528 324 528H172C132 528 98 502 98 448Z"),
            new(ThingColor.Home, "M98 200H398V240H98Z"),
            new(ThingColor.Chalk, "M188 156C166 124 210 104 188 62M248 156C226 124 270 104 248 62M308 156C286 124 330 104 308 62", 15),
        ], new(248, 360), 196),
        // Drum
        new(
        [
            new(ThingColor.Away, "M74 222H526V430C526 496 424 534 300 534C176 534 74 496 74 430Z"),
            new(ThingColor.Home, "M74 222C74 156 176 122 300 122C424 122 526 156 526 222C526 288 424 322 300 322C176 322 74 288 74 222Z"),
            new(ThingColor.Chalk, "M104 220C104 170 194 146 300 146C406 146 496 170 496 220C496 270 406 294 300 294C194 294 104 270 104 220Z"),
            new(ThingColor.Accent, "M168 50L334 216M452 58L264 224", 24),
        ], new(300, 424), 172),
        // Umbrella
        new(
        [
            new(ThingColor.Accent, "M300 300V500C300 552 220 552 220 500", 26),
            new(ThingColor.Home, "M26 322C30 156 150 56 300 56C450 56 570 156 574 322C538 286 480 286 444 322H156C120 286 62 286 26 322Z"),
            new(ThingColor.Away, "M300 56C210 76 160 180 156 322C194 286 262 286 300 322C338 286 406 286 444 322C440 180 390 76 300 56Z"),
            new(ThingColor.Accent, "M288 22H312V64H288Z"),
        ], new(300, 206), 160),
        // Ticket
        new(
        [
            new(ThingColor.Away, "M22 150H578V256A44 44 0 0 0 578 344V450H22V344A44 44 0 0 0 22 256Z"),
            new(ThingColor.Home, "M400 150H412V450H400Z"),
            new(ThingColor.AwayText, "M446 212H464V388H446ZM480 212H498V388H480ZM514 212H532V388H514Z"),
        ], new(226, 300), 216) { Turn = -14 },
        // Bell
        new(
        [
            new(ThingColor.Accent, "M232 112C232 20 368 20 368 112", 30),
            new(ThingColor.Away, "M196 112H404L500 462H100Z"),
            new(ThingColor.Home, "M100 462H500L508 496H92Z"),
            new(ThingColor.Accent, "M300 500A38 38 0 1 1 299.9 500Z"),
        ], new(300, 306), 196),
    ];

    /// <summary>The size of the drawing, scaled around the middle of the field.</summary>
    public float Scale { get; init; } = 0.86f;

    /// <summary>Degrees by which the thing, but not the emblem, is turned.</summary>
    public float Turn { get; init; }

    /// <summary>
    /// The default suits an emblem on an Away part. The mascot needs another colour because its
    /// emblem has nothing beneath it: 330 high around y 232, it ends at 397 at the lowest, and the
    /// shoulders and collar begin at 402.
    /// </summary>
    public ThingColor EmblemColor { get; init; } = ThingColor.AwayText;
}
