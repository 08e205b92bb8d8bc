using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>What cards of a kind have in common: outline, frame, light, and where things stand. Units of a card 600 wide.</summary>
internal abstract class CardMaterial
{
    public const float Width = 600, Height = 840;

    /// <summary>How thick a card is.</summary>
    private const float Thickness = 8;

    /// <summary>The line round a selected card: how wide, and how far away.</summary>
    private const float HaloWidth = 16, HaloDistance = 16;

    private static readonly CardMaterial _common = new CommonMaterial(), _premium = new PremiumMaterial(), _legendary = new LegendaryMaterial(),
        _unique = new UniqueMaterial(), _freeAgent = new FreeAgentMaterial();

    /// <summary>The whole card.</summary>
    public abstract SKPath Outline { get; }

    /// <summary>The line that shows that the card is selected. It follows the outline at a distance.</summary>
    public SKPath Halo => field ??= MakeHalo();

    /// <summary>What the frame leaves open.</summary>
    public abstract SKPath Window { get; }

    /// <summary>What lies behind the window and a little of the frame, so that there is no gap between the two.</summary>
    public SKPath Backing => field ??= Sketch.Grow(Window, 3);

    public abstract AthleteLight Light { get; }

    public abstract float AthleteTop { get; }

    public abstract float AthleteScale { get; }

    /// <summary>How much of a passing light its frame throws back.</summary>
    public virtual float Gloss => 0.8f;

    /// <summary>How many strokes stand for it.</summary>
    public abstract int Marks { get; }

    /// <summary>The band round the left edge; null where there is none.</summary>
    public abstract Color? Ribbon { get; }

    public virtual float RibbonTop => 490;

    public virtual float BackRibbonTop => 486;

    /// <summary>Baseline of the ability; the names stand above it.</summary>
    public abstract float AbilityBaseline { get; }

    public abstract SKPoint Lock { get; }

    /// <summary>The team's badge on the back.</summary>
    public virtual (float Y, float Radius) BackBadge => (150, 84);

    /// <summary>How much higher the texts of the back stand than on most cards.</summary>
    public virtual float BackLift => 0;

    /// <summary>Distance of level and salary from the sides.</summary>
    public virtual float BackInset => 166;

    /// <summary>How much higher level and salary stand than on most cards.</summary>
    public virtual float FiguresLift => BackLift;

    protected abstract Color Slab { get; }

    public static CardMaterial Of(CardKind kind) => kind switch
    {
        CardKind.Premium => _premium,
        CardKind.Legendary => _legendary,
        CardKind.Unique => _unique,
        CardKind.FreeAgent => _freeAgent,
        _ => _common,
    };

    /// <summary>The card without anything in its window.</summary>
    public void DrawFrame(SKCanvas canvas)
    {
        canvas.Translate(0, Thickness);
        canvas.Fill(Outline, Slab);
        canvas.Translate(0, -Thickness);
        DrawMaterial(canvas);
    }

    /// <summary>The team's colours behind the athlete, where the <see cref="Backing"/> is.</summary>
    public abstract void DrawBackdrop(SKCanvas canvas, Kit kit);

    /// <summary>Night and light on the backdrop, the same for all teams. It is cut off at the window.</summary>
    public virtual void DrawLights(SKCanvas canvas) { }

    /// <summary>What the back is written on. It is cut off at the window.</summary>
    public virtual void DrawBackScene(SKCanvas canvas, Kit kit)
    {
        Color home = kit.Team.Home;
        using SKShader dusk = Shade.Down(-10, Height + 10, (0, home.Mix(Palette.Ink, 0.15f)), (0.42f, home.Mix(Palette.Ink, 0.62f)), (1, Palette.Ink));
        canvas.Fill(new SKRect(0, -10, Width, Height + 10), dusk);
        canvas.Emblem(kit.Team.Emblem, Width / 2, 350, 520, kit.Team.Accent.Fade(0.16f));
    }

    /// <summary>For the ability and the level.</summary>
    public virtual Color AbilityColor => Ribbon ?? Palette.Chalk;

    protected abstract void DrawMaterial(SKCanvas canvas);

    private SKPath MakeHalo()
    {
        using SKPath wide = Sketch.Grow(Outline, HaloDistance + HaloWidth), narrow = Sketch.Grow(Outline, HaloDistance);
        return wide.Op(narrow, SKPathOp.Difference);
    }
}
