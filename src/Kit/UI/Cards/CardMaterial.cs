using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The common look of all cards of a kind: outline, frame, light, and the places of the texts. In units of a card 600 wide.</summary>
internal abstract class CardMaterial
{
    public const float Width = 600, Height = 840;

    /// <summary>How thick a card is.</summary>
    private const float Thickness = 8;

    /// <summary>The line around a selected card: its width, and its distance.</summary>
    private const float HaloWidth = 16, HaloDistance = 16;

    private static readonly CardMaterial _common = new CommonMaterial(), _premium = new PremiumMaterial(), _legendary = new LegendaryMaterial(),
        _unique = new UniqueMaterial(), _freeAgent = new FreeAgentMaterial();

    /// <summary>The outline of the whole card.</summary>
    public abstract SKPath Outline { get; }

    /// <summary>The line that shows that the card is selected. It follows the outline at a distance.</summary>
    public SKPath Halo => field ??= MakeHalo();

    /// <summary>The opening in the frame.</summary>
    public abstract SKPath Window { get; }

    /// <summary>The area behind the window. It reaches a little under the frame, so that there is no gap between the two.</summary>
    public SKPath Backing => field ??= Sketch.Grow(Window, 3);

    public abstract AthleteLight Light { get; }

    public abstract float AthleteTop { get; }

    public abstract float AthleteScale { get; }

    /// <summary>How strongly the frame reflects a passing light.</summary>
    public virtual float Gloss => 0.8f;

    /// <summary>The number of strokes that mark this kind.</summary>
    public abstract int Marks { get; }

    /// <summary>The colour of the band around the left edge; null for none.</summary>
    public abstract Color? Ribbon { get; }

    public virtual float RibbonTop => 490;

    public virtual float BackRibbonTop => 486;

    /// <summary>The baseline of the ability. The names stand above it.</summary>
    public abstract float AbilityBaseline { get; }

    public abstract SKPoint Lock { get; }

    /// <summary>The place of the team's badge on the back.</summary>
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

    /// <summary>Draws the card with an empty window.</summary>
    public void DrawFrame(SKCanvas canvas)
    {
        canvas.Translate(0, Thickness);
        canvas.Fill(Outline, Slab);
        canvas.Translate(0, -Thickness);
        DrawMaterial(canvas);
    }

    /// <summary>Draws the team's colours behind the athlete, on the <see cref="Backing"/>.</summary>
    public abstract void DrawBackdrop(SKCanvas canvas, Kit kit);

    /// <summary>Draws the night and the lights on the backdrop, the same for all teams. They are clipped to the window.</summary>
    public virtual void DrawLights(SKCanvas canvas) { }

    /// <summary>Draws the ground of the texts on the back. It is clipped to the window.</summary>
    public virtual void DrawBackScene(SKCanvas canvas, Kit kit)
    {
        Color home = kit.Team.Home;
        using SKShader dusk = Shade.Down(-10, Height + 10, (0, home.Mix(Palette.Ink, 0.15f)), (0.42f, home.Mix(Palette.Ink, 0.62f)), (1, Palette.Ink));
        canvas.Fill(new SKRect(0, -10, Width, Height + 10), dusk);
        canvas.Emblem(kit.Team.Emblem, Width / 2, 350, 520, kit.Team.Accent.Fade(0.16f));
    }

    /// <summary>The colour of the ability and the level.</summary>
    public virtual Color AbilityColor => Ribbon ?? Palette.Chalk;

    protected abstract void DrawMaterial(SKCanvas canvas);

    private SKPath MakeHalo()
    {
        using SKPath wide = Sketch.Grow(Outline, HaloDistance + HaloWidth), narrow = Sketch.Grow(Outline, HaloDistance);
        return wide.Op(narrow, SKPathOp.Difference);
    }
}
