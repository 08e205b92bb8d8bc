using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>One side of a slash that divides the whole window, together with the slash.</summary>
internal sealed class SplashGround : Element
{
    private readonly Color _far, _near;
    private readonly bool _isLeft;
    private readonly Slash _slash;

    /// <summary>The ground of a team in the light.</summary>
    public SplashGround(Kit kit, bool isLeft, Slash slash) : this(GetFar(kit), kit.Jersey, isLeft, slash) { }

    /// <param name="far">The colour at the top.</param>
    /// <param name="near">The colour in the middle. Below it gets darker again.</param>
    /// <param name="isLeft">Whether it is the left side.</param>
    /// <param name="slash">The slash.</param>
    public SplashGround(Color far, Color near, bool isLeft, Slash slash)
    {
        (_far, _near, _isLeft, _slash) = (far, near, isLeft, slash);
        Place = Place.Fill();
    }

    /// <summary>The colours of a team in the light, over a height.</summary>
    public static SKShader Shine(Kit kit, float height) => Shine(GetFar(kit), kit.Jersey, height);

    protected override void Draw(SKCanvas canvas)
    {
        using SKPath slash = _slash.GetLine(this), shape = _slash.GetHalf(this, _isLeft);
        using SKShader ground = Shine(_far, _near, Height);
        canvas.Fill(slash, Palette.Ink);
        canvas.Fill(shape, ground);
    }

    private static Color GetFar(Kit kit) => kit.Jersey.Mix(kit.Deep, 0.3f).Mix(Palette.Ink, 0.45f);

    private static SKShader Shine(Color far, Color near, float height) => Shade.Down(0, height, (0, far), (0.55f, near), (1, near.Mix(Palette.Ink, 0.4f)));
}

/// <summary>The dark area at the bottom of the window, in front of both sides or of one.</summary>
internal sealed class SplashFoot : Element
{
    private const float FadesFrom = 1390, DarkFrom = 1639;

    private readonly bool? _isLeft;
    private readonly Slash _slash;

    public SplashFoot(Slash slash, bool? isLeft = null)
    {
        (_slash, _isLeft) = (slash, isLeft);
        Place = Place.Fill();
    }

    /// <summary>From nothing to ink, below the athletes.</summary>
    public static SKShader MakeDusk() => Shade.Down(FadesFrom, DarkFrom, (0, Sketch.Ink(0)), (1, Palette.Ink));

    protected override void Draw(SKCanvas canvas)
    {
        int saved = canvas.Save();
        if (_isLeft is { } isLeft)
        {
            using SKPath half = _slash.GetHalf(this, isLeft, withSlash: true);
            canvas.ClipPath(half, SKClipOperation.Intersect, antialias: true);
        }
        using SKShader dusk = MakeDusk();
        canvas.Fill(new SKRect(0, FadesFrom, Width, Height), dusk);
        canvas.RestoreToCount(saved);
    }
}
